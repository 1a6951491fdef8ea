import { Label, type NodeProps, type RefFor } from '#engine';
import { INK } from './colours';

type TextProps = NodeProps & {
  text?: string;
  size: number;
  color?: string;
  /** Draws white letters with an outline, in ink or in the given colour. Without `rim` the letters are ink-coloured. */
  rim?: true | string;
  label?: RefFor<Label>;
  /** The alignment within `width`. */
  align?: Label['align'];
};

/**
 * Full-width signs like ！ are drawn narrow but take a whole square: shift a text that ends in one so that it looks
 * centred.
 */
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
