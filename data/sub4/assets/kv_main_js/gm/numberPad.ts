/** The data of the pad's clear key; every other key sends its digit. */
export const CLEAR_KEY = '100';

/** A number above this takes no more digits. */
const FULL = 1e13;

/** The digits typed so far, after one more key. */
export function afterKey(digits: string, key: string): string {
  if (key === CLEAR_KEY) return '';
  return Number(digits) > FULL ? digits : digits + key;
}
