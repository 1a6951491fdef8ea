// `npm run content [war|link] [--tidy]`: makes the games' pictures, figures and sounds, and the types of their names.
// `--tidy` deletes outdated files at once, as a release needs it; else they stay a while for pages that are open.
import { pathToFileURL } from 'node:url';
import type { Manifest } from '../../engine/assets/formats';
import { devDependencies } from '../../package.json';
import { declarations, pictureNames } from './declarations';
import { contentFolder, manifestFile, OUTPUT, ROOT } from './folders';
import { GAMES, type Game } from './games';
import { withLock } from './lock';
import { Progress } from './Progress';
import { sourceStamp } from './sourceStamp';
import { Store, writeWhole } from './Store';

/**
 * Gives the default export of `source` to the function `builder` of the pipeline's module of that name.
 * Neither is even loaded while their sources are unchanged: that is what makes a warm build fast.
 */
function section<Result>(store: Store, progress: Progress, source: string, builder: string): Promise<Result> {
  const modules = [`${ROOT}art/${source}.ts`, `${ROOT}art/pipeline/${builder}.ts`];
  return store.cached(sourceStamp(...modules) + JSON.stringify(devDependencies), async (inner) => {
    const load = (path: string) => import(/* @vite-ignore */ pathToFileURL(path).href);
    const [content, tools] = await Promise.all(modules.map(load));
    return tools[builder](content.default, inner, progress);
  });
}

async function buildGame(game: Game, progress: Progress, tidy: boolean): Promise<Manifest> {
  const store = new Store(contentFolder(game), `${OUTPUT}notes/${game}`);
  const [art, sounds] = await Promise.all([
    section<Omit<Manifest, 'sounds'>>(store, progress, `${game}/index`, 'buildArt'),
    section<Manifest['sounds']>(store, progress, `sound/${game}`, 'buildSounds'),
  ]);
  const manifest = { ...art, sounds };
  writeWhole(manifestFile(game), JSON.stringify(manifest));
  writeWhole(`${OUTPUT}${game}.d.ts`, declarations(manifest));
  store.sweep(tidy);
  return manifest;
}

export async function main(args: string[]): Promise<void> {
  const all = Object.keys(GAMES) as Game[];
  const named = args.filter((arg) => arg !== '--tidy');
  const games = named.length ? all.filter((game) => named.includes(game)) : all;
  if (games.length < named.length) throw new Error(`Usage: npm run content -- [${all.join('|')}] [--tidy]`);

  const progress = new Progress();
  const results = await Promise.allSettled(
    games.map((game) => withLock(`${OUTPUT}${game}.lock`, () => buildGame(game, progress, args.includes('--tidy')))),
  );
  progress.clear();
  results.forEach((result, i) => {
    if (result.status === 'rejected') {
      console.error(`${games[i]}: not built, its last content stays.`, result.reason);
      process.exitCode = 1;
    } else if (progress.steps) {
      const { figures, sounds } = result.value;
      const counts = [pictureNames(result.value), Object.keys(figures), Object.keys(sounds)].map((list) => list.length);
      console.log(`${games[i]}: ${counts[0]} pictures, ${counts[1]} figures, ${counts[2]} sounds`);
    }
  });
}
