import { content } from '#engine';
import { carFolder, heroFigure, landFolder } from '../../kv_res/theme/themeNames';
import { userData } from '../../QoC/UserData';
import { sceneryPictures } from './Landscape';

const level = () => userData.selectLevel || userData.level;

/** The art that the battle tab needs for the player's current era and level. */
export const homeArt = {
  theme: () => ({ timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() }),
  cars: () => carFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
  hero: () => heroFigure(userData.timeline, userData.era),
  /** Only what the home shows of the battle's folders, which also hold the enemies. */
  load: () =>
    Promise.allSettled([
      content.atlas(homeArt.cars())?.load(),
      content.loadPagesOf(sceneryPictures(userData.timeline, level())),
      content.loadFigure(homeArt.hero()),
    ]),
  /** All pictures and figures of the battle that the start button enters. */
  loadBattle: () =>
    Promise.allSettled([homeArt.cars(), landFolder(userData.timeline, level())].map((it) => content.loadFolder(it))),
};
