/** Up to here, integers are exact and timestamps are valid dates. */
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
  /** True for arrays too. */
  static isObject(value: unknown): value is Record<string, unknown> {
    return typeof value === 'object' && value !== null;
  }
  /** True for objects that are not arrays. */
  static isRecord(value: unknown): value is Record<string, unknown> {
    return TypeUtil.isObject(value) && !Array.isArray(value);
  }
  /** True for a plausible saved count, level, sum or time. */
  static isAmount(value: unknown): value is number {
    return typeof value === 'number' && value >= 0 && value <= LARGEST_AMOUNT;
  }
  /** Reads a saved number or numeric string; anything else gives 0. `Number` alone throws on some objects. */
  static toAmount(value: unknown): number {
    const amount = TypeUtil.isString(value) ? Number(value) : value;
    return TypeUtil.isAmount(amount) ? amount : 0;
  }
  static isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  }
  /** True for a string that parses as a finite number. */
  static isConvertNumber(text: string | undefined): boolean {
    return !!text?.trim() && Number.isFinite(Number(text));
  }
}
