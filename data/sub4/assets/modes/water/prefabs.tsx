import { MINI_MODES } from '../../QoC/miniModes';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import { WATER_STREAKS } from '../shared/streak/grades';
import { BestStreakRow } from '../shared/streak/streakPieces';
import { boardPrefab } from './boardPrefab';
import { WEAPON_PLACES } from './boards';
import { ballPrefab, bossPrefab, organPrefab, swimmerPrefab } from './entityPrefabs';
import { layerPrefab } from './layerPrefab';
import { OrganKind } from './poolKeys';
import { WaterGameScene, WaterResultPopup } from './screens';

const board = (level: number) => () => boardPrefab(WEAPON_PLACES[level - 1]);

export default {
  WaterGame: modeScene(MINI_MODES.water, WaterGameScene),
  'waterGame/WaterGameLayer': layerPrefab,
  'popup/WaterResultPopup': killsResultPopup(
    MINI_MODES.water,
    WaterResultPopup,
    <BestStreakRow rating={WATER_STREAKS} />,
  ),
  'entity/EnemyWater1': swimmerPrefab(1),
  'entity/EnemyWater2': swimmerPrefab(2),
  'entity/BaseWaterBltPhy': ballPrefab,
  'waterGame/wAddSensor': organPrefab(OrganKind.COPY),
  'waterGame/wAddReflectSensor': organPrefab(OrganKind.COPY_AND_BOUNCE),
  'waterGame/wReflectSensor': organPrefab(OrganKind.BOUNCE),
  'waterGame/wEatSensor': organPrefab(OrganKind.EAT),
  'waterGame/wBuffSensor': organPrefab(OrganKind.BUFF),
  'waterGame/wBossSensor': bossPrefab,
  'waterGame/waterGameLevel1': board(1),
  'waterGame/waterGameLevel2': board(2),
  'waterGame/waterGameLevel3': board(3),
  'waterGame/waterGameLevel4': board(4),
  'waterGame/waterGameLevel5': board(5),
  'waterGame/waterGameLevel6': board(6),
  'waterGame/waterGameLevel7': board(7),
  'waterGame/waterGameLevel8': board(8),
};
