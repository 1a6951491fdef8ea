import { carFolder, heroFigure, landFolder } from '../../kv_res/theme/themeNames';
import { userData } from '../../QoC/UserData';

/**
 * The pictures that the battle tab needs for the player's current era and level. The next battle needs the same ones.
 */
export const homeArt = {
  theme: () => ({ timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() }),
  cars: () => carFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
  hero: () => heroFigure(userData.timeline, userData.era),
  folders: () => [homeArt.cars(), landFolder(userData.timeline, userData.selectLevel || userData.level)],
};
