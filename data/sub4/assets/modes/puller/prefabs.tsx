import { MINI_MODES } from '../../QoC/miniModes';
import { PULLER_BOARDS } from '../../QoC/tables/boards/pullerBoards';
import { BALL_MODES } from '../balls/ballModes';
import { ballLayerPrefab } from '../balls/battle/ballLayerPrefab';
import type { BoardScripts } from '../balls/board/boardParts';
import { boardPrefab } from '../balls/board/boardPrefab';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import * as levels from './levels';
import { PullerItem } from './PullerItem';
import { PullerGameLayer, PullerGameScene, PullerResultPopup, PullerRoleWeapon } from './screens';

const board = (level: number, root: BoardScripts['root']) => () =>
  boardPrefab(PULLER_BOARDS[level - 1], { root, pin: (parts) => <PullerItem {...parts} /> });

export default {
  PullerGame: modeScene(MINI_MODES.puller, PullerGameScene),
  'pullerGame/PullerGameLayer': () => ballLayerPrefab(BALL_MODES.puller, PullerGameLayer, PullerRoleWeapon),
  'popup/PullerResultPopup': killsResultPopup(MINI_MODES.puller, PullerResultPopup),
  'pullerGame/PullerModeLevel1': board(1, (parts, own) => (
    <levels.PullerModelLevel1 {...parts} {...own('initBallNode', 'pullerGuide')} />
  )),
  'pullerGame/PullerModeLevel2': board(2, (parts, own) => (
    <levels.PullerModelLevel2 {...parts} {...own('initBallNode')} />
  )),
  'pullerGame/PullerModeLevel3': board(3, (parts, own) => (
    <levels.PullerModelLevel3 {...parts} {...own('initBallNode')} />
  )),
  'pullerGame/PullerModeLevel4': board(4, (parts, own) => (
    <levels.PullerModelLevel4 {...parts} {...own('initBallNode', 'windMill')} />
  )),
  'pullerGame/PullerModeLevel5': board(5, (parts, own) => (
    <levels.PullerModelLevel5 {...parts} {...own('initBallNode', 'moveSensorNode1', 'moveSensorNode2')} />
  )),
  'pullerGame/PullerModeLevel6': board(6, (parts, own) => (
    <levels.PullerModelLevel6 {...parts} {...own('initBallNode', 'getHand')} />
  )),
};
