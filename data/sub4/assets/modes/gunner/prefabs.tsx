import { MINI_MODES } from '../../QoC/miniModes';
import { GUNNER_BOARDS } from '../../QoC/tables/boards/gunnerBoards';
import { BALL_MODES } from '../balls/ballModes';
import { ballLayerPrefab } from '../balls/battle/ballLayerPrefab';
import { boardPrefab } from '../balls/board/boardPrefab';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import {
  type GunerModelBase,
  GunerModelLevel1,
  GunerModelLevel2,
  GunerModelLevel3,
  GunerModelLevel4,
} from './GunerModelBase';
import { GunerGameLayer, GunerGameScene, GunerResultPopup, GunerRoleWeapon } from './screens';

const board = (level: number, Script: new () => GunerModelBase) => () =>
  boardPrefab(GUNNER_BOARDS[level - 1], {
    root: (parts, own, spGuner) => <Script {...parts} {...own('wheel1', 'wheel2')} spGuner={spGuner} />,
  });

export default {
  GunerGame: modeScene(MINI_MODES.gunner, GunerGameScene),
  'gunerGame/GunerGameLayer': () => ballLayerPrefab(BALL_MODES.gunner, GunerGameLayer, GunerRoleWeapon),
  'popup/GunerResultPopup': killsResultPopup(MINI_MODES.gunner, GunerResultPopup),
  'gunerGame/GunerModeLevel1': board(1, GunerModelLevel1),
  'gunerGame/GunerModeLevel2': board(2, GunerModelLevel2),
  'gunerGame/GunerModeLevel3': board(3, GunerModelLevel3),
  'gunerGame/GunerModeLevel4': board(4, GunerModelLevel4),
};
