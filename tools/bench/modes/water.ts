import type { EnemyWater } from '../../../data/sub4/assets/modes/water/EnemyWater';
import type { WaterModelBase } from '../../../data/sub4/assets/modes/water/WaterModelBase';
import type { WaterShooter } from '../../../data/sub4/assets/modes/water/WaterShooter';
import { openModePage } from '../../../data/sub4/testing/openModePage';
import type { ThickFrames } from '../thickModes';

/** Runs in the page: the next check of the cannon ends a round without a shot. */
function skipRound(): void {
  (probe.component('WaterShooter') as WaterShooter)._Rounding = true;
}

/** Runs in the page: the swimmers can't die, and the cannon fires without a break, sweeping the basin. */
function keepFiring(): void {
  const { dfShooter: cannon } = probe.component('WaterModelBase') as WaterModelBase;
  for (const { components } of probe.find('enemies')!.children)
    (components.find((it) => 'hpLb' in it) as EnemyWater)['_hp'] = 999;
  let shots = 0;
  cannon.schedule(() => {
    cannon.changeRotation({ x: 375 + 300 * Math.sin(shots++ / 9), y: 700 });
    cannon.doWaterAtk();
  }, 0.05);
}

export default {
  async 'water 4, all rows under endless fire'(open) {
    const game = await openModePage(open, 6, { pixelRatio: 0.5, record: { curWaterGameLevel: 4 } });
    for (let round = 0; round < 12; round++) {
      await game.page.evaluate(skipRound);
      await game.run(1);
    }
    await game.page.evaluate(keepFiring);
    await game.run(4);
    return game;
  },
} satisfies ThickFrames;
