import { RewardType } from '../enums/RewardType';
import type { TitanDungeonInfo, TitanInfo } from '../rows/dungeonRows';
import type { GameTables } from '../rows/GameTables';
import { type Curves, decimals, tidy, upTo } from './curves';
import { bossLevels } from './modes/boss';
import { STAGES } from './stages';

const TITAN_LEVELS = 8;
const TITAN_NAMES = ['风暴巨人', '岩石巨人', '镇殿石狮', '东海龙王'];

/** Each titan level is this much harder than the one before. */
const harder = (level: number) => decimals(1 + 0.15 * (level - 1));

/** Titans are made for the soldiers of level 1-1; a level's corrections fit them to its own. */
function titans(): TitanInfo[] {
  const weights = [
    [2, 2, 6],
    [5, 4, 1],
    [2, 6, 2],
    [3, 2, 5],
  ];
  return weights.map((damageWeight, index) => ({
    id: index + 1,
    hp: 1800,
    speed: 20,
    damage: 19,
    damage2: 13,
    damage3: 24,
    attackInterval: 3,
    damageWeight,
  }));
}

function titanLevels(curves: Curves): TitanDungeonInfo[] {
  return upTo(TITAN_LEVELS).map((id) => {
    const { id: role, timeline, era: level } = STAGES[id - 1];
    const threat = curves.threat(timeline, level);
    const boss = ((id - 1) % TITAN_NAMES.length) + 1;
    return {
      id,
      timeline,
      level,
      boss,
      role,
      distance: 2250,
      hp: tidy(480 * threat),
      speed: decimals(curves.weaponFood(level, 1) / 2),
      baseEnergy: 3 * curves.weaponFood(level, 2),
      bossCorrectionsHp: decimals(threat * harder(id)),
      bossCorrectionsAtk: decimals(threat),
      roleCorrectionsHp: 3,
      roleCorrectionsAtk: 3,
      levelCorrectionsHp: [2, 2, 2],
      levelCorrectionsAtk: [3, 6, 3],
      rewardType: RewardType.SILVER,
      rewardNum: 6 + 2 * id,
      copywriting: `${TITAN_NAMES[boss - 1]}正在逼近，派出士兵守住堡垒！`,
    };
  });
}

export function dungeonTables(curves: Curves) {
  return {
    bossLevel: [
      // The boss card's lock text names this era.
      { id: 1, timeline: 1, era: 4, num: 2, videoNum: 2, sort: 2 },
      { id: 2, timeline: 2, era: 1, num: 2, videoNum: 2, sort: 3 },
      { id: 4, timeline: 1, era: 2, num: 2, videoNum: 2, sort: 1 },
    ],
    gameMode: bossLevels(curves),
    gameMode2: titanLevels(curves),
    titan: titans(),
  } satisfies Partial<GameTables>;
}
