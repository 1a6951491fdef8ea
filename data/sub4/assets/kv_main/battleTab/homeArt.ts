import { content, loadLater, pictureNamed } from '#engine';
import { type Art, loadArt, rememberHome } from '../../kv_res/theme/shownAtHome';
import { carFolder, eraFolder, heroFigure, heroFolder, heroPictures, landFolder } from '../../kv_res/theme/themeNames';
import { ERAS } from '../../QoC/rows/ids';
import { userData } from '../../QoC/UserData';
import { sceneryPictures } from './Landscape';

/** Seconds before the home loads what it does not show: after its fade-in, which would stutter otherwise. */
export const PRELOAD_DELAY = 0.4;

const level = () => userData.selectLevel || userData.level;

/** Only what the home shows of the battle's folders, which also hold the enemies and the other eras' heroes. */
const shown = (): Art => [
  ...new Set(sceneryPictures(userData.timeline, level())),
  pictureNamed(`${homeArt.cars()}/che00`),
  homeArt.hero(),
  ...heroPictures(userData.timeline, userData.era),
];

/** The folders that the home has loaded ahead. */
let loadedAhead: readonly string[] = [];

/**
 * A folder leaves memory with its last reference, and one that was only loaded ahead has never had any: so it gets one and
 * loses it again.
 */
const drop = (folder: string) => content.atlas(folder)?.addRef().decRef();

/** Frees the folders of an earlier era or level. */
function dropOldFolders(needed: readonly string[]): void {
  for (const folder of loadedAhead) if (!needed.includes(folder)) drop(folder);
  loadedAhead = needed;
}

/** On a slow network the player may have moved on before the folder's turn comes, or before it arrives. */
const loadAhead = (folder: string): Promise<void> =>
  loadLater(async () => {
    if (!loadedAhead.includes(folder)) return;
    await content.loadFolder(folder);
    if (!loadedAhead.includes(folder)) drop(folder);
  });

/** The art that the battle tab needs for the player's current era and level. */
export const homeArt = {
  theme: () => ({ timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() }),
  cars: () => carFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
  hero: () => heroFigure(userData.timeline, userData.era),
  load: () => loadArt(shown()),
  /** What popups, the other tabs and the battle behind the start button show besides. */
  async loadRest(): Promise<void> {
    rememberHome(shown());
    const soon = ['ui', homeArt.cars(), landFolder(userData.timeline, level())];
    // The other eras' heroes show only once the player has evolved, the next level's land once he has won.
    const later = [
      heroFolder(userData.timeline),
      eraFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
      landFolder(userData.timeline, Math.min(level() + 1, ERAS)),
    ];
    dropOldFolders([...soon, ...later]);
    await Promise.allSettled(soon.map(loadAhead));
    for (const folder of later) loadAhead(folder).catch(() => {});
  },
};
