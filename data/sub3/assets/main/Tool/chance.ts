const randomIndex = (list: readonly unknown[]): number => Math.floor(Math.random() * list.length);

export const getRadomEle = <T>(list: readonly T[]): T => list[randomIndex(list)];

/** Removes a random entry from the list. */
const takeRandom = <T>(list: T[]): T => list.splice(randomIndex(list), 1)[0];

export function shuffled<T>(list: readonly T[]): T[] {
  const rest = [...list];
  return list.map(() => takeRandom(rest));
}
