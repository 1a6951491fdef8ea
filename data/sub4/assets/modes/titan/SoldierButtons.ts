import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { PoolKey } from '../../kv_battle/core/poolKeys';
import { Enemy2 } from '../../kv_battle/enemies/Enemy2';
import { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { FireButtons } from '../../kv_battle/hud/FireButtons';
import type { WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import type { BaseSoldierCard } from './BaseSoldierCard';

/**
 * The distances from the stop wall that shooters take in turn, all outside the stones' and the trample's range.
 * Shooters pass through each other, so without these they would all stand on three spots.
 */
const RANKS = [90, 200, 145, 255, 118, 228, 172];

/** The fire buttons of the titan dungeon: each sells one kind of soldier and shows its figure on a card. */
export class SoldierButtons extends FireButtons {
  spawner!: WaveSpawner;
  cards: BaseSoldierCard[] = [];
  private shootersSent = 0;

  override offerWeapons(): void {
    gameMgr.getTitanSolders().forEach((kind, slot) => {
      const button = this.fireBtnArr[slot];
      const key = PoolKey.enemy(kind.id);
      const model = gameNodePool.take(key, LaneEnemy);
      if (!model) return;
      button.node.active = true;
      button.icon.node.active = button.usable = false;
      button.food.text = kind.food;
      this.cards[slot].init(kind, model.getSkData());
      gameNodePool.putNode(key, model.node);
    });
  }

  override onBtnAdd(_event: unknown, index: string): void {
    const kind = gameMgr.getTitanSolders()[Number(index)];
    if (gameMgr.isEnd || gameMgr.foodNum < kind.food) return;
    gameMgr.foodNum -= kind.food;
    this.createSoldier(kind.id);
  }

  createSoldier(enemyId: number): void {
    const soldier = this.spawner._createEnemy(enemyId, 0, false, true);
    if (soldier?.hpBar.barSprite) soldier.hpBar.barSprite.frame = 'ui/hp_green';
    if (soldier instanceof Enemy2) soldier.standBack(RANKS[this.shootersSent++ % RANKS.length]);
  }

  protected override _setFireBtnStatus(): void {
    const kinds = gameMgr.getTitanSolders();
    for (let slot = 0; slot < kinds.length; slot++) {
      const canPay = (this.fireBtnArr[slot].usable = kinds[slot].food <= gameMgr.foodNum);
      if (canPay) this.cards[slot].awakeAnm();
      else this.cards[slot].stopAnm();
    }
  }
}
