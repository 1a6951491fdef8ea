// Not used by any screen yet: for `MathUtil.sort`.

export enum SortOrder {
  ASC,
  DESC,
}

export enum SortAlgorithm {
  SYSTEM,
  BUBBLE,
  DICHOTOMY,
  INSERTION,
}

type Compare<T> = (a: T, b: T) => number;
type Sorter = <T>(list: T[], compare: Compare<T>) => T[];

const bubble: Sorter = (list, compare) => {
  for (let end = list.length; end > 1;) {
    let lastSwap = 0;
    for (let i = 1; i < end; i++) {
      if (compare(list[i - 1], list[i]) <= 0) continue;
      [list[i - 1], list[i]] = [list[i], list[i - 1]];
      lastSwap = i;
    }
    end = lastSwap;
  }
  return list;
};

const dichotomy: Sorter = <T>(list: T[], compare: Compare<T>) => {
  if (list.length < 2) return list;
  const middle = list.length >> 1;
  const left: T[] = [];
  const right: T[] = [];
  list.forEach((item, i) => {
    if (i !== middle) ((compare(item, list[middle]) || i - middle) < 0 ? left : right).push(item);
  });
  return [...dichotomy(left, compare), list[middle], ...dichotomy(right, compare)];
};

const insertion: Sorter = (list, compare) => {
  for (let i = 1; i < list.length; i++) {
    const item = list[i];
    let place = i;
    for (; place > 0 && compare(list[place - 1], item) > 0; place--) list[place] = list[place - 1];
    list[place] = item;
  }
  return list;
};

/** All sorters are stable. `DICHOTOMY` returns a new list; the others sort in place. */
export const SORTERS: Record<SortAlgorithm, Sorter> = {
  [SortAlgorithm.SYSTEM]: (list, compare) => list.sort(compare),
  [SortAlgorithm.BUBBLE]: bubble,
  [SortAlgorithm.DICHOTOMY]: dichotomy,
  [SortAlgorithm.INSERTION]: insertion,
};
