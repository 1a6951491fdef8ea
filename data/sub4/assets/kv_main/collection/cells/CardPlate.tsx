import type { NodeProps, RefFor, Sprite } from '#engine';
import { Picture } from '../../../kv_res/kit/Picture';

/** A card's size, ink rim included. */
export const CARD = { width: 170, height: 227 };

interface Size {
  width: number;
  height: number;
}

interface FaceProps extends Size {
  /** The sprite to tint in the card's quality. */
  di?: RefFor<Sprite>;
  color?: string;
  windowHeight?: number;
}

type PlateProps = NodeProps & FaceProps & { kuangSp?: RefFor<Sprite> };

/** The ink rim around a blank, white card. */
export const CardFrame = ({ width, height, kuangSp }: Size & { kuangSp?: RefFor<Sprite> }) => (
  <Picture name="kuang" frame="card/frame" width={width} height={height} sprite={kuangSp} />
);

/** Covers the white of a `CardFrame` of the same size: the coloured plate, with a window along its upper edge. */
export const CardFace = ({ width, height, di, color, windowHeight = 128 }: FaceProps) => (
  <>
    <Picture name="di" frame="card/plate" y={1.5} width={width - 10} height={height - 13} color={color} sprite={di} />
    <Picture frame="card/window" y={(height - windowHeight) / 2 - 14} width={width - 28} height={windowHeight} />
  </>
);

/** Frame and face together, at any size. */
export function CardPlate({ di, kuangSp, color, windowHeight, children, ...node }: PlateProps) {
  const { width, height } = node;
  return (
    <node {...node}>
      <CardFrame {...{ width, height, kuangSp }} />
      <CardFace {...{ width, height, di, color, windowHeight }} />
      {children}
    </node>
  );
}
