export class StringUtil {
  /** True only for null, undefined and '': 0, false and whitespace are not empty. */
  static isEmpty(value: unknown): value is null | undefined | '' {
    return value === null || value === undefined || value === '';
  }
  static isAnyEmpty(...values: unknown[]): boolean {
    return values.length === 0 || values.some(StringUtil.isEmpty);
  }

  /** Positive when `a` is the later version. Compares only as many parts as `a` has, so 1.2 equals 1.2.1. */
  static versionCompare(a: string, b: string): number {
    const others = b.split('.');
    for (const [i, part] of a.split('.').entries()) {
      if (i >= others.length) return 1;
      if (part !== others[i]) return Number(part) - Number(others[i]);
    }
    return 0;
  }

  /** Deep-copies plain objects and arrays. */
  static copyObj<T>(value: T): T {
    if (typeof value !== 'object' || value === null) return value;
    if (Array.isArray(value)) return value.map(StringUtil.copyObj) as T;
    return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, StringUtil.copyObj(member)])) as T;
  }

  // Not used by any screen yet: the opposites of `isEmpty` and `isAnyEmpty`.
  static isNotEmpty(value: unknown): boolean {
    return !StringUtil.isEmpty(value);
  }
  static isNoneEmpty(...values: unknown[]): boolean {
    return !StringUtil.isAnyEmpty(...values);
  }
}
