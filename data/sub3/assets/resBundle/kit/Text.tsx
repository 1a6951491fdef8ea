import { Label, type NodeProps, type RefFor } from '#engine';
import { INK } from './colours';

type TextProps = NodeProps & {
  text?: string;
  size: number;
  color?: string;
  /** White letters with a rim, of ink or of this colour. Without it the letters are ink. */
  rim?: true | string;
  label?: RefFor<Label>;
  /** Within `width`. */
  align?: Label['align'];
};

/** Signs like ！ are narrow but take a full square: a text that ends in one must move to look centred. */
const wideEnd = (text: string, size: number) => (/[！？。]$/.test(text) ? size * 0.24 : 0);

export const Text = ({ text = '', size, color, rim, label, align, x = 0, ...node }: TextProps) => (
  <node x={x + wideEnd(text, size)} {...node}>
    <Label
      ref={label}
      fontSize={size}
      weight={900}
      color={color ?? (rim ? '#ffffff' : INK)}
      outline={rim ? Math.max(3, size * 0.1) : 0}
      outlineColor={typeof rim === 'string' ? rim : INK}
      drop={rim && size > 30 ? size * 0.07 : 0}
      align={align}
      text={text}
    />
  </node>
);
