// The rules of the time shop, without its screen: six card gifts a day, each available once.
import { Logger } from '../../QoLibs/core/Logger';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { GameConfig } from '../GameConfig';
import type { TimeShopGift } from '../record/GameRecord';
import { isFarAhead } from '../record/isFarAhead';
import { ServerManager } from '../ServerManager';
import { userData } from '../UserData';
import { refGiftList, TIME_SHOP_SIZE } from './refGiftList';

/**
 * How each of the six gifts is paid for. The free gifts are common cards, because in the host app every share succeeds
 * at once.
 */
export const TIME_SHOP_WAYS = ['share', 'video', 'diamond', 'diamond', 'diamond', 'diamond'] as const;

/** The era of the first universe with which the shop opens. */
export const TIME_SHOP_ERA = 3;

export const timeShopIsOpen = (): boolean => userData.hasReached(1, TIME_SHOP_ERA);

/** A new list has `lastByTime` 0 throughout, so any timestamp means taken, even if the clock was changed since. */
export const isTaken = (gift: TimeShopGift): boolean => gift.lastByTime > 0;

export const giftPrice = ({ ids, num }: TimeShopGift): number => num * GameConfig.getCardCopywriting(ids)!.price;

const hasFullList = () => userData.storeTimeGifts.length === TIME_SHOP_SIZE;

/**
 * Milliseconds until the saved list expires; below 0 once its day has ended. A clock set back only lengthens the wait.
 */
export const timeShopTimeLeft = (): number => TimeUtil.getDayEndTime(userData.storeRefTime) - TimeUtil.getTime();

export function saveGiftList(list: TimeShopGift[]): void {
  userData.takeOver(ServerManager.instance.refTimeShop(TimeUtil.getTime(), list));
}

/** Today's six gifts. Makes and saves a new list if needed; empty if no list can be made. */
export function todaysGifts(): readonly TimeShopGift[] {
  if (isFarAhead(userData.storeRefTime)) saveGiftList(userData.storeTimeGifts);
  const isNewDay = timeShopTimeLeft() < 0;
  if (isNewDay || !hasFullList()) {
    saveGiftList(refGiftList());
    Logger.info(`(${isNewDay ? '必要' : '数据异常'})重新生成限时商店的商品::`, userData.storeTimeGifts);
  }
  return hasFullList() ? userData.storeTimeGifts : [];
}

/** Buys gift `index` with diamonds. Throws an error record for the toast if the diamonds do not suffice. */
export function buyGift(index: number): void {
  const gift = userData.storeTimeGifts[index];
  userData.takeOver(ServerManager.instance.buyCard(gift.ids, gift.num, giftPrice(gift), index));
}

/**
 * Call before the video or share that pays for gift `index`. Call the returned function afterwards: it grants the cards
 * and returns whether it did. If midnight renewed the list in between, the player still gets the chosen card and no
 * gift of the new list is marked taken.
 */
export function promiseGift(index: number): () => boolean {
  const { ids, num } = userData.storeTimeGifts[index];
  const listTime = userData.storeRefTime;
  return () => {
    const stillListed = listTime === userData.storeRefTime;
    if (stillListed && isTaken(userData.storeTimeGifts[index])) return false;
    userData.takeOver(ServerManager.instance.addCards(ids, num, stillListed ? index : -1));
    return true;
  };
}
