import { MINI_MODES } from '../../QoC/miniModes';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import { DEFENSE_STREAKS } from '../shared/streak/grades';
import { BestStreakRow } from '../shared/streak/streakPieces';
import { boardPrefab, shellPrefab } from './boardPrefab';
import { DEFENSE_BOARDS } from './boards';
import { layerPrefab } from './layerPrefab';
import { DefenseGameScene, DfResultPopup } from './screens';

const board = (level: number) => () => boardPrefab(DEFENSE_BOARDS[level - 1]);

export default {
  DefenseGame: modeScene(MINI_MODES.defense, DefenseGameScene),
  'defenceGame/DefenGameLayer': layerPrefab,
  'entity/BaseBltPhy': shellPrefab,
  'popup/DfResultPopup': killsResultPopup(
    MINI_MODES.defense,
    DfResultPopup,
    <BestStreakRow rating={DEFENSE_STREAKS} />,
  ),
  'defenceGame/dfGameLevel1': board(1),
  'defenceGame/dfGameLevel2': board(2),
  'defenceGame/dfGameLevel3': board(3),
  'defenceGame/dfGameLevel4': board(4),
  'defenceGame/dfGameLevel5': board(5),
  'defenceGame/dfGameLevel6': board(6),
};
