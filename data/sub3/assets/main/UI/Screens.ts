// The table of all screens. Screens open and find each other by name. Only types are imported here, so no screen's code
// imports another's.
import type { UIAddHeart } from './UIAddHeart';
import type { UIAddTool } from './UIAddTool';
import type { UIBombRevive } from './UIBombRevive';
import type { UIBuyTheme } from './UIBuyTheme';
import type { UIDailyChallenge } from './UIDailyChallenge';
import type { UIGame } from './UIGame';
import type { UILife } from './UILife';
import type { UILose } from './UILose';
import type { UIMenu } from './UIMenu';
import type { UIMesg } from './UIMesg';
import type { UIPause } from './UIPause';
import type { UIQuit } from './UIQuit';
import type { UIRank } from './UIRank';
import type { UIRelive } from './UIRelive';
import type { UISelectLanguage } from './UISelectLanguage';
import type { UISet } from './UISet';
import type { UISideBar } from './UISideBar';
import type { UISign } from './UISign';
import type { UISignReward } from './UISignReward';
import type { UIStartReward } from './UIStartReward';
import type { UITest } from './UITest';
import type { UITheme } from './UITheme';
import type { UIWin } from './UIWin';
import type { UIWinRank } from './UIWinRank';

declare module '../zAuto/catalogue' {
  interface Screens {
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
}
