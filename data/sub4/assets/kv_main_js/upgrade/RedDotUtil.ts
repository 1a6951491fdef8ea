import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { nextEvolution } from './evolve/eras';

/** The conditions of the home's red dots, evaluated at each call. */
export const RedDotUtil = {
  checkEvolve(): boolean {
    const next = nextEvolution();
    return next !== undefined && userData.coin >= userData.getEvolveCoin(next.coin);
  },

  checkUpgrade(): boolean {
    const { coin, foodSpeedLv, roleHpLv, era, timeline } = userData;
    return (
      coin >= GameConfig.getFoodInfo(foodSpeedLv + 1, era, timeline).price ||
      coin >= GameConfig.getRoleLevelInfo(roleHpLv + 1, era, timeline).price
    );
  },

  /** Whether the store's free gift is due. */
  checkStore(): boolean {
    return userData.storeFreeDiamondTime < TimeUtil.getTime();
  },
};
