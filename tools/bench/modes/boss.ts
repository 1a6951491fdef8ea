import type { GameManager } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import type { LaneEnemy } from '../../../data/sub4/assets/kv_battle/enemies/LaneEnemy';
import type { FireButtons } from '../../../data/sub4/assets/kv_battle/hud/FireButtons';
import { openDungeonPage } from '../../../data/sub4/testing/openDungeonPage';
import type { ThickFrames } from '../thickModes';

/**
 * Runs in the page: an invulnerable player buys weapons in turn against an unkillable boss, so that enemies pile up.
 */
function standAgainstTheBoss(): void {
  const battle = probe.component('GameManager') as GameManager;
  const buttons = probe.component('FireButtons') as FireButtons;
  battle.invincible = 1e6;
  let turn = 0;
  battle.schedule(() => {
    if (battle.foodNum >= battle.heroList[turn % 3].food) buttons.onBtnAdd(null, String(turn++ % 3));
    const boss = battle.checkEnemies.find((enemy) => enemy.isBoss()) as LaneEnemy | undefined;
    if (boss) boss['_hp'] = boss['fullHp'] = 1e12;
  }, 0.25);
}

export default {
  async 'boss dungeon 11, last flood'(open) {
    const game = await openDungeonPage(open, 1, { pixelRatio: 0.5, record: { bossDungeonLv: 11 } });
    await game.page.evaluate(standAgainstTheBoss);
    await game.run(90);
    return game;
  },
} satisfies ThickFrames;
