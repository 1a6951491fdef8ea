import { expect, test, vi } from 'vitest';
import { find, shown, texts } from '../../../../testing/screen';
import { GameConfig } from '../../../QoC/GameConfig';
import { CARD_QUALITY_ORDER } from '../../../QoC/rows/itemRows';
import { ItemCell } from '../cells/ItemCell';
import { cardTab } from '../testing/cardTab';
import { type RevealKind, showReveal } from './showReveal';

const tab = cardTab();
const POPUPS = { cards: 'DrawCardPopup', skills: 'DrawSkillPopup' };

/** Opens a reveal and steps the game until the popup has started. */
async function reveal(kind: RevealKind, ids: number[]) {
  const callback = vi.fn();
  showReveal(kind, ids, callback);
  await tab.stage.until(() => shown(POPUPS[kind]));
  const popup = find(POPUPS[kind]);
  const cells = () => popup.children.flatMap((child) => child.getComponent(ItemCell) ?? []);
  await tab.stage.until(() => cells().length > 0 || ids.length === 0);
  return { callback, cells };
}

test('ten cells begin 0.1 s apart, show their face from 0.2 to 0.5 s and end in rows of four', async () => {
  await tab.open();
  const { cells } = await reveal('cards', Array<number>(10).fill(1));
  const frames = { placed: [] as number[], faceShows: [] as number[], whole: [] as number[] };
  for (let frame = 1; frame <= 120; frame++) {
    cells().forEach(({ content }, index) => {
      frames.placed[index] ??= frame;
      if (content.opacity > 0) frames.faceShows[index] ??= frame;
      if (content.opacity === 255) frames.whole[index] ??= frame;
    });
    await tab.stage.run(1 / 60);
  }
  // The first cell is placed before its frame's tweens run, the others after them.
  const [, ...later] = frames.placed.map((at, index) => [
    at - 6 * index,
    frames.faceShows[index] - at,
    frames.whole[index] - at,
  ]);
  expect(later).toEqual(Array(9).fill([0, 13, 30]));
  expect(cells().map(({ node }) => [node.x, node.y])).toEqual(
    [374, 127, -120]
      .flatMap((y) => [-259.5, -86.5, 86.5, 259.5].map((x) => [expect.closeTo(x), expect.closeTo(y)]))
      .slice(0, 10),
  );
  expect(tab.sounds).toEqual(Array(10).fill('btn_reveal'));
});

test('light and sound rise with the quality', async () => {
  await tab.open();
  const shows = [];
  for (const quality of CARD_QUALITY_ORDER) {
    tab.sounds = [];
    await reveal('cards', GameConfig.getQualityCard(quality).slice(0, 1));
    await tab.stage.run(0.25);
    const flash = find('flash').opacity > 0;
    await tab.stage.run(0.5);
    shows.push([texts('caption')[1], !!shown('shine/halo'), flash, tab.sounds.at(-1)]);
    await tab.tap('btnContinue');
  }
  expect(shows).toEqual([
    ['普通', false, false, 'btn_reveal'],
    ['稀有', true, false, 'draw_rare'],
    ['史诗', true, true, 'draw_epic'],
    ['传说', true, true, 'draw_legend'],
  ]);
});

test('ten legends flash the whole screen once', async () => {
  await tab.open();
  await reveal('cards', Array<number>(10).fill(GameConfig.getQualityCard(4)[0]));
  let flashes = 0;
  for (let frame = 0, last = 0; frame < 120; frame++) {
    await tab.stage.run(1 / 60);
    const { opacity } = find('flash');
    if (opacity > last) flashes++;
    last = opacity;
  }
  expect(flashes).toBe(1);
});

test.each([
  [[], 0, false],
  [[3], 1, true],
  [[3, 3], 2, false],
])('the skills %j get %i cells, and a tap closes them once', async (ids, count, hasLight) => {
  await tab.open();
  const { cells, callback } = await reveal('skills', ids);
  await tab.stage.run(1);
  expect([cells().length, !!shown('ndLight'), callback.mock.calls.length]).toEqual([count, hasLight, 0]);
  await tab.hammer('btnContinue');
  expect([callback.mock.calls.length, shown('DrawSkillPopup')]).toEqual([1, undefined]);
});
