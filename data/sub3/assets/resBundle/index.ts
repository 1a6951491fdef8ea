import type { Prefab } from '#engine';
import type { Entries, PrefabPath } from '../main/zAuto/catalogue';
import { bomb, pathPoint, planOne, tileOne } from './prefab/board';
import { ballPrefab } from './prefab/level/ball';
import { type1 } from './prefab/level/type1';
import { type3 } from './prefab/level/type3';
import { heart, rewardOne } from './prefab/rewards';
import UIGame from './UIPrefab/UIGame';
import UILife from './UIPrefab/UILife';
import UILose from './UIPrefab/UILose';
import UIMenu from './UIPrefab/UIMenu';
import UIMesg from './UIPrefab/UIMesg';
import UIRelive from './UIPrefab/UIRelive';
import UISet from './UIPrefab/UISet';
import UITest from './UIPrefab/UITest';
import UIWin from './UIPrefab/UIWin';

/** For screens that few players open in a visit: their code is loaded only when they are first shown. */
const onDemand = (load: () => Promise<{ default: Prefab }>) => async () => (await load()).default;

export default {
  prefabs: {
    'UIPrefab/UIGame': UIGame,
    'UIPrefab/UILife': UILife,
    'UIPrefab/UILose': UILose,
    'UIPrefab/UIMenu': UIMenu,
    'UIPrefab/UIMesg': UIMesg,
    'UIPrefab/UIRelive': UIRelive,
    'UIPrefab/UISet': UISet,
    'UIPrefab/UITest': UITest,
    'UIPrefab/UIWin': UIWin,
    'UIPrefab/UIAddHeart': onDemand(() => import('./UIPrefab/UIAddHeart')),
    'UIPrefab/UIAddTool': onDemand(() => import('./UIPrefab/UIAddTool')),
    'UIPrefab/UIBombRevive': onDemand(() => import('./UIPrefab/UIBombRevive')),
    'UIPrefab/UIBuyTheme': onDemand(() => import('./UIPrefab/UIBuyTheme')),
    'UIPrefab/UIDailyChallenge': onDemand(() => import('./UIPrefab/UIDailyChallenge')),
    'UIPrefab/UIPause': onDemand(() => import('./UIPrefab/UIPause')),
    'UIPrefab/UIQuit': onDemand(() => import('./UIPrefab/UIQuit')),
    'UIPrefab/UISelectLanguage': onDemand(() => import('./UIPrefab/UISelectLanguage')),
    'UIPrefab/UISign': onDemand(() => import('./UIPrefab/UISign')),
    'UIPrefab/UISignReward': onDemand(() => import('./UIPrefab/UISignReward')),
    'UIPrefab/UIStartReward': onDemand(() => import('./UIPrefab/UIStartReward')),
    'UIPrefab/UITheme': onDemand(() => import('./UIPrefab/UITheme')),
    'UIPrefab/UIWinRank': onDemand(() => import('./UIPrefab/UIWinRank')),
    'prefab/DailyChallengeUI/calendarPageNode': async () => (await import('./prefab/calendar')).calendarPageNode,
    'prefab/DailyChallengeUI/dateBtnNode': async () => (await import('./prefab/calendar')).dateBtnNode(),
    'prefab/bomb': bomb,
    'prefab/level/ball': ballPrefab,
    'prefab/level/heart': heart,
    'prefab/level/type1': type1,
    'prefab/level/type3': type3,
    'prefab/pathPoint': pathPoint,
    'prefab/planOne': planOne,
    'prefab/tileOne': tileOne,
    'prefab/rewardOne': rewardOne,
  },
} satisfies { prefabs: Entries<'resBundle', PrefabPath> };
