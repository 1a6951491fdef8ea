import { openModePage } from '../../../data/sub4/testing/openModePage';
import { dragCupTo, untilAssault } from '../floods';
import type { ThickFrames } from '../thickModes';

export default {
  'puller 6, the richest chimney': async (open) => {
    const game = await openModePage(open, 4, { pixelRatio: 0.5, record: { curPullerGameLevel: 6 } });
    await game.tap('pin1/pullLong/pullHeader');
    await dragCupTo(game, 360);
    return untilAssault(game);
  },
  'puller 1, its heap bursts': async (open) => {
    const game = await openModePage(open, 4, { pixelRatio: 0.5 });
    await game.tap('pin1/pullLong/pullHeader');
    await game.run(2);
    await game.tap('pin2/pullLong/pullHeader');
    return game;
  },
} satisfies ThickFrames;
