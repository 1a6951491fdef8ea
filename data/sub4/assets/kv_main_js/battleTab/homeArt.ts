import { carFolder, heroFigure, landFolder } from '../../kv_res/theme/themeNames';
import { userData } from '../../QoC/UserData';

/** What the battle tab shows of the player as he is now. The next battle needs the same. */
export const homeArt = {
  theme: () => ({ timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() }),
  cars: () => carFolder(userData.getHeroUseTimeline(), userData.getHeroUseEra()),
  hero: () => heroFigure(userData.timeline, userData.era),
  folders: () => [homeArt.cars(), landFolder(userData.timeline, userData.selectLevel || userData.level)],
};
