import { type ComponentProps, Label, type NodeProps, type RefFor } from '#engine';
import { Colors } from './theme';

export interface TextProps extends NodeProps {
  text?: string;
  /** The font size: 42 to 50 for the main action, 32 to 40 for numbers and titles, 22 to 30 for labels. */
  size: number;
  color?: string;
  /** Also sets the anchor: the aligned side of the text stands at `x`. */
  align?: Label['align'];
  /** With a `width`, a long text shrinks unless it wraps. */
  wrap?: boolean;
  outline?: ComponentProps<Label>['outline'];
  label?: RefFor<Label>;
}

const ANCHOR = { left: 0, center: 0.5, right: 1 };

/** A label, by default white with an ink outline. `y` is the middle of the line. */
export const Text = ({ text, size, color, align = 'center', wrap, outline, label, children, ...node }: TextProps) => (
  <node anchorX={ANCHOR[align]} {...node}>
    <Label
      ref={label}
      overflow={wrap ? 'wrap' : undefined}
      text={text}
      fontSize={size}
      color={color}
      align={align}
      outline={outline ?? Math.max(2, Math.round(size / 5) / 2)}
      outlineColor={Colors.ink}
    />
    {children}
  </node>
);

/** Dark text for cream backgrounds. */
export const DarkText = (props: TextProps) => <Text color={Colors.brown} outline={0} {...props} />;
