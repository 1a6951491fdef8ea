/** Below this a whole number is exact, and as a time it is a valid date. */
const LARGEST_AMOUNT = 8e15;

export class TypeUtil {
  static isString(value: unknown): value is string {
    return typeof value === 'string';
  }
  static isNumber(value: unknown): value is number {
    return typeof value === 'number';
  }
  static isBoolean(value: unknown): value is boolean {
    return typeof value === 'boolean';
  }
  static isFunction(value: unknown): value is (...args: never[]) => unknown {
    return typeof value === 'function';
  }
  /** True for records and for lists. */
  static isObject(value: unknown): value is Record<string, unknown> {
    return typeof value === 'object' && value !== null;
  }
  /** True for records only. */
  static isRecord(value: unknown): value is Record<string, unknown> {
    return TypeUtil.isObject(value) && !Array.isArray(value);
  }
  /** True for what a saved count, level, sum or time may be. */
  static isAmount(value: unknown): value is number {
    return typeof value === 'number' && value >= 0 && value <= LARGEST_AMOUNT;
  }
  /** A saved count, which may be a text; 0 for anything else. `Number` alone throws on some records. */
  static toAmount(value: unknown): number {
    const amount = TypeUtil.isString(value) ? Number(value) : value;
    return TypeUtil.isAmount(amount) ? amount : 0;
  }
  static isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  }
  /** True for a text that reads as a finite number. */
  static isConvertNumber(text: string | undefined): boolean {
    return !!text?.trim() && Number.isFinite(Number(text));
  }
}
