import { openModePage } from '../../../data/sub4/testing/openModePage';
import { dragCupTo, untilAssault } from '../floods';
import type { ThickFrames } from '../thickModes';

const richestPlay =
  (level: number, cupX: number): ThickFrames[string] =>
  async (open) => {
    const game = await openModePage(open, 1, { pixelRatio: 0.5, record: { curSideGameLevel: level } });
    await dragCupTo(game, cupX);
    return untilAssault(game);
  };

export default {
  'side 2, three gates in a row': richestPlay(2, 619),
  'side 10, down the stairs': richestPlay(10, 45),
} satisfies ThickFrames;
