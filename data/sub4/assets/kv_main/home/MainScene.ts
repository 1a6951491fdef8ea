import { Color, Sprite, tween } from '#engine';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { Colors } from '../../kv_res/kit/theme';
import { musicOf } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { Logger } from '../../QoLibs/core/Logger';
import { AppBase } from '../../QoLibs/ui/AppBase';
import { fullScreenNode } from '../../QoLibs/ui/fullScreenNode';
import { LayerManager } from '../../QoLibs/ui/LayerManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneBase } from '../../QoLibs/ui/SceneBase';
import { homeArt, PRELOAD_DELAY } from '../battleTab/homeArt';
import type { Landscape } from '../battleTab/Landscape';
import { refundFailedEntry } from '../enterBattle';
import { BATTLE_TAB, HOME_TABS, pageAddress } from './homeTabs';

const MAIN_LAYER = { bundleName: 'kv_main', path: 'layer/MainLayer' } as const;

/** The home scene. Holds only a landscape; all controls are in `MainLayer`, which the scene opens. */
export class MainScene extends SceneBase {
  /**
   * Loads the first screen before the scene runs, so that the home appears complete. A failed picture does not block
   * the scene.
   */
  static override preload = () =>
    Promise.all([
      ...[MAIN_LAYER, pageAddress(HOME_TABS[BATTLE_TAB]), GuideUI.ADDRESS].map((address) => ResUtil.loadAsset(address)),
      homeArt.load(),
    ]);

  bg!: Landscape;

  override onLoad(): void {
    super.onLoad();
    this._fadeIn();
  }

  override start(): void {
    super.start();
    void LayerManager.instance.show(MAIN_LAYER);
    this.loadBg();
    // A battle that failed to start returns here with the curtain still closed.
    void BattleCurtain.open();
    void refundFailedEntry();
    this.scheduleOnce(() => void this._playMusic(), PRELOAD_DELAY);
  }

  /** Shows the scenery of the highest level reached. */
  loadBg(): void {
    this.bg.show(userData.timeline, userData.level);
  }

  /** On a slow network the music would hold up what the next tap may need, so it comes after that. */
  private async _playMusic(): Promise<void> {
    await homeArt.loadRest();
    const audio = AudioManager.instance;
    // Let the battle's music play on, if there is any.
    if (this.isValid && !audio.isBgmPlaying()) audio.playBgm({ path: musicOf(userData.timeline) }).catch(Logger.warn);
  }

  /** Fades in from dark, to hide that the layer and its page appear a frame apart. */
  private _fadeIn(): void {
    const veil = AppBase.getTipContainer().addChild(fullScreenNode('Veil', 0));
    veil.addComponent(Sprite, { fit: 'stretch', frame: 'white', color: Color.from(Colors.ink) });
    tween(veil)
      .delay(0.05)
      .to(0.2, { opacity: 0 })
      .call(() => veil.destroy())
      .start();
  }
}
