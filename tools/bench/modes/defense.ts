import type { GameManager } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import type { DefenseShooter } from '../../../data/sub4/assets/modes/defense/DefenseShooter';
import type { RoleWallCar } from '../../../data/sub4/assets/modes/shared/wall/RoleWallCar';
import { openModePage } from '../../../data/sub4/testing/openModePage';
import type { ThickFrames } from '../thickModes';

/** Runs in the page: fires the board's best shot every 2.2 s, which becomes 32 shells once the eater is used up. */
function keepFiring(): void {
  const cannon = probe.component('DefenseShooter') as DefenseShooter;
  (probe.component('GameManager') as GameManager).invincible = 1e6;
  (probe.component('RoleWallCar') as RoleWallCar)['_maxLossNums'] = 1e6;
  cannon.changeRotation(cannon.node, 4 * (72 - cannon.node.angle));
  cannon.schedule(() => {
    cannon['_pow'] = 66;
    cannon.doDfAtk();
  }, 2.2);
}

export default {
  async 'defense 6, the horde'(open) {
    const game = await openModePage(open, 2, { pixelRatio: 0.5, record: { curDfGameLevel: 6 } });
    await game.page.evaluate(keepFiring);
    await game.until('EnemyHordes', 90);
    await game.run(5);
    return game;
  },
} satisfies ThickFrames;
