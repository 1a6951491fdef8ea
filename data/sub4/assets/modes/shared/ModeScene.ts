import { BATTLE_BUNDLE } from '../../kv_battle/core/GameConst';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import type { MiniMode } from '../../QoC/MiniMode';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { Logger } from '../../QoLibs/core/Logger';
import { LayerManager } from '../../QoLibs/ui/LayerManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneBase } from '../../QoLibs/ui/SceneBase';
import { SceneManager } from '../../QoLibs/ui/SceneManager';

/** One visit of a small mode: its music, and a fresh layer for every level. */
export abstract class ModeScene extends SceneBase {
  protected abstract readonly mode: MiniMode;
  private holdsLayerPrefab = false;

  override start(): void {
    super.start();
    const { nextEvent, music } = this.mode.row;
    this.hear(nextEvent, () => this._goNextLevel().catch(Logger.error));
    void this._loadMainLayer();
    if (music) AudioManager.instance.playBgm({ path: SoundsName.BGM }).catch(Logger.warn);
  }

  override onDestroy(): void {
    super.onDestroy();
    const { onLeaving } = this.mode.row;
    if (onLeaving === 'stopMusic') AudioManager.instance.stopBgm();
    if (onLeaving === 'stopEffects') AudioManager.instance.stopAllEffect();
    this.mode.clearLaunchFlag();
  }

  private async _loadMainLayer(): Promise<void> {
    const path = this.mode.row.layer;
    await LayerManager.instance.show({ bundleName: BATTLE_BUNDLE, path });
    if (!this.isValid) return;
    // `LayerManager` has logged the failure and told the player.
    if (!LayerManager.instance.getCurrentLayer()) return SceneManager.instance.backScene();
    // Keep the prefab for the whole visit, so that the next level does not reload the same pictures.
    if (!this.holdsLayerPrefab) this.addRef(ResUtil.loadAssetSync(path, BATTLE_BUNDLE));
    this.holdsLayerPrefab = true;
  }

  private async _goNextLevel(): Promise<void> {
    if (BattleCurtain.isUp) return;
    const { id, copyRow } = this.mode.row;
    copyRow?.();
    userData.selectBattleType = id;
    await BattleCurtain.putUp();
    await BattleCurtain.close();
    if (!this.isValid) return;
    LayerManager.instance.back();
    // Wait a frame: the old layer is destroyed at the end of this one, and its battle must be gone before the new one
    // loads.
    this.scheduleOnce(this._loadMainLayer);
  }
}
