// The paths of all that is loaded from bundles: the bundle's name, then the name in it.
import type { PrefabEntry } from '#engine';

/** Every screen's class by its name. `UI/Screens.ts` has the table. A screen's code is loaded with its prefab. */
export interface Screens {}
export type ScreenName = keyof Screens;

export const PrefabEnum = {
  UIRank: 'rank/UIRank',
  UISideBar: 'sideBar/UISideBar',
  calendarPageNode: 'resBundle/prefab/DailyChallengeUI/calendarPageNode',
  dateBtnNode: 'resBundle/prefab/DailyChallengeUI/dateBtnNode',
  bomb: 'resBundle/prefab/bomb',
  ball: 'resBundle/prefab/level/ball',
  heart: 'resBundle/prefab/level/heart',
  type1: 'resBundle/prefab/level/type1',
  type3: 'resBundle/prefab/level/type3',
  pathPoint: 'resBundle/prefab/pathPoint',
  planOne: 'resBundle/prefab/planOne',
  rewardOne: 'resBundle/prefab/rewardOne',
  tileOne: 'resBundle/prefab/tileOne',
} as const;

export const JsonEnum = { jsonData1: 'Json/jsonData1', jsonLanguage: 'Json/jsonLanguage' } as const;
export const FireEnum = { Scene: 'main/Scene', mainScene: 'mainScene/mainScene' } as const;

/** A screen's prefab path. `UIRank` and `UISideBar` serve one platform each and have bundles of their own. */
export const screenPath = (name: ScreenName) =>
  name === 'UIRank' || name === 'UISideBar' ? PrefabEnum[name] : (`resBundle/UIPrefab/${name}` as const);

export type PrefabPath = ReturnType<typeof screenPath> | (typeof PrefabEnum)[keyof typeof PrefabEnum];
export type ScenePath = (typeof FireEnum)[keyof typeof FireEnum];

type BundleOf<Path> = Path extends `${infer Bundle}/${string}` ? Bundle : never;
type NameIn<Bundle extends string, Path> = Path extends `${Bundle}/${infer Name}` ? Name : never;

/**
 * What a bundle must hold: all that the paths above name in it, and no more. So a screen that is missing from its bundle
 * does not compile, nor does a misspelt path.
 */
export type Entries<Bundle extends BundleOf<Path>, Path extends PrefabPath | ScenePath> = Record<
  NameIn<Bundle, Path>,
  PrefabEntry
>;
