// Plays the main battle headless, through the real scenes and buttons: for tests and the balance tool.
import { director } from '#engine';
import { FRAME } from '#engine/testing/headless';
import { gameMgr } from '../assets/kv_battle/core/GameManager';
import type { BattleResultVo } from '../assets/kv_battle/core/payloads';
import { BattleLayer } from '../assets/kv_battle/layer/BattleLayer';
import { enterBattle, MAIN_BATTLE } from '../assets/kv_main/enterBattle';
import type { GameRecord } from '../assets/QoC/record/GameRecord';
import { SLOTS, unitId } from '../assets/QoC/rows/ids';
import { userData } from '../assets/QoC/UserData';
import { bootWar, isAtHome, type War, type WarOptions } from './bootWar';
import { ALL_GUIDES } from './presetRecord';
import { shown } from './screen';

/** What the simulated player does at each look at the screen. */
export type Strategy = (battle: Battle) => void;

/** The strategy is called four times a second. */
const GLANCE_FRAMES = 15;

/** A main or dungeon battle that has begun. Its state is in `gameMgr`. */
export class Battle {
  readonly layer = director.root.getComponentInChildren(BattleLayer)!;

  constructor(
    readonly war: War,
    private readonly popup = 'ResultPopup',
  ) {}

  /** Null until the result popup has been requested. */
  get result(): BattleResultVo | null {
    return this.layer.result;
  }

  /** Taps the node at `path` with a real touch. Returns false if the node is not shown. */
  tap(path: string): boolean {
    const target = shown(path);
    if (target) this.war.stage.tap(target);
    return Boolean(target);
  }

  /** Taps the slot's fire button if the piece is affordable. Returns whether a piece was bought. */
  buy(slot: number): boolean {
    const { fireButtons } = this.layer;
    const before = fireButtons.wpCountArr[slot];
    if (gameMgr.heroList[slot]?.food <= gameMgr.foodNum) this.war.stage.tap(fireButtons.fireBtnArr[slot].node);
    return fireButtons.wpCountArr[slot] > before;
  }

  /** Plays for `seconds`, or until the battle ends. */
  async play(strategy: Strategy, seconds = 600): Promise<void> {
    const { stage } = this.war;
    for (let frames = seconds / FRAME; frames > 0 && !gameMgr.isEnd; frames -= GLANCE_FRAMES) {
      strategy(this);
      stage.step(GLANCE_FRAMES - 1);
      await stage.run(FRAME);
    }
  }

  /** Plays until the result is shown and booked. Throws if the battle has not ended after ten minutes. */
  async finish(strategy: Strategy): Promise<BattleResultVo> {
    await this.play(strategy);
    await this.war.stage.until(() => shown(this.popup), 5);
    await this.war.stage.run(1);
    return this.result!;
  }

  /** Closes the result popup and waits for the home. */
  async leave(): Promise<void> {
    // The popup takes no taps while it opens. With long frames it may still do so after `finish`.
    await this.war.stage.until(() => !shown('BlockInputNode'));
    if (!this.tap(`${this.popup}/btnBack`)) this.tap(`${this.popup}/btnGetReward`);
    await this.war.stage.until(isAtHome);
    await this.war.stage.run(1);
  }
}

/** Enters a level from the home with the current record, and waits until the battle has started. */
export async function enterLevel(war: War, level = userData.selectLevel): Promise<Battle> {
  userData.selectLevel = level;
  void enterBattle(MAIN_BATTLE);
  await war.stage.until(() => gameMgr?.gameInit);
  return new Battle(war);
}

/** Boots the game with the given record and starts a battle. `level` defaults to the record's highest. */
export async function startBattle(options: WarOptions & { level?: number } = {}): Promise<Battle> {
  return enterLevel(await bootWar(options), options.level ?? options.record?.level ?? 1);
}

/** A player in the era of that level, with all three weapons and past the guides. */
export function veteran(timeline: number, level: number, more: Partial<GameRecord> = {}): Partial<GameRecord> {
  const weapons = SLOTS.map((slot) => unitId(timeline, level, slot));
  return { timeline, era: level, level, heroList: weapons, unlockHeroList: weapons, weakGuide: ALL_GUIDES, ...more };
}

export const neverTaps: Strategy = () => {};

/** Buys pieces by cycling through these slots, waiting until each piece is affordable. */
export function buysInTurn(...order: number[]): Strategy {
  let turn = 0;
  return (battle) => {
    const slots = order.filter((slot) => slot < gameMgr.heroList.length);
    while (battle.buy(slots[turn % slots.length])) turn++;
  };
}
