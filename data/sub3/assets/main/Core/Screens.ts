// Screens open and find each other by name. Only types are imported here, so no screen's code leads to another's.
import type { UIGame } from '../UI/UIGame';
import type { UILife } from '../UI/UILife';
import type { UILose } from '../UI/UILose';
import type { UIMenu } from '../UI/UIMenu';
import type { UIMesg } from '../UI/UIMesg';
import type { UIRelive } from '../UI/UIRelive';
import type { UISet } from '../UI/UISet';
import type { UITest } from '../UI/UITest';
import type { UIWin } from '../UI/UIWin';

/** Every screen's class by its name. A screen's code is loaded with its prefab. */
export interface Screens {
  UIGame: UIGame;
  UILife: UILife;
  UILose: UILose;
  UIMenu: UIMenu;
  UIMesg: UIMesg;
  UIRelive: UIRelive;
  UISet: UISet;
  UITest: UITest;
  UIWin: UIWin;
}
export type ScreenName = keyof Screens;

export const screenPath = (name: ScreenName): string => `resBundle/UIPrefab/${name}`;
