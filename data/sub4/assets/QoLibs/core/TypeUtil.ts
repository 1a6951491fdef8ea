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
  static isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  }
  /** True for a text that reads as a finite number. */
  static isConvertNumber(text: string | undefined): boolean {
    return !!text?.trim() && Number.isFinite(Number(text));
  }
}
