import { openModePage } from '../../../data/sub4/testing/openModePage';
import { dragCupTo, untilAssault } from '../floods';
import type { ThickFrames } from '../thickModes';

export default {
  'gunner 3, with the weapon': async (open) => {
    const game = await openModePage(open, 7, { pixelRatio: 0.5, record: { curGunerGameLevel: 3 } });
    await dragCupTo(game, 111);
    await game.until(() => !probe.find('delSensor2'));
    await dragCupTo(game, 660);
    return untilAssault(game);
  },
} satisfies ThickFrames;
