// `npm run strip`: plays both games for a moment, and puts the screenshots side by side for the top of the README.
import sharp from 'sharp';
import type { GameManager } from '../../data/sub4/assets/kv_battle/core/GameManager';
import type { FireButtons } from '../../data/sub4/assets/kv_battle/hud/FireButtons';
import type { SoldierButtons } from '../../data/sub4/assets/modes/titan/SoldierButtons';
import { openDungeonPage } from '../../data/sub4/testing/openDungeonPage';
import { openModePage } from '../../data/sub4/testing/openModePage';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { ALL_GUIDES } from '../../data/sub4/testing/presetRecord';
import { steerThroughFall } from '../../data/sub4/testing/steerThroughFall';
import type { GamePage } from './GamePage';
import { type OpenPage, PAGES, withBrowser } from './withBrowser';

const FILE = 'screenshots.webp';
const [WIDTH, HEIGHT, GAP] = [300, 534, 8];
const [TITAN, PULLER, DROP] = [2, 4, 3];

async function playFor(game: GamePage, seconds: number, eachSecond: (second: number) => void): Promise<GamePage> {
  for (let second = 0; second < seconds; second++) {
    await game.page.evaluate(eachSecond, second);
    await game.run(1);
  }
  return game;
}

const SCENES: ((open: OpenPage) => Promise<GamePage>)[] = [
  async (open) => {
    const record = { era: 3, level: 3, passLevel: 2, foodSpeedLv: 30, unlockHeroList: [7, 8, 9], heroList: [7, 8, 9] };
    const game = await openWarPage(open, { record: { ...record, gameCount: 9, weakGuide: ALL_GUIDES } });
    await game.tap('开始游戏');
    await game.until('btnPause');
    return playFor(game, 38, (second) =>
      (probe.component('FireButtons') as FireButtons).onBtnAdd(null, `${second % 3}`),
    );
  },
  async (open) =>
    playFor(await openDungeonPage(open, TITAN), 24, (second) => {
      const soldiers = (probe.component('GameManager') as GameManager).getTitanSolders();
      (probe.component('SoldierButtons') as SoldierButtons).createSoldier(soldiers[second % soldiers.length].id);
    }),
  async (open) => {
    const game = await openModePage(open, PULLER);
    await game.tap('pin1/pullLong/pullHeader');
    await game.run(6);
    await game.tap('pin2/pullLong/pullHeader');
    await game.run(4);
    return game;
  },
  async (open) => {
    const game = await openModePage(open, DROP);
    await steerThroughFall(game);
    await game.run(2.6);
    return game;
  },
  async (open) => {
    const game = await open(PAGES.link, { storage: { Tovalink: JSON.stringify({ curLevel: 4 }) } });
    await game.until('btn_start');
    await game.run(1);
    await game.tap('btn_start');
    await game.run(9);
    return game;
  },
];

export async function main(): Promise<void> {
  const pieces = await withBrowser('build', async (open) => {
    const pictures = [];
    for (const play of SCENES) {
      const game = await play(open);
      pictures.push(
        await sharp(await game.picture())
          .resize(WIDTH, HEIGHT)
          .toBuffer(),
      );
      await game.close();
    }
    return pictures.map((input, index) => ({ input, top: 0, left: index * (WIDTH + GAP) }));
  });
  const width = pieces.length * (WIDTH + GAP) - GAP;
  await sharp({ create: { width, height: HEIGHT, channels: 4, background: '#0000' } })
    .composite(pieces)
    .webp({ quality: 85 })
    .toFile(FILE);
  console.log(FILE);
}
