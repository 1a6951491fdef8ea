import { userData } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { nextLevelPrice } from './stats/upgradeStats';

/** The conditions of the home's red dots, evaluated at each call. */
export const RedDotUtil = {
  checkEvolve(): boolean {
    return userData.coin >= (userData.evolutionPrice ?? Infinity);
  },

  checkUpgrade(): boolean {
    return userData.coin >= Math.min(nextLevelPrice('foodSpeedLv'), nextLevelPrice('roleHpLv'));
  },

  /** Whether the store's free gift is due. */
  checkStore(): boolean {
    return userData.storeFreeDiamondTime < TimeUtil.getTime();
  },
};
