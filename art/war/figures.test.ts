import { describe, expect, it } from 'vitest';
import { apply, solve } from '../core/bones';
import type { Figure } from '../core/content';
import art from './index';

/** One figure for each rig: the others differ only in their pictures. */
const figures = [...new Map(art.figures.map((figure) => [figure.rig, figure])).values()];

const played = (pattern: RegExp) =>
  figures.flatMap((figure) =>
    Object.keys(figure.rig.clips)
      .map((clip) => [`${figure.name} ${clip}`, figure, clip] as const)
      .filter(([title]) => pattern.test(title)),
  );

/** The parts that are visible at `t`, each with its position. */
function onScreen({ rig, skins }: Figure, clip: string, t: number) {
  const bones = solve(rig.bones, rig.clips[clip].pose(t));
  return skins.default
    .map(({ bone }) => ({ bone, ...bones[bone] }))
    .filter(({ matrix: [a, b, c, d], opacity }) => opacity > 0.01 && Math.abs(a * d - b * c) > 1e-4)
    .map(({ bone, matrix }) => `${bone} ${matrix.map((value) => Math.round(value * 100) + 0).join(' ')}`);
}

describe("the war game's figures", () => {
  const LOOPS =
    / (zou\d?|idle|daiji|shengli|shibai|ComAtk|ranshao|xuhuanfaguang|falling|landed)$|Boss\d+ gongji|(bean|speed|gust|craze) animation/;
  it.each(played(LOOPS))('%s loops without a seam', (_, figure, clip) => {
    expect(onScreen(figure, clip, 1)).toEqual(onScreen(figure, clip, 0));
  });

  // A skeleton holds its last pose, and the game leaves some of these effects on screen, so they must end invisible.
  const PASSING = /Show|Hide|Death|collapse|dust|[hH]it|hordes|boom|beam|meteor|wave|explosion|effects|rain|exit/;
  it.each(played(PASSING))('%s leaves nothing behind', (_, figure, clip) => {
    expect(onScreen(figure, clip, 1)).toEqual([]);
  });

  it.each(played(/^warp/))('%s ends in the light behind which the universe changes', (_, figure, clip) => {
    expect(onScreen(figure, clip, 1)).toEqual([expect.stringMatching(/^light/)]);
  });

  it.each(played(/(Enemy\d+|Boss\d+) zou1?$/).filter(([, { rig }]) => rig.name !== 'hopper'))(
    '%s moves the foot on the ground backwards',
    (_, { rig }, clip) => {
      const feet = (t: number) => {
        const { nearLeg, farLeg } = solve(rig.bones, rig.clips[clip].pose(t));
        return [nearLeg, farLeg].map(({ matrix }) => apply(matrix, 0, 25));
      };
      for (const t of [0, 0.5]) {
        const [before, after] = [feet(t), feet(t + 0.02)];
        const standing = before[0][1] > before[1][1] ? 0 : 1;
        // Enemies walk to the left.
        expect(after[standing][0]).toBeGreaterThan(before[standing][0]);
      }
    },
  );
});
