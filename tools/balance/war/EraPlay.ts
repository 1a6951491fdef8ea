import { FuncType } from '../../../data/sub4/assets/QoC/enums/FuncType';
import { GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import { type GameRecord, LevelBoxState } from '../../../data/sub4/assets/QoC/record/GameRecord';
import { ServerManager } from '../../../data/sub4/assets/QoC/ServerManager';
import { userData } from '../../../data/sub4/assets/QoC/UserData';
import type { War } from '../../../data/sub4/testing/bootWar';
import { enterLevel } from '../../../data/sub4/testing/playBattle';
import { shown } from '../../../data/sub4/testing/screen';
import type { Player } from './players';
import { offers, reorder } from './shop';
import { type Fight, watchBattle } from './watchBattle';

/** A player gives up after this many lost tries, or this many battles in one era. */
const PATIENCE = { tries: 20, battles: 300 };
/** While the next level pays less than the era's own, the player retries it after this many battles. */
const RAID_GAP = 3;

/** The reordering that the move guide shows: the top car goes to the bottom. */
export const asGuided = (cars: readonly number[]): number[] => [...cars.slice(-1), ...cars.slice(0, -1)];

/** One era of one player. */
export interface EraReport {
  timeline: number;
  era: number;
  /** All battles in order, each with its level. */
  fights: (Fight & { level: number })[];
  /** Battles on the era's own level up to the first win. */
  tries: number;
  /** Purchases between the first try and the win. */
  upgrades: number;
  /** Purchases with the coins of the era's first battle. */
  firstPurchases: number;
  /** The first win, and the player's record before that battle. */
  win?: { fight: Fight; boxes: number; record: GameRecord };
  /** The longest run of battles after which nothing was affordable. */
  longestWait: number;
  /** True if the player has moved on to the next era or universe. */
  finished: boolean;
}

/** Plays one era: the levels below it, the era's own level, then saving up for the next era. */
export class EraPlay {
  private readonly report: EraReport = {
    timeline: userData.proTimeline,
    era: userData.era,
    fights: [],
    tries: 0,
    upgrades: 0,
    firstPurchases: 0,
    longestWait: 0,
    finished: false,
  };
  private wait = 0;

  constructor(
    private readonly war: War,
    private readonly player: Player,
  ) {}

  async play(until: (report: EraReport) => unknown = () => false): Promise<EraReport> {
    const { report } = this;
    while (!until(report)) {
      await this.shop();
      if (report.finished || report.fights.length >= PATIENCE.battles) break;
      if (!report.win && report.tries >= PATIENCE.tries) break;
      await this.fight(this.chooseLevel());
    }
    return report;
  }

  /**
   * The player's highest level. A level beyond the era is a loss, so it is chosen only while its kills pay more than a
   * win.
   */
  private chooseLevel(): number {
    const { fights, era } = this.report;
    const top = userData.level;
    const raid = fights.findLastIndex(({ level }) => level === top);
    if (this.player.alwaysAhead || top <= era || raid < 0 || fights.length - raid > RAID_GAP) return top;
    const safeIncome = fights.findLast(({ level, won }) => won && level === top - 1)?.income ?? 0;
    return fights[raid].income > safeIncome ? top : top - 1;
  }

  private async fight(level: number): Promise<void> {
    const { report } = this;
    await this.player.beforeBattle?.();
    const record = ServerManager.instance.snapshot();
    const battle = await enterLevel(this.war, level);
    const fight = await watchBattle(battle, this.player.fight());
    const toldOrder = shown('ResultPopup/tips1') !== undefined;
    await battle.leave();
    if (toldOrder && this.player.heedsAdvice)
      await reorder(GameConfig.getBattleInfo(report.era, userData.timeline)!.sequence!);
    report.fights.push({ ...fight, level });
    report.longestWait = Math.max(report.longestWait, ++this.wait);
    if (level !== report.era || report.win) return;
    report.tries++;
    if (!fight.won) return;
    const boxes = userData.getLevelBoxStates(level).filter((state) => state !== LevelBoxState.LOCKED).length;
    report.win = { fight, boxes, record };
  }

  private async shop(): Promise<void> {
    const { report } = this;
    // The upgrade tab opens after a player's first battle.
    if (userData.gameCount === 0) return;
    if (offers().some(({ price }) => price <= userData.coin)) this.wait = 0;
    const income = Math.max(0, ...report.fights.slice(-RAID_GAP - 1).map((fight) => fight.income));
    while (!report.finished) {
      const wish = this.player.wish(offers(), { coins: userData.coin, income, saving: report.win !== undefined });
      if (!wish || wish.price > userData.coin) return;
      const guided = userData.funcOpen & FuncType.MOVE_CAR;
      await wish.buy();
      if (this.player.heedsAdvice && !guided && userData.funcOpen & FuncType.MOVE_CAR)
        await reorder(asGuided(userData.heroList));
      report.finished = wish.kind === 'step';
      if (report.fights.length === 1) report.firstPurchases++;
      if (report.tries > 0 && !report.win) report.upgrades++;
    }
  }
}
