import { instantiate, type Node, physics } from '#engine';
import { BATTLE_BUNDLE } from '../../kv_battle_js/core/GameConst';
import { COLLISION_MASKS } from '../../kv_battle_js/core/PhyGroup';
import { giveUpBattle } from '../../kv_battle_js/layer/giveUpBattle';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import type { MiniMode } from '../../QoC/MiniMode';
import { paidEntries } from '../../QoC/paidEntries';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { LayerBase } from '../../QoLibs/ui/LayerBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneManager } from '../../QoLibs/ui/SceneManager';

/** Seconds from the end of a level until the result popup opens. */
const RESULT_DELAY = 1;

/**
 * One level of a small mode, from the closed curtain to the result. The curtain opens only after both the board and
 * `prepare` have loaded, so a slow network does not affect play. The layer's event subscriptions end when it is
 * destroyed.
 */
export abstract class ModeLayer<Result extends { isWin: boolean } = { isWin: boolean }> extends LayerBase {
  protected abstract readonly mode: MiniMode;
  private _result: Result | null = null;
  private ended = false;
  private quitting = false;

  /** Null until the result popup is opened. */
  get result(): Result | null {
    return this._result;
  }

  /** True from the moment the level is decided. */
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
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  /** Reports the level as lost and goes home. If the report fails, the level goes on and the button works again. */
  async onQuitGame(): Promise<void> {
    if (this.quitting) return;
    this.quitting = true;
    try {
      await this.mode.quit();
      SceneManager.instance.backScene();
    } catch (error) {
      Logger.error('退出副玩法失败', error);
      this.quitting = false;
    }
  }

  /** Opens the result popup after `delay` seconds, with the figures of that moment. Only the first call counts. */
  endLevel(resultOf: () => Result, delay = RESULT_DELAY): void {
    if (this.ended) return;
    this.ended = true;
    this.scheduleOnce(() => this.showResult(resultOf), delay);
  }

  /** Loads whatever else the level needs, in parallel with the board. */
  protected async prepare(): Promise<void> {}

  /** Called while the curtain is closed: initialises the board, adds it to the layer, and lays the level out. */
  protected abstract layOut(board: Node): void;

  /** Called once the curtain has opened. */
  protected begin(): void {}

  private showResult(resultOf: () => Result): void {
    // Wait while a quit is being reported: if that fails, the player stays and must still get the result.
    if (this.quitting) return this.scheduleOnce(() => this.showResult(resultOf));
    this._result = resultOf();
    PopupManager.instance.show({ bundleName: BATTLE_BUNDLE, path: this.mode.row.popup, params: this._result });
  }

  private async openLevel(): Promise<void> {
    const { board, popup } = this.mode.row;
    // Preload the popup too, so that losing the network in mid-level can't prevent a win from being saved.
    const [boardPrefab] = await Promise.all([this.hold(board(this.mode.level)), this.hold(popup), this.prepare()]);
    if (!this.isValid) return;
    this.layOut(instantiate(boardPrefab));
    paidEntries.delete(this.mode.row.key);
    await BattleCurtain.open();
    if (this.isValid) this.begin();
  }

  private async hold(path: string) {
    const prefab = await ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path });
    this.addRef(prefab);
    return prefab;
  }
}
