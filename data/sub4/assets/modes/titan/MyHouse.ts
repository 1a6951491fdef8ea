import { CarHitWhiteEffect } from '../../kv_battle/effects/CarHitWhiteEffect';
import { EnemyHouse } from '../../kv_battle/enemies/EnemyHouse';

/** The player's house at the end of the titan's road. Its fall loses the dungeon. */
export class MyHouse extends EnemyHouse {
  protected override readonly fallWins = false;

  protected override hurtAction(): void {
    super.hurtAction();
    for (const part of [this.house1, this.house2]) {
      for (const tower of part.getComponentsInChildren(CarHitWhiteEffect)) tower.flash();
    }
  }
}
