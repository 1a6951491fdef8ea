import { Component, instantiate, type Node, NodePool, Skeleton } from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { SoundsName } from '../../../QoC/SoundsName';
import ToolUtil from '../../../QoC/ToolUtil';
import { userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import { Army } from './Army';
import type { battlerItem } from './battlerItem';

/** Soldiers beyond this many do not fight. */
const createMaxSoldier = 300;
/** Pixels a second, averaged over a charge. */
const CHARGE_SPEED = 320;
const REGROUP_SECONDS = 0.5;
/**
 * Seconds between two checks for contacts. Not counted in frames: on a slow phone most units would run through each
 * other between two checks, and the fight would drag on.
 */
const CHECK_GAP = 8 / 60;
/** Two units hit each other when they are closer than this in both x and y. */
const REACH = { x: 60, y: 120 };
const EFFECTS_PREPARED = 10;

/**
 * The fight after the landing: both armies charge through each other, round after round. Each contact costs both sides
 * one life and both have the same shields, so the larger army wins; a tie goes to the player.
 */
export class GroundFight extends Component {
  /** The armies' roots have the same y; the distance between them is the length of a charge. */
  myAmyRoot!: Node;
  enemyAmyRoot!: Node;
  /** Inactive templates. */
  soldierPrefab!: Node;
  enemyPrefab!: Node;
  hitEffect!: Node;
  private armies: { soldiers: Army; enemies: Army } | null = null;
  private readonly _effectPool = new NodePool();
  /** Set from the first charge until the fight is decided. */
  private onDecided: (() => void) | null = null;
  private _round = 0;

  private get moveDis(): number {
    return this.enemyAmyRoot.x - this.myAmyRoot.x;
  }

  /** Makes both armies. The soldiers stay hidden until the fight begins. */
  initBattle(soldierNum: number, enemyNum: number): void {
    for (let made = 0; made < EFFECTS_PREPARED; made++) this._effectPool.put(instantiate(this.hitEffect));
    const count = Math.min(soldierNum, createMaxSoldier);
    const soldiers = new Army(this.myAmyRoot, this.soldierPrefab, count, 1);
    const enemies = new Army(this.enemyAmyRoot, this.enemyPrefab, enemyNum, -1);
    soldiers.units.forEach((unit, index) => unit.playShow((2 * index) / count));
    for (const army of [soldiers, enemies]) army.dealShields(Math.min(count, enemyNum));
    // Hide by opacity, not by deactivating: the soldiers' fade-in must keep running.
    this.myAmyRoot.opacity = 0;
    this.armies = { soldiers, enemies };
  }

  /** The outcome of the fight, which is certain from `initBattle` on. */
  get willWin(): boolean {
    return this.armies!.soldiers.units.length >= this.armies!.enemies.units.length;
  }

  beginFight(onDecided: () => void): void {
    const seconds = this.moveDis / CHARGE_SPEED;
    this.onDecided = onDecided;
    this.myAmyRoot.opacity = 255;
    for (const army of Object.values(this.armies!)) army.openingCharge(this.moveDis, seconds);
    this.schedule(this.checkNextRound, seconds + REGROUP_SECONDS);
    this.schedule(this.checkBattle, CHECK_GAP);
  }

  override onDestroy(): void {
    this._effectPool.clear();
  }

  private checkNextRound(): void {
    const { soldiers, enemies } = this.armies!;
    if (!this.onDecided) {
      this.unschedule(this.checkNextRound);
      return console.log('游戏结束:', soldiers.units.length, enemies.units.length);
    }
    this._round++;
    for (const army of [soldiers, enemies])
      army.regroupAndCharge(this._round, this.moveDis, this.moveDis / CHARGE_SPEED);
  }

  private checkBattle(): void {
    const { soldiers, enemies } = this.armies!;
    let hasClashed = false;
    for (let i = 0; i < soldiers.units.length; i++) {
      const soldier = soldiers.units[i];
      const enemy = soldier.hasHited ? null : this.opponentOf(soldier, enemies.units);
      if (!enemy) continue;
      enemy.hited();
      if (soldier.hited()) refreshSolderNum();
      this.playEffect(enemy.node);
      hasClashed = true;
    }
    if (hasClashed) this.scheduleOnce(playClash, 0.1);
    soldiers.removeDead();
    enemies.removeDead();
    if (enemies.units.length === 0) this.decide(true, soldiers);
    else if (soldiers.units.length === 0) this.decide(false, enemies);
  }

  /** The first enemy of the list within reach, not the nearest. */
  private opponentOf({ node }: battlerItem, enemies: readonly battlerItem[]): battlerItem | null {
    const x = node.x - this.moveDis;
    for (let i = 0; i < enemies.length; i++) {
      const { node: other, hasHited } = enemies[i];
      if (!hasHited && Math.abs(other.x - x) < REACH.x && Math.abs(other.y - node.y) < REACH.y) return enemies[i];
    }
    return null;
  }

  private decide(isWin: boolean, winners: Army): void {
    this.unschedule(this.checkBattle);
    for (const unit of winners.units) unit.win();
    Logger.log(isWin ? '玩家胜利! ' : '玩家失败! ', winners.units.length, winners.charges);
    this.onDecided!();
    this.onDecided = null;
  }

  private playEffect(enemy: Node): void {
    const effect = this.node.addChild(this._effectPool.get() ?? instantiate(this.hitEffect));
    effect.setPosition(this.enemyAmyRoot.x + enemy.x, this.enemyAmyRoot.y + enemy.y);
    effect.active = true;
    effect.requireComponent(Skeleton).playThen('animation', () => this._effectPool.put(effect));
  }
}

const playClash = () => GameAudio.instance.play(SoundsName.battle);

/** Lowers the count after a unit's death. While there are more soldiers than units, each death removes up to five. */
function refreshSolderNum(): void {
  const count = userData.dropGameRoleNum;
  const fallen = count > createMaxSoldier ? ToolUtil.randomNumber(1, Math.min(5, count - createMaxSoldier)) : 1;
  userData.dropGameRoleNum = Math.max(0, count - fallen);
}
