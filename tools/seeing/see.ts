import { parseArgs } from 'node:util';
import { presetStorage } from '../../data/sub4/testing/presetRecord';
import type { GamePage, Target } from './GamePage';
import { PAGES, stagePath, withBrowser } from './withBrowser';

const USAGE = `npm run see -- <page> <step>... [--size 390x844] [--seed 1] [--build] [--record '{"coin":500}']
  page   war | link | an address below the package's root | path/File.tsx#Export
  steps  run:SECONDS  until:TARGET  tap:TARGET  drag:TARGET:TARGET  shot:FILE.png  texts  tree[:DEPTH]  eval:CODE  log
  A target is a node's name, the end of its path, its text, or "x,y" in design pixels from the upper left.
  --record starts either game with a player who differs so from a new one.`;

function targetOf(text: string): Target {
  const [, x, y] = /^(\d+),(\d+)$/.exec(text) ?? [];
  return x ? { x: Number(x), y: Number(y) } : text;
}

const STEPS: Record<string, (game: GamePage, value: string) => unknown> = {
  run: (game, seconds) => game.run(Number(seconds)),
  until: (game, target) => game.until(target, 300),
  tap: (game, target) => game.tap(targetOf(target)),
  drag: (game, both) => game.drag(...(both.split(':').map(targetOf) as [Target, Target])),
  shot: (game, file) => game.picture(file).then(() => file),
  texts: (game) => game.texts().then((texts) => texts.join(' | ')),
  tree: (game, depth) => game.page.evaluate((levels) => probe.tree(levels), Number(depth || 99)),
  eval: (game, code) => game.page.evaluate(code),
  log: (game) => game.log.join('\n'),
};

function pathOf(page: string): string {
  const [file, name] = page.split('#');
  if (name) return stagePath(file, name, /data\/sub\d/.exec(file)?.[0]);
  return PAGES[page as keyof typeof PAGES] ?? page;
}

function storageOf(page: string, record: string | undefined): Record<string, string> {
  if (!record) return {};
  return page === 'link' ? { Tovalink: record } : presetStorage({ record: JSON.parse(record) as object });
}

/** Opens a page or a prefab with a fixed clock and seed, and goes through the steps. */
export async function main(args: string[]): Promise<void> {
  const { values, positionals } = parseArgs({
    args,
    allowPositionals: true,
    options: {
      size: { type: 'string', default: '375x667' },
      seed: { type: 'string', default: '1' },
      build: { type: 'boolean' },
      record: { type: 'string' },
    },
  });
  const [page, ...rest] = positionals;
  const steps = rest.map((step) => /^(\w*):?(.*)$/s.exec(step)!.slice(1));
  if (!page || steps.some(([name]) => !(name in STEPS))) return console.log(USAGE);
  const [width, height] = values.size.split('x').map(Number);
  await withBrowser(values.build ? 'build' : 'sources', async (open) => {
    const storage = storageOf(page, values.record);
    const game = await open(pathOf(page), { width, height, seed: Number(values.seed), storage });
    try {
      for (const [name, value] of steps) {
        const result = await STEPS[name](game, value);
        if (result !== undefined) console.log(result);
      }
    } finally {
      for (const error of game.errors) console.error(`In the page: ${error}`);
    }
  });
}
