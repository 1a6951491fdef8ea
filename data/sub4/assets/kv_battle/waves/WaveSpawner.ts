import { DESIGN_WIDTH, instantiate, type Node, Skeleton, view } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { needed } from '../../QoC/rows/needed';
import { SoundsName } from '../../QoC/SoundsName';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { GameAudio } from '../core/GameAudio';
import { AnimNode, BATTLE_BUNDLE, EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { higherFirst, LANES, laneSelector, MIDDLE_LANE } from '../core/lanes';
import { PoolKey } from '../core/poolKeys';
import { EnmeyBoss } from '../enemies/EnmeyBoss';
import { LaneEnemy } from '../enemies/LaneEnemy';
import { type WaveListener, type WaveOrder, WaveSchedule } from './WaveSchedule';

const CHECK_GAP = 0.5;
/** How far before the road's end the boss lands. */
const BOSS_INSET = 150;

/** The x just beyond the right edge of the view. */
export const screenEdge = () => view.width / 2 + 50;

/** True half a screen before the enemy comes into a phone's view. */
const isNear = (enemy: LaneEnemy) => enemy.node.x < gameMgr.roadEnd + DESIGN_WIDTH / 2;
/** Measured by the view, unlike `isNear`, or the warning would come after the horde on a wide screen. */
const comesIntoView = ({ node }: LaneEnemy) => node.x < view.width;

/** Spawns the enemies that `WaveSchedule` orders, and makes them targets when they come near. */
export class WaveSpawner extends ComponentBase implements WaveListener {
  /** In the order of `LANES`. */
  lanes: Node[] = [];
  /** The parent of the horde warning. */
  bannerRoot!: Node;
  protected waves: WaveSchedule | null = null;
  /** The x of the convoy's front. */
  protected _nearPos = 0;
  /** Enemies that are on the road but not yet targets. */
  protected readonly _tempEnemies: LaneEnemy[] = [];
  /** The enemy whose approach triggers the horde warning. */
  private _enemyHordesTag: LaneEnemy | null = null;

  /** Simulates the first seconds of the waves at once, and lets the waves run from then on. */
  _initEnemy(nearPos: number): void {
    this._nearPos = nearPos;
    this.waves = new WaveSchedule(gameMgr.rules.waves, this);
    this.waves.playAhead();
    Logger.debug('初始化round::', this.waves.round);
    // Preload the boss so that it appears on time. A failure is logged when the boss is due.
    const { boss } = gameMgr.rules;
    if (boss) this.loadBoss(boss.info.id).catch(() => {});
  }

  /** From now on, enemies that have come near become targets. */
  admitEnemies(): void {
    this.schedule(this._checkSort, CHECK_GAP);
  }

  getEnemyContainer(row: number): Node {
    if (this.lanes.length > 0) return this.lanes[row];
    Logger.error('获取敌人根节点异常...');
    return this.node;
  }

  /** Moves all enemies along with the convoy when the view is resized. */
  shift(dx: number): void {
    this._nearPos += dx;
    for (const lane of this.lanes) for (const enemy of lane.getComponentsInChildren(LaneEnemy)) enemy.shift(dx);
  }

  override update(dt: number): void {
    if (gameMgr.pause || gameMgr.isEnd) return;
    this.waves?.step(dt * gameMgr.gameSpeed);
    if (this._enemyHordesTag && comesIntoView(this._enemyHordesTag)) this.warnOfHorde();
  }

  onHordeBegins(size: number): void {
    gameMgr.enemyHordesSum = size;
  }

  onEnemyDue({ enemyId, aheadTime, middle, wave, lastOfRow }: WaveOrder): void {
    const enemy = this._createEnemy(enemyId, aheadTime, middle, false, wave);
    const { round } = gameMgr.rules.waves;
    if (!enemy || !lastOfRow || !round) return;
    if (wave === round) gameMgr.enemyHordesNode = enemy.node;
    else if (wave === round - 2) this._enemyHordesTag = enemy;
  }

  onBossDue(): void {
    const { boss } = gameMgr.rules;
    if (boss) this.mainCreateBoss(boss.info).catch((error: unknown) => Logger.error('加载boss异常::', error));
  }

  /**
   * Spawns an enemy as if it had walked `aheadTime` seconds from the house, or with `atScreen` at the edge of the view.
   * Wave 0 means no wave.
   */
  _createEnemy(enemyId: number, aheadTime = 0, middle = false, atScreen = false, wave = 0): LaneEnemy | null {
    const id = gameMgr.rules.enemyId(enemyId);
    const enemy = gameNodePool.take(PoolKey.enemy(id), LaneEnemy);
    if (!enemy) return null;
    const info = needed(GameConfig.getEnemyInfo(id), 'enemy', id);
    const houseX = gameMgr.getLayer(EBattleLayer.LayerEnemyBoss).x;
    const x = atScreen ? screenEdge() : houseX - info.runSpeed[1] * aheadTime;
    const row = middle ? MIDDLE_LANE : RandomUtil.randomInt(LANES.length);
    this.enter(enemy, row);
    enemy.init(info, x, ++gameMgr.enemyNum, this._nearPos, laneSelector(row), wave);
    const energy = gameMgr.rules.energyOf?.(gameMgr.enemyNum);
    if (energy !== undefined) enemy.setIsEnegyEnemy(true, energy);
    return enemy;
  }

  /** Puts an enemy into a lane; `admitEnemies` makes it a target later. Call the enemy's `init` right afterwards. */
  enter(enemy: LaneEnemy, row: number): void {
    enemy.node.parent = this.getEnemyContainer(row);
    this._tempEnemies.push(enemy);
  }

  protected async mainCreateBoss(info: EnemyInfo): Promise<void> {
    const serial = ++gameMgr.enemyNum;
    const wave = this.waves?.wave;
    const prefab = await this.loadBoss(info.id);
    if (!this.isValid || gameMgr.isEnd) return;
    Logger.warn('生产BOSS...', info.id, prefab.name);
    this.dropBoss(instantiate(prefab).requireComponent(EnmeyBoss), info, serial, wave);
  }

  /** Lets the boss fall onto the middle lane, near the right edge of a phone's view. */
  dropBoss(boss: EnmeyBoss, info: EnemyInfo, serial: number, wave = this.waves?.wave): void {
    this.enter(boss, MIDDLE_LANE);
    boss.init(info, gameMgr.roadEnd - BOSS_INSET, serial, this._nearPos, laneSelector(MIDDLE_LANE), wave);
    this.showBossAct(boss);
  }

  protected showBossAct(boss: EnmeyBoss): void {
    boss.doJumpDown();
  }

  private async loadBoss(bossId: number) {
    const prefab = await ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path: `entity/${PoolKey.boss(bossId)}` });
    if (this.isValid) this.addRef(prefab);
    return prefab;
  }

  private _checkSort(): void {
    this._checkEnemy();
    for (const lane of this.lanes) lane.sortChildren(higherFirst);
  }

  private _checkEnemy(): void {
    const coming = this._tempEnemies;
    let waiting = 0;
    for (const enemy of coming) {
      if (isNear(enemy)) gameMgr.addEnemy(enemy);
      else coming[waiting++] = enemy;
    }
    while (coming.length > waiting) coming.pop();
  }

  private warnOfHorde(): void {
    this._enemyHordesTag = null;
    GameAudio.instance.play(SoundsName.ENEMY_HORDES);
    const banner = gameNodePool.take(AnimNode.ENEMY_HORDES, Skeleton);
    if (!banner) return;
    banner.node.parent = this.bannerRoot;
    banner.playThen('animation2', () => banner.node.destroy());
  }
}
