// Not used by any screen yet: for short numbers, durations and cut texts.

/** Shortens `value` with the suffix for its power of `base`. Beyond the last suffix the number just grows. */
function compact(value: number, base: number, suffixes: readonly string[], decimals: number): string {
  if (!Number.isFinite(value) || value < base) return String(value);
  let power = 1;
  while (power < suffixes.length && base ** (power + 1) <= value) power++;
  return (value / base ** power).toFixed(decimals) + suffixes[power - 1];
}

/** The width of `text` in columns; a character code above `lastNarrowCode` counts as two. */
function columns(text: string, lastNarrowCode: number): number {
  let sum = 0;
  for (let i = 0; i < text.length; i++) sum += text.charCodeAt(i) > lastNarrowCode ? 2 : 1;
  return sum;
}

const splitAt = (separator: string) => (text: string) => (text ? text.split(separator) : []);

/** Text functions: ids, numbers, lists and widths. */
export class InnerStringUtil {
  static guid(): string {
    const digit = () => Math.floor(Math.random() * 16).toString(16);
    return [8, 4, 4, 4, 12].map((length) => Array.from({ length }, digit).join('')).join('-');
  }

  static secondsToHours(seconds: number): string {
    return seconds >= 3600 ? `${Math.floor(seconds / 3600)}时` : `${Math.floor(seconds / 60)}分`;
  }

  /** Fills "{0}", "{1}"… in order, so a value may itself contain a later placeholder. */
  static strFormat(...args: [format?: string, ...values: (string | number | boolean)[]]): string | null {
    if (args.length === 0) return null;
    const [format = '', ...values] = args;
    if (!format) console.log('strFormat error...');
    return values.reduce<string>((text, value, i) => text.split(`{${i}}`).join(String(value)), format);
  }

  /** Does nothing: the server's texts need no processing. */
  static dealServerStr(_text: string): void {}

  static numberTotPermil(value: number): string {
    return value.toLocaleString();
  }

  static numberToThousand(value: number, decimals = 2): string {
    return compact(value, 1000, ['A', 'B', 'C'], decimals);
  }

  static numberToTenThousand(value: number, decimals = 2): string {
    return compact(value, 10_000, ['万', '亿', '万亿'], decimals);
  }

  static safeSplit(text: string, separator: string): string[] {
    return text.includes(separator) ? text.split(separator) : [text];
  }

  static readonly stringToArray1 = splitAt(',');
  static readonly stringToArray2 = splitAt('|');
  static readonly stringToArray3 = splitAt(':');
  static readonly stringToArray4 = splitAt(';');

  /** The shortest prefix of `text` that fills `width` columns; Latin-1 letters count as one column here. */
  static sub(text: string, width: number, ellipsis = false): string {
    if (columns(text, 255) <= width) return text;
    for (let length = Math.floor(width / 2); length < text.length; length++) {
      const start = text.slice(0, length);
      if (columns(start, 255) >= width) return ellipsis ? `${start}...` : start;
    }
    return text;
  }

  static stringLen(text: string): number {
    return columns(text, 128);
  }
}
