import { DESIGN_WIDTH, view } from '#engine';
import type { BaseCar } from '../../kv_battle/convoy/BaseCar';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { AnimNode } from '../../kv_battle/core/GameConst';
import { layerMgr } from '../../kv_battle/core/LayerHelper';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { PoolKey } from '../../kv_battle/core/poolKeys';
import type { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { landFolder } from '../../kv_res/theme/themeNames';
import { userData } from '../../QoC/UserData';
import { SHELL_BLAST } from '../shared/cannon/CannonShell';
import { _mapEnmeyID, commonRules, levelRows, PRE_FILL, roadOf, USUAL_JUMPS } from '../shared/commonRules';
import { defenseRow } from '../shared/wall/defenseRow';
import { SHELL_KEY } from './BaseBltPhy';
import { GUNNER_ID } from './DfRoleWeapon';

/** A fighter strikes the wall when it is less than this many pixels in front of it. */
const STRIKE_RANGE = 90;
/** How far left of the screen's middle an enemy has escaped. A wider screen has covers there, and must not delay it. */
const ESCAPED = DESIGN_WIDTH + 100;

/** The battle of a defense level: no cars, cards or energy, and won when every enemy is dead or has escaped. */
export function initDfGameBattle(): BattleRules {
  const { timeline, levelEnemy, era } = defenseRow();
  const initRule = userData.getDfGameRule();
  const rows = levelRows(timeline, levelEnemy, era, initRule);
  const { rule, round } = rows.battleInfo;
  return {
    ...commonRules(),
    setup: rows,
    pools: () => loadDfGamePool(timeline, levelEnemy),
    winsBy: 'killsAndEscapes',
    // Fast play left over from a main battle would speed up the enemies, but neither the cannon nor its shells.
    fastPlay: false,
    road: roadOf(rows),
    look: { hero: { timeline: 1, era: GUNNER_ID } },
    waves: { initTime: PRE_FILL, initRule, rule, round, loopPausesTakeTime: true },
    enemyId: _mapEnmeyID,
    // Not as in chaos universes: the wall does not grow with them.
    enemyAttack: ({ damage }) => damage,
    jumps: { ...USUAL_JUMPS, reach: 450, extraChance: 0.18, most: Infinity, crowdPower: 1.8 },
    killsCountForTasks: false,
    watchEnemy: checkDfLoss,
    victimOf: dealHitDfGame,
    bulletHit: (enemy) => enemy.attackedByPercent(2),
    shotMarks: null,
    heroEra: null,
  };
}

function loadDfGamePool(timeline: number, level: number): PoolContents {
  // This call draws a fusion universe's random guest enemy, so it must be made only once per battle.
  const enemies = userData.getUseEnemyInfo(level, timeline).map(({ id }) => PoolKey.enemy(id));
  const shots = [PoolKey.boom(SHELL_BLAST), PoolKey.roleBullet(GUNNER_ID)];
  return {
    artFolders: [landFolder(timeline, level)],
    figures: [],
    lists: [
      { folder: 'entity/', keys: [...enemies, SHELL_KEY, ...shots], spare: 5 },
      { folder: 'anim/', keys: [AnimNode.ENEMY_HORDES], spare: 2 },
    ],
  };
}

function checkDfLoss(enemy: LaneEnemy): void {
  // Cheap test first: only an enemy past the wall needs its world position computed.
  if (enemy.node.x > layerMgr.roleCar.x || !enemy.isAlive()) return;
  if (enemy.node.worldX >= view.width / 2 - ESCAPED) return;
  enemy.escape();
  layerMgr.heroCar.dfLossEnemy(1);
}

function dealHitDfGame(enemy: LaneEnemy): BaseCar | null {
  const wall = layerMgr.heroCar;
  const before = enemy.node.worldX - wall.node.worldX;
  return before > 0 && before < STRIKE_RANGE && wall.isAlive ? wall : null;
}
