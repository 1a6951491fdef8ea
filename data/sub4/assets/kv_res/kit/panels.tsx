// Nine-sliced backgrounds. Their sizes include the ink rim.
import type { Label, RefFor } from '#engine';
import { Picture, type PictureProps } from './Picture';
import { Text } from './Text';
import type { Hue } from './theme';

type Surface = PictureProps & { width: number; height: number };

/** The plain violet background panel. */
export const Panel = (props: Surface) => <Picture frame="ui/panel" {...props} />;

/** A darker panel, for rows on a popup. */
export const Row = (props: Surface) => <Picture frame="ui/panel_plum" {...props} />;

/** A cream background for `DarkText`. */
export const CreamPlate = (props: Surface) => <Picture frame="ui/cream" {...props} />;

export const Sunk = (props: Surface) => <Picture frame="ui/sunk" {...props} />;

/** A nearly black background, the only one on which white, green and red text are all readable. */
export const Slate = (props: Surface) => <Sunk color="#50485a" {...props} />;

export interface RibbonProps extends PictureProps {
  title: string;
  hue?: Hue;
  size?: number;
  label?: RefFor<Label>;
}

/** A title ribbon for the upper edge of a panel. `width` includes the ribbon's tails. */
export const Ribbon = ({ title, hue = 'gold', size = 44, label, width = 444, ...picture }: RibbonProps) => (
  <Picture name="ribbon" frame={`ui/ribbon_${hue}`} width={width} height={92} {...picture}>
    <Text y={8} width={width - 130} text={title} size={size} label={label} />
  </Picture>
);
