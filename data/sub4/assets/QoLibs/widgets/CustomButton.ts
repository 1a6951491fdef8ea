import { Button, ButtonEvent, type Node, type SoundName } from '#engine';
import { AudioManager } from '../audio/AudioManager';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { ReportUtil } from '../report/ReportUtil';
import { ComponentBase } from '../ui/ComponentBase';

export enum ButtonAudioType {
  NONE,
  /** The game's usual click. */
  BUTTON,
  CLIP,
  PATH,
  REMOTE,
  /** Plays no sound, but emits `AppEvent.AUDIO_CLICK` with the node's name. */
  EVENT,
}

/** Extends the node's `Button` with a click sound, a click report and a grey look when disabled. */
export class CustomButton extends ComponentBase {
  static override readonly requires = [Button];

  audioType = ButtonAudioType.BUTTON;
  /** For `CLIP`. */
  ac: SoundName | null = null;
  /** For `PATH`. */
  path = '';
  bundleName = '';
  /** For `REMOTE`. */
  url = '';

  get interactable(): boolean {
    return this.node.requireComponent(Button).interactable;
  }
  set interactable(value: boolean) {
    if (value === this.interactable) return;
    this.node.requireComponent(Button).interactable = value;
    this.dealGray(this.node, value);
  }

  override onLoad(): void {
    super.onLoad();
    this.node.on(ButtonEvent.CLICK, this.onClick, this);
  }

  onClick(): void {
    this.clickAudio();
    ReportUtil.lastEvent('button', this.node.name);
  }

  /** `grey` applies to all descendants too. */
  dealGray(node: Node, interactable: boolean): void {
    node.grey = !interactable;
  }

  clickAudio(): void {
    if (this.audioType === ButtonAudioType.EVENT) EventManager.instance.emit(AppEvent.AUDIO_CLICK, this.node.name);
    const sound = this._sound();
    if (sound) AudioManager.instance.playEffect(sound);
  }

  private _sound() {
    switch (this.audioType) {
      case ButtonAudioType.BUTTON:
        return appProxy.buttonSound;
      case ButtonAudioType.CLIP:
        return this.ac && { clip: this.ac };
      case ButtonAudioType.PATH:
        return { path: this.path, bundleName: this.bundleName };
      case ButtonAudioType.REMOTE:
        return { url: this.url };
      default:
        return null;
    }
  }
}
