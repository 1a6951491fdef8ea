export const randomIndex = (list: readonly unknown[]): number => Math.floor(Math.random() * list.length);

/** Removes a random entry from the list. */
export const takeRandom = <T>(list: T[]): T => list.splice(randomIndex(list), 1)[0];

export function shuffled<T>(list: readonly T[]): T[] {
  const rest = [...list];
  return list.map(() => takeRandom(rest));
}
