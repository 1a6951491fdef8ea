import { musicOf } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { Logger } from '../../QoLibs/core/Logger';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';
import { LayerManager } from '../../QoLibs/ui/LayerManager';
import { SceneBase } from '../../QoLibs/ui/SceneBase';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { BATTLE_BUNDLE } from '../core/GameConst';

/** The scene of the main battle: its layer and its music. */
export class BattleScene extends SceneBase {
  override start(): void {
    super.start();
    void this._loadMainLayer();
    AudioManager.instance.playBgm({ path: this.music() }).catch(Logger.warn);
  }

  protected music(): string {
    return musicOf(userData.timeline);
  }

  protected layerPath(): PrefabPath<'kv_battle'> {
    return 'layer/BattleLayer';
  }

  private async _loadMainLayer(): Promise<void> {
    await LayerManager.instance.show({ bundleName: BATTLE_BUNDLE, path: this.layerPath() });
    if (!this.isValid || LayerManager.instance.getCurrentLayer()) return;
    // `LayerManager` has shown the error. Go back, or the player would be stuck behind the closed curtain.
    Logger.error('战斗界面加载失败');
    SceneManager.instance.backScene();
  }
}
