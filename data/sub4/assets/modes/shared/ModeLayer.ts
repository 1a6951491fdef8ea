import { instantiate, type Node, physics } from '#engine';
import { BATTLE_BUNDLE } from '../../kv_battle/core/GameConst';
import { COLLISION_MASKS } from '../../kv_battle/core/PhyGroup';
import { giveUpBattle } from '../../kv_battle/layer/giveUpBattle';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import type { Outcome } from '../../QoC/Booking';
import type { MiniMode } from '../../QoC/MiniMode';
import { paidEntries } from '../../QoC/paidEntries';
import { Logger } from '../../QoLibs/core/Logger';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';
import { LayerBase } from '../../QoLibs/ui/LayerBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import type { ModeOutcome } from './ModeResultPopup';

/** Seconds from the end of a level until the result popup opens. */
const RESULT_DELAY = 1;

/**
 * One level of a small mode, from the closed curtain to the result. The curtain opens only after both the board and
 * `prepare` have loaded, so a slow network does not affect play. The layer's event subscriptions end when it is
 * destroyed.
 */
export abstract class ModeLayer<Result extends ModeOutcome = ModeOutcome> extends LayerBase {
  protected abstract readonly mode: MiniMode;
  private outcome: Outcome<Result, number> | null = null;
  private ended = false;
  private quitting = false;

  /** Null until the level is decided. */
  get result(): Result | null {
    return this.outcome?.result ?? null;
  }

  /** True from the end of the play. A level may be decided before. */
  get isOver(): boolean {
    return this.ended;
  }

  override onLoad(): void {
    super.onLoad();
    // A battle that was left while paused has switched physics off.
    physics.enabled = true;
    physics.masks = COLLISION_MASKS;
  }

  override start(): void {
    super.start();
    this.openLevel().catch((error: unknown) => giveUpBattle(this, error));
  }

  override onDestroy(): void {
    // The player may have left without the popup.
    this.outcome?.booking().catch(Logger.warn);
    super.onDestroy();
  }

  /**
   * Goes home, and reports a level that is not decided yet as lost. If the report fails, the level goes on and the button
   * works again.
   */
  async onQuitGame(): Promise<void> {
    if (this.quitting) return;
    this.quitting = true;
    try {
      if (!this.outcome) await this.mode.quit();
      SceneManager.instance.backScene();
    } catch (error) {
      Logger.error('退出副玩法失败', error);
      this.quitting = false;
    }
  }

  /**
   * Saves the result. Call this as soon as nothing can change it any more: the app may be closed before the level's end.
   * Only the first call counts.
   */
  decide(figures: Omit<Result, 'reward'>): void {
    if (this.outcome) return;
    // While a quit is being reported, wait: only if that fails does the player stay and get the result.
    if (this.quitting) return this.scheduleOnce(() => this.decide(figures));
    const result = { ...figures, reward: this.rewardFor(figures) } as Result;
    this.outcome = { result, booking: this.mode.end(result.isWin, result.reward) };
  }

  /** Decides the level, if that is still open, and shows its result after `delay` seconds. Only the first call counts. */
  endLevel(figures: Omit<Result, 'reward'>, delay = RESULT_DELAY): void {
    if (this.ended) return;
    this.ended = true;
    this.decide(figures);
    this.scheduleOnce(this.showResult, delay);
  }

  protected rewardFor(_figures: Omit<Result, 'reward'>): number {
    return this.mode.reward();
  }

  /** Loads whatever else the level needs, in parallel with the board. */
  protected async prepare(): Promise<void> {}

  /** Called while the curtain is closed: initialises the board, adds it to the layer, and lays the level out. */
  protected abstract layOut(board: Node): void;

  /** Called once the curtain has opened. */
  protected begin(): void {}

  private showResult(): void {
    if (this.quitting || !this.outcome) return this.scheduleOnce(this.showResult);
    PopupManager.instance.show({ bundleName: BATTLE_BUNDLE, path: this.mode.row.popup, params: this.outcome });
  }

  private async openLevel(): Promise<void> {
    const { board, popup } = this.mode.row;
    // Preload the popup too, so that losing the network in mid-level can't keep the result from the player.
    const [boardPrefab] = await Promise.all([this.hold(board(this.mode.level)), this.hold(popup), this.prepare()]);
    if (!this.isValid) return;
    this.layOut(instantiate(boardPrefab));
    await BattleCurtain.open();
    if (!this.isValid) return;
    paidEntries.delete(this.mode.row.key);
    this.begin();
  }

  private async hold(path: PrefabPath<'kv_battle'>) {
    const prefab = await ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path });
    this.addRef(prefab);
    return prefab;
  }
}
