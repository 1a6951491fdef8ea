// The rules of the store's diamond offers, without their screen.
import { SECOND_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';
import { isFarAhead } from '../record/isFarAhead';
import type { StoreOfferInfo } from '../rows/homeRows';
import { ServerManager } from '../ServerManager';
import { userData } from '../UserData';

export const isFreeGift = (offer: StoreOfferInfo): boolean => offer.type === 2;

export const isDailyVideo = (offer: StoreOfferInfo): boolean => offer.type === 1 && offer.conditionNum > 0;

export const videosLeft = (offer: StoreOfferInfo): number =>
  isDailyVideo(offer) ? Math.max(0, offer.conditionNum - userData.storeDiamondAd) : Infinity;

/** Milliseconds until the free gift is due; below 0 once it is. */
export const freeGiftWait = (): number => userData.storeFreeDiamondTime - TimeUtil.getTime();

async function startWait(offer: StoreOfferInfo, diamonds: number): Promise<void> {
  const wait = offer.time * SECOND_TIMESTAMPS;
  // Set before the await, so that a second tap finds the gift already taken.
  userData.storeFreeDiamondTime = TimeUtil.getTime() + wait;
  userData.takeOver(await ServerManager.instance.receiveStoreFreeTimeDiamond(diamonds, wait));
}

/** Pays the free gift. Returns false and pays nothing if the gift is not due yet. */
export async function claimFreeGift(offer: StoreOfferInfo): Promise<boolean> {
  if (freeGiftWait() >= 0) return false;
  await startWait(offer, offer.rewardNum);
  return true;
}

/** Restarts the free gift's timer, without paying, if the timer was started on a clock set far ahead. */
export function mendFreeGiftWait(offer: StoreOfferInfo): void {
  if (isFarAhead(userData.storeFreeDiamondTime - offer.time * SECOND_TIMESTAMPS)) void startWait(offer, 0);
}

/** Call once the offer's video has been watched. */
export async function payVideoOffer(offer: StoreOfferInfo): Promise<void> {
  userData.takeOver(await ServerManager.instance.storeDiamondAd(offer.rewardNum, isDailyVideo(offer)));
}
