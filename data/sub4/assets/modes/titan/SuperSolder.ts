import { EBattleLayer, EEnemyType } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { ANY_LANE } from '../../kv_battle/core/lanes';
import { BossAnimAction } from '../../kv_battle/enemies/AnimAction';
import { HeavyFighter } from '../../kv_battle/enemies/HeavyFighter';
import type { EnemyInfo, RoleInfo } from '../../QoC/rows/battleRows';
import { Logger } from '../../QoLibs/core/Logger';
import { dungeonRow } from './rules';

const titanX = () => gameMgr.getLayer(EBattleLayer.LayerSelf).x;

/** The hero that the player summons against the titan. The titan can't advance while the hero blocks it. */
export class SuperSolder extends HeavyFighter {
  private titanXAtSummons = 0;

  /** `frontX` is where the titan's front is now, `lane` a `laneSelector`. */
  initSuperSoldier(role: RoleInfo, x: number, serial: number, frontX: number, lane = ANY_LANE): void {
    const { era, runSpeed, attackSound = '' } = role;
    const pace = 2 * runSpeed;
    const row: EnemyInfo = {
      ...role,
      level: era,
      type: EEnemyType.E_Fighter,
      income: 0,
      runSpeed: [pace, pace],
      attackSound,
    };
    this.titanXAtSummons = titanX();
    this.init(row, x, serial, frontX, lane);
  }

  override shift(dx: number): void {
    super.shift(dx);
    this.titanXAtSummons += dx;
  }

  override isSuperSolder(): boolean {
    return true;
  }

  override getMaxHp(): number {
    return this._enemyInfo.hp * dungeonRow().roleCorrectionsHp * (1 + gameMgr.extraHp);
  }

  override getAtkValue(): number {
    return this._enemyInfo.damage * dungeonRow().roleCorrectionsAtk * (1 + gameMgr.extraDamage);
  }

  protected override get strikeReach(): number {
    return this._enemyInfo.attackRange / 2;
  }

  /** Shift the block point with the titan: in the last run the titan pushes the hero away from the original point. */
  protected override isAtBlockPoint(): boolean {
    return this.leansOn(titanX() - this.titanXAtSummons);
  }

  protected override takeOff(power: number): void {
    this.motion.jump(-3.5 * power ** 1.05, 18 * power ** 1.2);
    this.absPlaySpineAnm(BossAnimAction.JUMP);
    this.spAnim.queue(this.atkAnmName, true);
  }

  protected override _die(): void {
    Logger.info('超级士兵死亡...');
    super._die();
  }
}
