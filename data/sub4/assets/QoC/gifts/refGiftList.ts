import { Logger } from '../../QoLibs/core/Logger';
import { GameConfig } from '../GameConfig';
import type { TimeShopGift } from '../record/GameRecord';
import { userData } from '../UserData';

export const TIME_SHOP_SIZE = 6;
/** The number of gifts that are the best cards available; the other gifts are single common cards. */
const PRIME_GIFTS = 3;
const MOST_COPIES = 3;

interface Candidate {
  id: number;
  /** The copies still missing for the card's next level; 1 for a card that only fills up the list. */
  needNum: number;
}

/** The player's cards that lack copies for their next level, fewest missing first. */
function unfinishedCards(): Candidate[] {
  return Object.entries(userData.cards)
    .map(([key, spare]) => {
      const id = Number(key);
      const needed = GameConfig.getCardNumInfo(userData.getCardLevel(id))?.nextLevelNum ?? -1;
      return { id, needNum: needed - spare };
    })
    .filter(({ needNum }) => needNum > 0)
    .sort((a, b) => a.needNum - b.needNum);
}

/**
 * A day's six gifts, from the most common to the best, chosen from the player's cards without chance. Empty if the
 * tables have too few cards.
 */
export function refGiftList(): TimeShopGift[] {
  const useless = GameConfig.getUselessCardIds();
  // A server's tables may lack a card's price.
  const isForSale = (id: number) => !useless.includes(id) && GameConfig.getCardCopywriting(id) !== undefined;
  const pool = [1, 2, 3].flatMap((quality) => GameConfig.getQualityCard(quality)).filter(isForSale);
  Logger.log('refGiftList deleteIds::', useless, pool);

  // The sign-in may have given a card that the tables lack.
  const owned = unfinishedCards().filter(({ id }) => GameConfig.getCardInfo(id) && isForSale(id));
  const others = pool.filter((id) => !owned.some((card) => card.id === id)).map((id) => ({ id, needNum: 1 }));
  const [low, middle, high] = [1, 2, 3].map((tier) =>
    [...owned, ...others].filter(({ id }) => Math.min(3, GameConfig.getCardInfo(id)!.quality) === tier),
  );
  Logger.log('refGiftList quality:', low, middle, high);

  const gifts: TimeShopGift[] = [];
  const offer = (id: number, num = 1) => {
    if (gifts.length < TIME_SHOP_SIZE && !gifts.some(({ ids }) => ids === id))
      gifts.push({ ids: id, num, lastByTime: 0 });
  };
  for (const { id, needNum } of [...high, ...middle, ...low].slice(0, PRIME_GIFTS))
    offer(id, Math.min(needNum, MOST_COPIES));
  for (const { id } of low) offer(id);
  for (const id of pool) offer(id);

  if (gifts.length === TIME_SHOP_SIZE) return gifts.reverse();
  Logger.error('获取显示商店商品异常::', gifts);
  return [];
}
