import type { BattleRules, SoldierInfo } from '../../kv_battle/core/BattleRules';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { enemyNeedNodes } from '../../kv_battle/core/poolKeys';
import { landFolder } from '../../kv_res/theme/themeNames';
import { EBattlerType, GameConfig } from '../../QoC/GameConfig';
import type { TitanDungeonInfo } from '../../QoC/rows/dungeonRows';
import { SLOTS } from '../../QoC/rows/ids';
import { needed } from '../../QoC/rows/needed';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { DUNGEON_ANIMATIONS, dungeonLoadout, dungeonRules } from '../shared/dungeon/dungeonRules';
import { TITAN_FOLDER, TitanKey } from './titanKeys';

/** The rows of the running titan battle. */
export const dungeonRow = () => needed(gameMgr.dungeonBtTitanInfo ?? undefined, 'gameMode2');
export const titanRow = () => needed(gameMgr.titanInfo ?? undefined, 'titan');

/** The sides are swapped: the lanes carry the player's soldiers, and the titan stands in the hero car's place. */
export function initTitanDungeon(): BattleRules {
  const usual = dungeonRules('巨物战');
  const level = userData.selectDungeonLv;
  const row = needed(GameConfig.getDungeonInfo(EBattlerType.TITAN, level), 'gameMode2', level);
  const titanInfo = needed(GameConfig.getTitanInfo(row.boss), 'titan', row.boss);
  // A server may give a level more kinds of enemies than there are buttons.
  const kinds = GameConfig.getCurEnemyInfoList(row.level, row.timeline).slice(0, SLOTS.length);
  const solderInfo = kinds.map((kind): SoldierInfo => ({
    ...kind,
    food: needed(GameConfig.getHeroInfo(kind.id), 'hero', kind.id).food,
  }));
  const getIdx = (id: number) => solderInfo.findIndex((kind) => kind.id === id);
  Logger.info('当前巨物副本关卡信息: ', row, solderInfo, titanInfo);
  return {
    ...usual,
    setup: { ...dungeonLoadout(row), dungeonBtTitanInfo: row, titanInfo, solderInfo },
    pools: () => loadPoolByTitan(row),
    look: { land: row },
    road: { distance: row.distance, houseHp: row.hp, runSpeed: titanInfo.speed },
    sidesSwapped: true,
    enemyHp: ({ id, hp }) => hp * row.levelCorrectionsHp[getIdx(id)] * (1 + gameMgr.extraHp),
    enemyAttack: ({ id, damage }) => damage * row.levelCorrectionsAtk[getIdx(id)] * (1 + gameMgr.extraDamage),
    shotMarks: null,
    heroHp: () => titanInfo.hp * row.bossCorrectionsHp,
    heroEra: null,
  };
}

function loadPoolByTitan(row: TitanDungeonInfo): PoolContents {
  return {
    artFolders: [landFolder(row.timeline, row.level)],
    figures: [],
    lists: [
      { folder: 'entity/', keys: gameMgr.getTitanSolders().flatMap(enemyNeedNodes), spare: 5 },
      { folder: 'anim/', keys: DUNGEON_ANIMATIONS, spare: 2 },
      { folder: TITAN_FOLDER, keys: [TitanKey.titan(row.boss)], spare: 1 },
      { folder: TITAN_FOLDER, keys: [TitanKey.hero(row.role)], spare: 3 },
      { folder: TITAN_FOLDER, keys: [1, 2, 3].map(TitanKey.skill), spare: 1 },
    ],
    loadedLog: ['副本资源池加载::', row],
  };
}
