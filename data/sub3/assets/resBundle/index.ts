import type { BundleContent } from '#engine';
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
} satisfies BundleContent;
