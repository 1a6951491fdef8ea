import { instantiate, type Node, Skeleton, view } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { SoundsName } from '../../QoC/SoundsName';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { GameAudio } from '../core/GameAudio';
import { AnimNode, BATTLE_BUNDLE, EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { LANES, MIDDLE_LANE } from '../core/lanes';
import { PoolKey } from '../core/poolKeys';
import { EnmeyBoss } from '../enemies/EnmeyBoss';
import { LaneEnemy } from '../enemies/LaneEnemy';
import { type WaveListener, type WaveOrder, WaveSchedule } from './WaveSchedule';

const CHECK_GAP = 0.5;
/** From the right edge of the view. */
const BOSS_INSET = 150;

const enemyRow = (id: number) => needed(GameConfig.getEnemyInfo(id), 'enemy', id);
const higherFirst = (a: Node, b: Node) => b.y - a.y;

/** Puts the enemies that the waves order onto the road, and makes them targets as they come near. */
export class WaveSpawner extends ComponentBase implements WaveListener {
  /** In the order of `LANES`. */
  lanes: Node[] = [];
  /** Where the warning of the horde is shown. */
  bannerRoot!: Node;
  private waves: WaveSchedule | null = null;
  private nearPos = 0;
  /** On the road, but no targets yet. */
  private readonly coming: LaneEnemy[] = [];
  /** The enemy whose arrival raises the warning. */
  private herald: LaneEnemy | null = null;

  /** `nearPos` is the x of the convoy's front. */
  begin(nearPos: number): void {
    this.nearPos = nearPos;
    this.waves = new WaveSchedule(gameMgr.battleInfo, this);
    this.waves.playAhead();
    // Fetched while the battle runs, so that he drops in on time; a failure is reported when he is due.
    this.loadBoss().catch(() => {});
  }

  /** From now on, enemies that have come near become targets. */
  admitEnemies(): void {
    this.schedule(this._checkSort, CHECK_GAP);
  }

  override update(dt: number): void {
    if (gameMgr.pause || gameMgr.isEnd) return;
    this.waves?.step(dt * gameMgr.gameSpeed);
    if (this.herald && isNear(this.herald)) this.warnOfHorde();
  }

  onHordeBegins(size: number): void {
    gameMgr.enemyHordesSum = size;
  }

  onEnemyDue({ enemyId, aheadTime, middle, wave, lastOfRow }: WaveOrder): void {
    const houseX = gameMgr.getLayer(EBattleLayer.LayerEnemyBoss).x;
    const id = _mapEnmeyID(enemyId);
    const enemy = this.createEnemy(id, houseX - enemyRow(id).runSpeed[1] * aheadTime, middle, wave);
    if (!enemy || !lastOfRow) return;
    if (wave === gameMgr.battleInfo.round) gameMgr.enemyHordesNode = enemy.node;
    else if (wave === gameMgr.battleInfo.round - 2) this.herald = enemy;
  }

  onBossDue(): void {
    this.mainCreateBoss().catch((error: unknown) => Logger.error('加载boss异常::', error));
  }

  /** One enemy outside the waves, at the right edge of the view. */
  createAtScreen(enemyId: number): LaneEnemy | null {
    return this.createEnemy(_mapEnmeyID(enemyId), view.width / 2 + 50, false, 0);
  }

  private createEnemy(id: number, x: number, middle: boolean, wave: number): LaneEnemy | null {
    const enemy = gameNodePool.take(PoolKey.enemy(id), LaneEnemy);
    if (!enemy) return null;
    const row = middle ? MIDDLE_LANE : RandomUtil.randomInt(LANES.length);
    enemy.node.parent = this.lanes[row];
    enemy.init(enemyRow(id), { x, row, nearPos: this.nearPos, wave });
    const { seniorNum, energyNum } = gameMgr.battleInfo;
    const carrier = seniorNum.indexOf(++gameMgr.enemyNum);
    if (carrier >= 0) enemy.setIsEnegyEnemy(true, energyNum[carrier]);
    this.coming.push(enemy);
    return enemy;
  }

  private async mainCreateBoss(): Promise<void> {
    gameMgr.enemyNum++;
    const wave = this.waves!.wave;
    const prefab = await this.loadBoss();
    if (!this.isValid || gameMgr.isEnd) return;
    const boss = this.lanes[MIDDLE_LANE].addChild(instantiate(prefab)).requireComponent(EnmeyBoss);
    const entry = { x: view.width / 2 - BOSS_INSET, row: MIDDLE_LANE, nearPos: this.nearPos, wave };
    boss.init(GameConfig.getLevelBossInfo(gameMgr.battleInfo), entry);
    Logger.info('生产BOSS...', prefab.name);
    boss.doJumpDown();
    this.coming.push(boss);
  }

  private async loadBoss() {
    const path = `entity/${PoolKey.boss(gameMgr.battleInfo.bossId)}`;
    const prefab = await ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path });
    if (this.isValid) this.addRef(prefab);
    return prefab;
  }

  private _checkSort(): void {
    let waiting = 0;
    for (const enemy of this.coming) {
      if (isNear(enemy)) gameMgr.enemies.addEnemy(enemy);
      else this.coming[waiting++] = enemy;
    }
    while (this.coming.length > waiting) this.coming.pop();
    for (const lane of this.lanes) lane.sortChildren(higherFirst);
  }

  private warnOfHorde(): void {
    this.herald = null;
    GameAudio.instance.play(SoundsName.ENEMY_HORDES);
    const banner = gameNodePool.take(AnimNode.ENEMY_HORDES, Skeleton);
    if (!banner) return;
    banner.node.parent = this.bannerRoot;
    banner.playThen('animation2', () => banner.node.destroy());
  }
}

/** x counts from the middle, so this is half a screen before the enemy shows. */
const isNear = (enemy: LaneEnemy) => enemy.node.x < view.width;

/** In a fusion universe a guest takes the place of one of the level's enemies. */
function _mapEnmeyID(id: number): number {
  const replaced = userData.universeMode >= EUniverseMode.E_Fusion && !userData.fusionEnemyArr.includes(id);
  return replaced ? userData.getFunsionRpEnemyID() : id;
}
