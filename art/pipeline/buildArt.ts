import { fileURLToPath } from 'node:url';
import type { AtlasData, FigureFile, Manifest, PictureData } from '../../engine/assets/formats';
import { folderOf, type Art, type Picture } from '../core/content';
import { renameIds } from '../core/markup';
import { buildAtlas, groupBy } from './atlas';
import { faultsOf } from './faults';
import { describeFigure, picturesOf, sampleRig } from './figures';
import type { Progress } from './Progress';
import { queue } from './queue';
import { sourceStamp } from './sourceStamp';
import type { Store } from './Store';

/** Enough to keep the drawing threads busy; more would only hold more pixels in memory. */
const FOLDERS_AT_ONCE = 6;

/**
 * Renumbers a picture's SVG ids. They come from a global counter, so a new picture would change the markup of all later
 * ones.
 */
function withOwnIds(picture: Picture): Picture {
  const ids = new Map<string, string>();
  const rename = (id: string) => ids.get(id) ?? ids.set(id, `i${ids.size}`).get(id)!;
  return { ...picture, svg: renameIds(picture.svg, rename) };
}

/** The atlases of a folder's separate pages as one. */
function joined(parts: AtlasData[]): AtlasData {
  const whole: AtlasData = { pages: [], pictures: {} };
  for (const { pages, pictures } of parts) {
    for (const [name, [page, ...numbers]] of Object.entries(pictures)) {
      whole.pictures[name] = [page + whole.pages.length, ...numbers] as PictureData;
    }
    whole.pages.push(...pages);
  }
  return whole;
}

/** Draws the folders that have changed, and writes the rigs and figures. */
export async function buildArt(art: Art, store: Store, progress: Progress): Promise<Omit<Manifest, 'sounds'>> {
  const faults = faultsOf(art);
  if (faults.length) throw new Error(faults.join('\n'));

  const packerStamp = sourceStamp(fileURLToPath(new URL('atlas.ts', import.meta.url)));
  const inTurn = queue(FOLDERS_AT_ONCE);
  const folders = [...groupBy(art.pictures.map(withOwnIds), ({ name }) => folderOf(name))];
  const built = folders.map(async ([folder, pictures]) => {
    const parts = [...groupBy(pictures, ({ page = '' }) => page).values()].map((mates) => {
      const drawn = mates.map((picture) => ({ ...picture, page: undefined }));
      return store.cached(packerStamp + JSON.stringify(drawn), ({ emit }) =>
        progress.step(folder, () => inTurn(() => buildAtlas(folder, drawn, emit))),
      );
    });
    return [folder, joined(await Promise.all(parts))] as const;
  });
  const atlases = Object.fromEntries(await Promise.all(built));

  const rigFiles = new Map(
    [...new Set(art.figures.map(({ rig }) => rig))].map((rig) => [
      rig,
      store.emit(`rig-${rig.name}`, 'json', JSON.stringify(sampleRig(rig))),
    ]),
  );
  const figures: Manifest['figures'] = {};
  const rigs: Manifest['rigs'] = {};
  for (const [folder, family] of groupBy(art.figures, (figure) => folderOf(picturesOf(figure)[0]))) {
    const file: FigureFile = { figures: {} };
    for (const figure of family) {
      file.figures[figure.name] = describeFigure(figure);
      figures[figure.name] = folder;
      rigs[figure.name] = rigFiles.get(figure.rig)!;
    }
    atlases[folder].figures = store.emit(`${folder}-figures`, 'json', JSON.stringify(file));
  }
  return { atlases, figures, rigs };
}
