import { gameMgr } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import { slotIndex } from '../../../data/sub4/assets/QoC/rows/ids';
import { buysInTurn, neverTaps, type Strategy } from '../../../data/sub4/testing/playBattle';
import type { Offer } from './shop';

/** Some 30 minutes of fighting. */
export const BATTLES_A_DAY = 15;

/** What a player knows when deciding on a purchase. */
export interface Outlook {
  coins: number;
  /** The highest coin income of the last few battles. */
  income: number;
  /** True once the era's own level is won, so that only the next era is left to buy. */
  saving: boolean;
}

export interface Player {
  /** The strategy for one battle. */
  fight(): Strategy;
  /** The offer that the player wants next, affordable or not; undefined to keep the coins. */
  wish(offers: readonly Offer[], outlook: Outlook): Offer | undefined;
  /** If true, the player reorders the cars when the move guide or a lost battle's tip says so. */
  heedsAdvice?: boolean;
  /** If true, the player never goes back to a lower level: he presses the start button, which shows the highest. */
  alwaysAhead?: boolean;
  /** Anything else that the player does at home. */
  beforeBattle?(): Promise<void>;
}

/** With the next era this few battles away, an upgrade no longer pays. */
const NEARLY_THERE = 3;
/** With the next era this many battles away, an upgrade may cost two battles' coins instead of one. */
const FAR_OFF = 20;

const offerOf = (offers: readonly Offer[], kind: Offer['kind']) => offers.find((offer) => offer.kind === kind);
const anyOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

/** Weapons first, the next era when it is near, else energy; hit points when they are a bargain. */
const spendsSensibly: Player['wish'] = (offers, { coins, income, saving }) => {
  const [step, weapon] = [offerOf(offers, 'step'), offerOf(offers, 'weapon')];
  if (weapon && weapon.price <= coins) return weapon;
  if (saving && step && step.price <= coins + NEARLY_THERE * income) return step;
  const [energy, hp] = [offerOf(offers, 'energy')!, offerOf(offers, 'hp')!];
  const upgrade = 2 * hp.price < energy.price ? hp : energy;
  // With a weapon one battle away, buy only upgrades that are cheap beside it.
  if (weapon && weapon.price <= coins + income && 4 * upgrade.price > weapon.price) return weapon;
  if (!saving) return upgrade;
  const farOff = step !== undefined && step.price > coins + FAR_OFF * income;
  return upgrade.price <= (farOff ? 2 : 1) * income ? upgrade : step;
};

/** Evolves as soon as he can, and buys whatever is lit: the weapon first, then the cheapest. */
const buysWhateverIsLit: Player['wish'] = (offers, { coins }) => {
  const lit = offers.filter(({ price }) => price <= coins).sort((a, b) => a.price - b.price);
  return offerOf(lit, 'step') ?? offerOf(lit, 'weapon') ?? lit[0];
};

/** Buys any affordable offer, unless it costs more than a battle and a half. */
const spendsAtRandom: Player['wish'] = (offers, { coins, income, saving }) => {
  const step = offerOf(offers, 'step');
  if (saving && step && step.price <= coins) return step;
  return anyOf(
    offers.filter(({ kind, price }) => kind !== 'step' && price <= coins && (!saving || price <= 1.5 * income)),
  );
};

/** One piece of each weapon in turn, from the cheapest up, on whichever floors they ride. */
function buysEachWeapon(): Strategy {
  const { heroList } = gameMgr;
  return buysInTurn(...[...heroList.keys()].sort((a, b) => heroList[a].id - heroList[b].id));
}

/** Seconds between two taps of somebody who taps all the time. */
const TAP_GAP = 1.5;

/** Taps all the time, and never saves energy: at each tap the newest weapon that is lit. */
function tapsWhateverIsLit(): Strategy {
  let nextTap = 0;
  return (battle) => {
    if (gameMgr.gameTime < nextTap) return;
    nextTap = gameMgr.gameTime + TAP_GAP;
    for (let car = gameMgr.heroList.length; car-- > 0;) battle.buy(car);
  };
}

/** Looks away for seconds on end, then taps whatever is lit until nothing is. */
function tapsNowAndThen(): Strategy {
  let nextLook = 3;
  return (battle) => {
    if (gameMgr.gameTime < nextLook) return;
    nextLook = gameMgr.gameTime + 4 + 12 * Math.random();
    const lit = () => [...gameMgr.heroList.keys()].filter((slot) => gameMgr.heroList[slot].food <= gameMgr.foodNum);
    for (let slot = anyOf(lit()); slot !== undefined && battle.buy(slot); slot = anyOf(lit()));
  };
}

/** Taps only `slot`; until that weapon is unlocked, the last unlocked one. */
const tapsOnly =
  (slot: number): Strategy =>
  (battle) => {
    const car = gameMgr.heroList.findIndex(({ id }) => slotIndex(id) === Math.min(slot, gameMgr.heroList.length - 1));
    while (battle.buy(car));
  };

/** None of these players watches videos. The newcomer plays as somebody does by touch in his first minutes. */
export const PLAYERS = {
  plain: { fight: buysEachWeapon, wish: spendsSensibly, heedsAdvice: true },
  eager: { fight: buysEachWeapon, wish: buysWhateverIsLit, heedsAdvice: true, alwaysAhead: true },
  newcomer: { fight: tapsWhateverIsLit, wish: buysWhateverIsLit, alwaysAhead: true },
  bad: { fight: tapsNowAndThen, wish: spendsAtRandom },
  idle: { fight: () => neverTaps, wish: spendsSensibly },
  only1: { fight: () => tapsOnly(0), wish: spendsSensibly },
  only2: { fight: () => tapsOnly(1), wish: spendsSensibly },
  only3: { fight: () => tapsOnly(2), wish: spendsSensibly },
} satisfies Record<string, Player>;
export type PlayerName = keyof typeof PLAYERS;

/** The players who must lose where the plain player has just won. */
export const LAZY_PLAYERS = ['idle', 'only1', 'only2', 'only3'] as const satisfies PlayerName[];
