/** The click data of the pad's clear key; every other key sends its digit. */
export const CLEAR_KEY = '100';

/** The pad accepts no more digits once the number exceeds this. */
const FULL = 1e13;

/** The typed digits after pressing `key`. */
export function afterKey(digits: string, key: string): string {
  if (key === CLEAR_KEY) return '';
  return Number(digits) > FULL ? digits : digits + key;
}
