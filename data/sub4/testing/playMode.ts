// Plays a small mode headless, through the real gate, scene and buttons: for tests and the balance tool.
import { FRAME } from '#engine/testing/headless';
import { BattleCurtain } from '../assets/kv_res/BattleCurtain';
import { ModeLayer } from '../assets/modes/shared/ModeLayer';
import type { MiniMode } from '../assets/QoC/MiniMode';
import { UserEvent } from '../assets/QoC/UserData';
import { EventManager } from '../assets/QoLibs/core/EventManager';
import { LayerManager } from '../assets/QoLibs/ui/LayerManager';
import { bootWar, isAtHome, type War, type WarOptions } from './bootWar';
import { MODES_OPEN } from './modeRecord';
import { find, shown } from './screen';

/** What the simulated player does in one frame. `seconds` is the time played in the level. */
export type ModePlayer = (seconds: number) => void;

/** Promises get to settle once in this many frames. */
const FRAMES_A_TURN = 10;

const currentLayer = () => LayerManager.instance.getCurrentLayer()?.getComponent(ModeLayer) ?? null;

/** A visit of a small mode, from the moment the curtain has opened. */
export class ModeVisit {
  /** Seconds played in the current level. */
  seconds = 0;

  constructor(
    readonly war: War,
    readonly mode: MiniMode,
  ) {}

  get layer(): ModeLayer {
    return currentLayer()!;
  }

  /** The name of the result popup's node. */
  get popup(): string {
    return this.mode.row.popup.split('/').at(-1)!;
  }

  /** Plays for `seconds`, or until the level ends. */
  async play(player: ModePlayer, seconds: number): Promise<void> {
    const { layer, war } = this;
    for (let frames = Math.round(seconds / FRAME); frames > 0 && !layer.isOver; frames--) {
      player(this.seconds);
      this.seconds += FRAME;
      if (frames % FRAMES_A_TURN === 0) await war.stage.run(FRAME);
      else war.stage.step();
    }
  }

  /** Plays until the result is shown and booked. Throws if the level has not ended after `limit` seconds. */
  async finish(player: ModePlayer, limit = 300): Promise<{ isWin: boolean }> {
    await this.play(player, limit);
    await this.war.stage.until(() => shown(this.popup), 5);
    await this.war.stage.run(0.5);
    return this.layer.result!;
  }

  /** Taps the result's main button, and waits until the next level, or the same one again, can be played. */
  async playOn(): Promise<void> {
    const ended = this.layer;
    this.war.stage.tap(find(`${this.popup}/btnContinue`));
    await this.war.stage.until(() => !ended.isValid);
    await this.untilOpen();
  }

  /** Returns home by the result's close button, or else by the quit button. */
  async leave(): Promise<void> {
    this.war.stage.tap(shown(`${this.popup}/btnBack`) ?? find(`${this.layer.node.name}/btnBack`));
    await this.war.stage.until(isAtHome);
    await this.war.stage.run(1);
  }

  async untilOpen(): Promise<void> {
    await this.war.stage.until(() => currentLayer() && !BattleCurtain.isUp);
    this.seconds = 0;
  }
}

/** Enters from the home with the current record, as a card of the list does. Any entry video is watched. */
export async function enterMode(war: War, mode: MiniMode): Promise<ModeVisit> {
  const visit = new ModeVisit(war, mode);
  EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: mode.row.id });
  await visit.untilOpen();
  return visit;
}

/** Boots the game with the modes unlocked and enters `level`. The drop mode ignores it and picks a random level. */
export async function startMode(mode: MiniMode, options: WarOptions & { level?: number } = {}): Promise<ModeVisit> {
  const record = { ...MODES_OPEN, [mode.row.levelField]: options.level ?? 1, ...options.record };
  return enterMode(await bootWar({ ...options, record }), mode);
}

export const doesNothing: ModePlayer = () => {};
