import { openModePage } from '../../../data/sub4/testing/openModePage';
import { steerThroughFall } from '../../../data/sub4/testing/steerThroughFall';
import type { ThickFrames } from '../thickModes';

export default {
  'drop, the first charge': async (open) => {
    const game = await openModePage(open, 3, { pixelRatio: 0.5 });
    await steerThroughFall(game);
    await game.until(() => probe.find('myAmyRoot')?.children.length);
    return game;
  },
} satisfies ThickFrames;
