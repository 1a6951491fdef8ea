// Not used by any screen yet: for sorting, rounding, angles and Chinese numerals.

import { page } from '../host/browser/page';
import { SORTERS, SortAlgorithm, SortOrder } from './sorting';

export { SortAlgorithm, SortOrder };

const NUMERALS = '零一二三四五六七八九';
const UNITS = ['', '十', '百', '千'];
const NOT_A_NUMBER = 'Number is wrong!';

export class MathUtil {
  /** Sorts numbers, or records by their numeric field `key`. A missing element counts as 0. */
  static sort<T>(
    list: T[],
    key: keyof NonNullable<T> | null = null,
    order = SortOrder.ASC,
    algorithm = SortAlgorithm.SYSTEM,
  ): T[] {
    const value = (item: T) => (item ? Number(key === null ? item : item[key]) : 0);
    const direction = order === SortOrder.ASC ? 1 : -1;
    return SORTERS[algorithm](list, (a, b) => direction * (value(a) - value(b)));
  }

  static toFixed(value: number, decimals: number): number {
    return Number(value.toFixed(decimals));
  }
  static toFloor(value: number, decimals: number): number {
    return Math.floor(value * 10 ** decimals) / 10 ** decimals;
  }
  static toCeil(value: number, decimals: number): number {
    return Math.ceil(value * 10 ** decimals) / 10 ** decimals;
  }

  /** Normalises an angle to [0, 360). */
  static getMinRotate(degrees: number): number {
    const rest = degrees % 360;
    return rest < 0 ? (rest + 360) % 360 : Math.abs(rest); // `-360 % 360` is -0.
  }
  static angle2Radians(degrees: number): number {
    return (degrees * Math.PI) / 180;
  }
  static radians2Angle(radians: number): number {
    return (radians / Math.PI) * 180;
  }

  static numToChinese(value: number | string): string {
    const match = /^0*(\d*)(?:\.(\d*))?$/.exec(String(value));
    if (!match) {
      page.alert(NOT_A_NUMBER);
      return NOT_A_NUMBER;
    }
    const [, whole, fraction] = match;
    let text = '';
    for (let i = whole.length - 1, place = 0; i >= 0; i--, place++) {
      if (place === 4 && !whole.endsWith('0000', i + 1)) text = `万${text}`;
      if (place === 8) {
        text = `亿${text}`;
        place = 0;
      }
      if (place % 4 === 2 && whole[i + 1] === '0' && whole[i + 2] !== '0') text = `零${text}`;
      if (whole[i] !== '0') text = NUMERALS[Number(whole[i])] + UNITS[place % 4] + text;
    }
    return fraction === undefined ? text : `${text}点${fraction.replace(/\d/g, (digit) => NUMERALS[Number(digit)])}`;
  }
}
