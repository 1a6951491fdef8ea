import type { GameManager } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import type { HeroSummons } from '../../../data/sub4/assets/modes/titan/HeroSummons';
import type { SoldierButtons } from '../../../data/sub4/assets/modes/titan/SoldierButtons';
import type { TitanCar } from '../../../data/sub4/assets/modes/titan/TitanCar';
import { openDungeonPage } from '../../../data/sub4/testing/openDungeonPage';
import type { ThickFrames } from '../thickModes';

/** Runs in the page: a hero and 70 soldiers, more than a real battle gathers; nobody dies. */
function gatherArmy(): void {
  const battle = probe.component('GameManager') as GameManager;
  const buttons = probe.component('SoldierButtons') as SoldierButtons;
  const titan = probe.component('TitanCar') as TitanCar;
  titan['_hp'] = titan['_sumHp'] = 1e9;
  battle.extraHp = 1e6;
  battle.blockNum = 50;
  void (probe.component('HeroSummons') as HeroSummons).onBtnSuperSolder();
  let sent = 0;
  battle.schedule(() => buttons.createSoldier(battle.getTitanSolders()[sent++ % 3].id), 0.3, 70);
}

export default {
  async 'titan dungeon 4, whole army'(open) {
    const game = await openDungeonPage(open, 2, { pixelRatio: 0.5, record: { dungeonLevels: { 2: 4 } } });
    await game.page.evaluate(gatherArmy);
    await game.run(45);
    return game;
  },
} satisfies ThickFrames;
