import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';

/** The rules behind the home's red dots. Each answers for the moment at which it is asked. */
export const RedDotUtil = {
  /** Goes by the table's price, which in a chaos universe lies below the one on the button. */
  checkEvolve(): boolean {
    const next = GameConfig.getEvolveInfo(userData.era + 1, userData.timeline);
    return next !== undefined && userData.coin >= next.coin;
  },

  checkUpgrade(): boolean {
    const { coin, foodSpeedLv, roleHpLv, era, timeline } = userData;
    return (
      coin >= GameConfig.getFoodInfo(foodSpeedLv + 1, era, timeline).price ||
      coin >= GameConfig.getRoleLevelInfo(roleHpLv + 1, era, timeline).price
    );
  },

  /** The store's free gift is due. */
  checkStore(): boolean {
    return userData.storeFreeDiamondTime < TimeUtil.getTime();
  },
};
