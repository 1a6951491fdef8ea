import { type Label, ref } from '#engine';
import { Text } from '../../kv_res/kit/Text';
import { MINI_MODES } from '../../QoC/miniModes';
import { SIDE_BOARDS } from '../../QoC/tables/boards/sideBoards';
import { BALL_MODES } from '../balls/ballModes';
import { ballLayerPrefab } from '../balls/battle/ballLayerPrefab';
import { type BoardScripts, place } from '../balls/board/boardParts';
import { boardPrefab } from '../balls/board/boardPrefab';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import * as levels from './levels';
import { SideGameLayer, SideGameScene, SideResultPopup, SideRoleWeapon } from './screens';
import { SideBullet } from './SideBullet';
import { windMills as WindMills } from './windmills';

const board = (level: number, root: BoardScripts['root']) => () =>
  boardPrefab(SIDE_BOARDS[level - 1], { root, ball: <SideBullet />, windMills: (parts) => <WindMills {...parts} /> });

const withSkill: BoardScripts['root'] = (parts, own) => {
  const lbSkillCD = ref<Label>();
  return [
    <levels.sideModelLevel7 {...parts} {...own('skillBg', 'skillItem')} lbSkillCD={lbSkillCD} />,
    <Text name="lbSkillCD" label={lbSkillCD} {...place([300, 930])} size={46} color="#7af0ff" active={false} />,
  ];
};

export default {
  SideGame: modeScene(MINI_MODES.side, SideGameScene),
  'sideGame/SideGameLayer': () => ballLayerPrefab(BALL_MODES.side, SideGameLayer, SideRoleWeapon),
  'popup/SideResultPopup': killsResultPopup(MINI_MODES.side, SideResultPopup),
  'sideGame/sideModeLevel1': board(1, (parts) => <levels.sideModelLevel1 {...parts} />),
  'sideGame/sideModeLevel2': board(2, (parts) => <levels.sideModelLevel2 {...parts} />),
  'sideGame/sideModeLevel3': board(3, (parts, own) => <levels.sideModelLevel3 {...parts} {...own('moveSensorNode')} />),
  'sideGame/sideModeLevel4': board(4, (parts, own) => (
    <levels.sideModelLevel4 {...parts} {...own('moveSensorNode1')} />
  )),
  'sideGame/sideModeLevel5': board(5, (parts) => <levels.sideModelLevel5 {...parts} />),
  'sideGame/sideModeLevel6': board(6, (parts, own) => (
    <levels.sideModelLevel6 {...parts} {...own('dropCupNode', 'cupSignle', 'cupDouble')} />
  )),
  'sideGame/sideModeLevel7': board(7, withSkill),
  'sideGame/sideModeLevel8': board(8, (parts, own) => <levels.sideModelLevel8 {...parts} {...own('windMill')} />),
  'sideGame/sideModeLevel9': board(9, (parts, own) => (
    <levels.sideModelLevel9 {...parts} {...own('windMill1', 'windMill2')} />
  )),
  'sideGame/sideModeLevel10': board(10, (parts) => <levels.sideModelLevel10 {...parts} />),
};
