import { Color } from '../math/Color';
import { Label } from './Label';
import type { TextRun } from './TextBlock';

const TAG = /<(\/?)(color|outline|b|br)\b([^>]*)>/gi;

/** A label that knows `<color=#f00>…</color>`, `<outline color=#000 width=2>…</outline>` and `<br/>`. */
export class RichText extends Label {
  protected override runsOf(text: string): readonly TextRun[] {
    const runs: TextRun[] = [];
    const looks: Omit<TextRun, 'text'>[] = [{}];
    const add = (piece: string) => runs.push({ ...looks[looks.length - 1], text: piece });
    let from = 0;
    for (const { 0: tag, 1: closing, 2: name, 3: attributes, index } of text.matchAll(TAG)) {
      add(text.slice(from, index));
      from = index + tag.length;
      if (name.toLowerCase() === 'br') add('\n');
      else if (!closing) looks.push({ ...looks[looks.length - 1], ...lookOf(name.toLowerCase(), attributes) });
      else if (looks.length > 1) looks.pop();
    }
    add(text.slice(from));
    return runs;
  }
}

function lookOf(tag: string, attributes: string): Omit<TextRun, 'text'> {
  const hex = /#(?:[\da-f]{8}|[\da-f]{6}|[\da-f]{3})\b/i.exec(attributes);
  const color = hex ? Color.from(hex[0]) : undefined;
  if (tag === 'color') return { color };
  if (tag === 'outline') return { outlineColor: color, outline: Number(/width=([\d.]+)/.exec(attributes)?.[1] ?? 1) };
  return {};
}
