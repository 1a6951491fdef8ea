import { shootCannon } from '../../../data/sub4/testing/cannonInPage';
import { openModePage } from '../../../data/sub4/testing/openModePage';
import type { ThickFrames } from '../thickModes';

export default {
  async 'bombard 1, the boulder rolls'(open) {
    const game = await openModePage(open, 5, { pixelRatio: 0.5 });
    await shootCannon(game, 'BombardShooter', 41, 64);
    return game;
  },
} satisfies ThickFrames;
