import type { BattleRules } from '../../../kv_battle/core/BattleRules';
import { AnimNode } from '../../../kv_battle/core/GameConst';
import { gameNodePool } from '../../../kv_battle/core/GameNodePool';
import type { PoolContents } from '../../../kv_battle/core/poolContents';
import { enemyNeedNodes, PoolKey } from '../../../kv_battle/core/poolKeys';
import type { BaseEnemy } from '../../../kv_battle/enemies/BaseEnemy';
import { carFolder, heroFigure, landFolder } from '../../../kv_res/theme/themeNames';
import { GameConfig } from '../../../QoC/GameConfig';
import { userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import { commonRules, levelRows, playerLoadout, PRE_FILL, roadOf } from '../../shared/commonRules';
import type { BallMode } from '../ballModes';
import { ZOOM } from './WideShot';

const LASER_GUN = 53;
/** The main battle's weapon 53 shoots something else, so the laser has a pool key of its own. */
export const LASER_BULLET = 'laserBullet';
/** The gun that a weapon ball gives when the level's row names none. */
export const USUAL_GUN = 5;

export const isLaser = ({ laserLevels, mini }: BallMode, gun: number): boolean =>
  gun === LASER_GUN && laserLevels.includes(mini.level);

/** The pool key of a gun's bullet. Both the pool list and the hero's weapon call this, so they can't disagree. */
export const bulletOf = (mode: BallMode, gun: number): PoolKey | typeof LASER_BULLET =>
  isLaser(mode, gun) ? LASER_BULLET : PoolKey.roleBullet(gun);

/** The battle of a marble level: the level's own hero and waves, won by killing every enemy. */
export function initSideGameBattle(mode: BallMode): BattleRules {
  Logger.log('初始化副玩法战场数据');
  const { fields, laneShift, heroBarLift, loopPausesTakeTime } = mode;
  const [timeline, era, level] = [userData[fields.timeline], userData[fields.era], userData[fields.level]];
  const levelRow = mode.levelRow();
  const rows = levelRows(timeline, level, era, mode.waves());
  const { rule, round } = rows.battleInfo;

  function pools(): PoolContents {
    const enemies = GameConfig.getCurEnemyInfoList(level, timeline).flatMap(enemyNeedNodes);
    const gun = levelRow?.gun || USUAL_GUN;
    const bullets = [...gameNodePool.roleNeedNodes(rows.roleInfo.id), bulletOf(mode, gun)];
    return {
      artFolders: [carFolder(timeline, era), landFolder(timeline, level), 'enemy/enemyCom'],
      figures: [heroFigure(timeline, era), ...(mode.laserHero && isLaser(mode, gun) ? [mode.laserHero] : [])],
      lists: [
        { folder: 'entity/', keys: [...enemies, ...bullets], spare: 5 },
        { folder: 'anim/', keys: [AnimNode.ENEMY_HORDES], spare: 2 },
      ],
    };
  }

  /** Deals the level's `bulletDamage` entry for the weapons picked up so far; without an entry every hit kills. */
  function bulletHit(enemy: BaseEnemy): void {
    const damages = levelRow?.bulletDamage ?? [];
    if (userData.curWeaponOrder >= damages.length) userData.curWeaponOrder = Math.max(0, damages.length - 1);
    enemy.attacked(damages[userData.curWeaponOrder] || enemy.getMaxHp(), false, 0, 0, false);
  }

  return {
    ...commonRules(),
    setup: { ...rows, ...playerLoadout(timeline, era) },
    pools,
    look: { hero: { timeline, era }, car: { timeline, era }, land: { timeline, level } },
    winsBy: 'kills',
    // These modes have no button for fast play, and must neither use nor spend the time left from a main battle.
    fastPlay: false,
    road: roadOf(rows),
    waves: { initTime: PRE_FILL, initRule: mode.waves(), rule, round, loopPausesTakeTime },
    enemyHp: (enemy) => mode.enemyHp(enemy.id) || enemy.hp,
    enemyAttack: () => (userData.bVideoEnterSide ? 4 : 1),
    laneShift,
    pushesBelow: (speed) => Math.max(2, 0.8 * speed),
    killsCountForTasks: false,
    bulletHit,
    bulletsLand: false,
    viewZoom: ZOOM,
    bulletsPierce: mode.mini.level === mode.piercingLevel,
    shotMarks: null,
    heroHp: () => userData[fields.roleHp],
    heroBarLift,
  };
}
