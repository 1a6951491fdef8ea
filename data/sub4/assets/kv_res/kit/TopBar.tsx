import { DESIGN_WIDTH, type Label, type Node, type PrefabChildren, type RefFor } from '#engine';
import { IconButton, type IconButtonProps } from './buttons';
import { Counter } from './Counter';
import { LeftOfHomeButton } from './LeftOfHomeButton';
import { CreamPlate } from './panels';
import { DarkText } from './Text';
import { Colors, TOP_BAR_HEIGHT } from './theme';
import { TopStrip } from './TopStrip';

/** The right end of the settings button, from the bar's left end. */
const BUTTONS_END = 607;

export interface TopBarProps {
  coinLabel: RefFor<Label>;
  diamondLabel: RefFor<Label>;
  coinIcon?: RefFor<Node>;
  diamondIcon?: RefFor<Node>;
  /** The plate's two lines: the era and the level. */
  title: RefFor<Label>;
  subtitle: RefFor<Label>;
  /** A single large line, shown instead of `title` and `subtitle`. */
  pageTitle?: RefFor<Label>;
  /** Narrows the title plate to make room for a second button. */
  narrow?: boolean;
  ref?: RefFor<Node>;
  /** Positioned from the bar's middle. */
  children?: PrefabChildren;
}

/** The bar at the top of its parent. The corner to the right of its buttons is kept free for the page's Home button. */
export function TopBar({ narrow, ...parts }: TopBarProps) {
  const plateWidth = narrow ? 266 : 352;
  const room = plateWidth - 30;
  return (
    <TopStrip name="Top" ref={parts.ref}>
      <node name="layout" width={DESIGN_WIDTH} height={TOP_BAR_HEIGHT}>
        <LeftOfHomeButton end={BUTTONS_END} />
        <Counter
          name="gbLayout"
          iconName="gb"
          x={-289}
          y={21}
          icon="coin"
          label={parts.coinLabel}
          iconNode={parts.coinIcon}
        />
        <Counter
          name="dmLayout"
          iconName="dm"
          x={-289}
          y={-21}
          icon="gem"
          label={parts.diamondLabel}
          iconNode={parts.diamondIcon}
        />
        <CreamPlate name="plate" x={plateWidth / 2 - 206} y={-1} width={plateWidth} height={79}>
          <DarkText y={16} width={room} size={27} label={parts.title} />
          <DarkText y={-11} width={room} size={22} color={Colors.tan} label={parts.subtitle} />
          {parts.pageTitle && <DarkText y={4} width={room} size={34} label={parts.pageTitle} />}
        </CreamPlate>
        {parts.children}
      </node>
    </TopStrip>
  );
}

/** Slot 0 is the rightmost, for the settings; slot 1 exists in a narrow bar. */
export const TopBarButton = ({ slot, ...button }: Omit<IconButtonProps, 'hue'> & { slot: 0 | 1 }) => (
  <IconButton x={192 - 86 * slot} y={-1} width={84} height={TOP_BAR_HEIGHT} hue="blue" {...button} />
);
