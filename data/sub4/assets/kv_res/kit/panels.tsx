// Sliced surfaces. Their sizes include the ink rim.
import type { Label, RefFor } from '#engine';
import { Picture, type PictureProps } from './Picture';
import { Text } from './Text';
import type { Hue } from './theme';

type Surface = PictureProps & { width: number; height: number };

/** A quiet violet surface that holds other things. */
export const Panel = (props: Surface) => <Picture frame="ui/panel" {...props} />;

/** A darker one, for rows on a popup. */
export const Row = (props: Surface) => <Picture frame="ui/panel_plum" {...props} />;

/** For `DarkText`. */
export const CreamPlate = (props: Surface) => <Picture frame="ui/cream" {...props} />;

export const Sunk = (props: Surface) => <Picture frame="ui/sunk" {...props} />;

/** Nearly black: the one ground on which white, green and red words all read. */
export const Slate = (props: Surface) => <Sunk color="#50485a" {...props} />;

export interface RibbonProps extends PictureProps {
  title: string;
  hue?: Hue;
  size?: number;
  label?: RefFor<Label>;
}

/** A title over the upper edge of a panel. Its width includes the tails. */
export const Ribbon = ({ title, hue = 'gold', size = 44, label, width = 444, ...picture }: RibbonProps) => (
  <Picture name="ribbon" frame={`ui/ribbon_${hue}`} width={width} height={92} {...picture}>
    <Text y={8} width={width - 130} text={title} size={size} label={label} />
  </Picture>
);
