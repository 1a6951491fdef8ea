// Screens open and find each other by name. Only types are imported here, so no screen's code imports another's.
import type { UIAddHeart } from '../UI/UIAddHeart';
import type { UIAddTool } from '../UI/UIAddTool';
import type { UIBombRevive } from '../UI/UIBombRevive';
import type { UIBuyTheme } from '../UI/UIBuyTheme';
import type { UIDailyChallenge } from '../UI/UIDailyChallenge';
import type { UIGame } from '../UI/UIGame';
import type { UILife } from '../UI/UILife';
import type { UILose } from '../UI/UILose';
import type { UIMenu } from '../UI/UIMenu';
import type { UIMesg } from '../UI/UIMesg';
import type { UIPause } from '../UI/UIPause';
import type { UIQuit } from '../UI/UIQuit';
import type { UIRank } from '../UI/UIRank';
import type { UIRelive } from '../UI/UIRelive';
import type { UISelectLanguage } from '../UI/UISelectLanguage';
import type { UISet } from '../UI/UISet';
import type { UISideBar } from '../UI/UISideBar';
import type { UISign } from '../UI/UISign';
import type { UISignReward } from '../UI/UISignReward';
import type { UIStartReward } from '../UI/UIStartReward';
import type { UITest } from '../UI/UITest';
import type { UITheme } from '../UI/UITheme';
import type { UIWin } from '../UI/UIWin';
import type { UIWinRank } from '../UI/UIWinRank';
import { PrefabEnum } from '../zAuto/LoadManage';

/** Every screen's class by its name. A screen's code is loaded with its prefab. */
export interface Screens {
  UIAddHeart: UIAddHeart;
  UIAddTool: UIAddTool;
  UIBombRevive: UIBombRevive;
  UIBuyTheme: UIBuyTheme;
  UIDailyChallenge: UIDailyChallenge;
  UIGame: UIGame;
  UILife: UILife;
  UILose: UILose;
  UIMenu: UIMenu;
  UIMesg: UIMesg;
  UIPause: UIPause;
  UIQuit: UIQuit;
  UIRank: UIRank;
  UIRelive: UIRelive;
  UISelectLanguage: UISelectLanguage;
  UISet: UISet;
  UISideBar: UISideBar;
  UISign: UISign;
  UISignReward: UISignReward;
  UIStartReward: UIStartReward;
  UITest: UITest;
  UITheme: UITheme;
  UIWin: UIWin;
  UIWinRank: UIWinRank;
}
export type ScreenName = keyof Screens;

/** A screen's prefab path. `UIRank` and `UISideBar` serve one platform each and have bundles of their own. */
export const screenPath = (name: ScreenName): string =>
  name === 'UIRank' || name === 'UISideBar' ? PrefabEnum[name] : `resBundle/UIPrefab/${name}`;
