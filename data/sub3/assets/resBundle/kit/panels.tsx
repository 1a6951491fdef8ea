// Sizes are those of the visible shapes; each picture is a little larger, for its rim.
import type { NodeProps, PictureName } from '#engine';
import { Picture } from './sheet';
import { Text } from './Text';

type Sized = NodeProps & { width: number; height: number };

/** The large panel of a popup. */
export const Frame = ({ width, height, ...node }: Sized) => (
  <Picture frame="ui/frame" width={width + 16} height={height + 24} {...node} />
);

/** A popup's title picture. An invisible label holds the same words, for code and tests to read. */
export const Title = ({ text, ...picture }: NodeProps & { text: string; frame: PictureName }) => (
  <Picture name="Img_sz_titledi" {...picture}>
    <Text name="lab_title" text={text} size={25} opacity={0} />
  </Picture>
);

/** A small cream sign. */
export const Sign = ({ width, height, ...node }: Sized) => (
  <Picture frame="ui/panel" width={width + 8} height={height + 8} {...node} />
);

export const Row = ({ width, height, ...node }: Sized) => (
  <Picture frame="ui/row" width={width + 8} height={height + 8} {...node} />
);

export const Bubble = ({ text, tailX, width, height, ...node }: Sized & { text: string; tailX: number }) => (
  <Picture frame="ui/bubble" width={width + 12} height={height + 12} {...node}>
    <Picture frame="ui/bubble_tail" x={tailX} y={-height / 2 - 16} />
    <Text text={text} size={height > 80 ? 36 : 34} />
  </Picture>
);
