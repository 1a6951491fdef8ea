import { audio, AudioEvent, AudioSource, content, soundNamed, type SoundName } from '#engine';
import { AdEvent } from '../ads/AdProxy';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import { basicsProxy } from '../save/basicsProxy';
import { rootNode } from '../ui/AppBase';

export interface SoundRequest {
  clip?: SoundName;
  /** A sound name computed at run time, in place of `clip`. */
  path?: string;
  /** Ignored: sound names are unique across bundles. */
  bundleName?: string;
  /** The URL of a remote sound. */
  url?: string;
  /** By default music repeats and an effect does not. */
  loop?: boolean;
  /** Effects only. Defaults to the player's effect volume. */
  volume?: number;
}

export enum EffectState {
  /** A remote sound is loading. */
  INIT,
  PLAYING,
  PAUSED,
  /** The slot is free. */
  STOPPED,
}

interface Slot {
  readonly source: AudioSource;
  state: EffectState;
  request: SoundRequest;
  /** Incremented at each start and stop, so that a late load can tell that its effect was stopped or replaced. */
  turn: number;
}

const NO_SLOT = -1;

/** Plays one music track and a pool of effects. Persists across scenes. */
export class AudioManager {
  private static _instance: AudioManager | null = null;
  static get instance(): AudioManager {
    return (this._instance ??= new AudioManager());
  }

  private readonly _bgmAS = rootNode.addComponent(AudioSource, { loop: true, volume: basicsProxy.bgmVolume });
  private readonly _slots: Slot[] = [];
  private _bgmTurn = 0;
  private _needBgmResume = false;

  constructor() {
    rootNode.on(AudioEvent.ENDED, this._onAudioEnded, this);
    EventManager.instance.on(AdEvent.RV_START, () => (this._needBgmResume = this.isBgmPlaying()));
    EventManager.instance.on(AdEvent.RV_END, () => this._needBgmResume && this.resumeBgm());
  }

  /** The old music plays until the new track has loaded, and goes on if the load fails. The latest request wins. */
  async playBgm({ clip, path, url, loop = true }: SoundRequest): Promise<void> {
    const own = clip ?? path;
    const name = own ?? url;
    if (!name) return;
    const turn = ++this._bgmTurn;
    await (own ? content.loadSound(name) : content.loadRemoteSound(name));
    if (turn !== this._bgmTurn) return;
    this._bgmAS.stop();
    this._bgmAS.clip = soundNamed(name);
    this._bgmAS.loop = loop;
    // A click on the loading screen can create `AudioManager` before the saved volume is loaded, so set it again.
    this._bgmAS.volume = basicsProxy.bgmVolume;
    this._bgmAS.play();
  }

  isBgmPlaying(): boolean {
    return this._bgmAS.playing;
  }
  pauseBgm(): void {
    this._bgmAS.pause();
  }
  resumeBgm(): void {
    if (!this._bgmAS.playing) this._bgmAS.play();
  }
  stopBgm(): void {
    this._bgmTurn++;
    this._bgmAS.stop();
  }

  getBgmVolume(): number {
    return basicsProxy.bgmVolume;
  }
  setBgmVolume(volume: number): void {
    basicsProxy.bgmVolume = this._bgmAS.volume = volume;
    if (volume === 0) this.pauseBgm();
    else this.resumeBgm();
  }

  /** Returns the effect's slot index, or -1 when effects are muted or all channels are busy. */
  playEffect(request?: SoundRequest | null): number {
    if (!request || basicsProxy.effectVolume === 0) return NO_SLOT;
    const index = this._takeSlot(request);
    if (index === NO_SLOT) return NO_SLOT;
    const slot = this._slots[index];
    const name = request.clip ?? request.path;
    slot.source.loop = request.loop ?? false;
    slot.source.volume = request.volume ?? basicsProxy.effectVolume;
    if (name && content.hasSound(name)) this._start(slot, name);
    else if (request.url) void this._startRemote(slot, request.url);
    else this._giveUp(slot, name);
    return index;
  }

  stopEffect(index: number): void {
    const slot = this._busySlot(index);
    if (!slot) return;
    slot.state = EffectState.STOPPED;
    slot.turn++;
    slot.source.stop();
  }

  stopAllEffect(): void {
    for (const index of this._slots.keys()) this.stopEffect(index);
  }

  getEffectVolume(): number {
    return basicsProxy.effectVolume;
  }
  setEffectVolume(volume: number): void {
    basicsProxy.effectVolume = volume;
    for (const { source } of this._slots) source.volume = volume;
    if (volume === 0) this.stopAllEffect();
  }

  setVolume(bgmVolume: number, effectVolume = bgmVolume): void {
    this.setBgmVolume(bgmVolume);
    this.setEffectVolume(effectVolume);
  }

  // Not used by any screen yet: for a screen that controls an effect while it sounds.
  pauseEffect(index: number): void {
    const slot = this._busySlot(index);
    if (!slot) return;
    slot.state = EffectState.PAUSED;
    slot.source.pause();
  }
  resumeEffect(index: number): void {
    const slot = this._slots[index] as Slot | undefined;
    if (!slot || slot.source.playing || (slot.state === EffectState.STOPPED && !slot.source.clip)) return;
    slot.state = EffectState.PLAYING;
    slot.source.play();
  }
  isEffectPlaying(index: number): boolean {
    return this._busySlot(index)?.state === EffectState.PLAYING;
  }
  /** Like `isEffectPlaying`, but asks the `AudioSource` instead of the slot's state. */
  isEffectPlaying2(index: number): boolean {
    return this._busySlot(index)?.source.playing ?? false;
  }
  getEffectAudioInfo(index: number): SoundRequest | undefined {
    return this._slots[index]?.request;
  }

  private _takeSlot(request: SoundRequest): number {
    let index = 0;
    while (this._busySlot(index)) index++;
    if (index >= audio.maxChannels - 1) {
      Logger.debug('音效播放已达最大值');
      return NO_SLOT;
    }
    const slot = (this._slots[index] ??= {
      source: rootNode.addComponent(AudioSource),
      state: EffectState.INIT,
      request,
      turn: 0,
    });
    slot.state = EffectState.INIT;
    slot.request = request;
    slot.turn++;
    slot.source.clip = null;
    return index;
  }

  private _busySlot(index: number): Slot | null {
    const slot = this._slots[index] as Slot | undefined;
    return slot && slot.state !== EffectState.STOPPED ? slot : null;
  }

  private _start(slot: Slot, name: SoundName): void {
    slot.source.clip = name;
    if (slot.state === EffectState.PAUSED) return;
    slot.state = EffectState.PLAYING;
    slot.source.play();
  }

  private async _startRemote(slot: Slot, url: string): Promise<void> {
    const { turn } = slot;
    const sound = await content.loadRemoteSound(url).catch(() => null);
    if (turn !== slot.turn) return;
    if (sound) this._start(slot, soundNamed(url));
    else this._giveUp(slot, url);
  }

  private _giveUp(slot: Slot, name: string | undefined): void {
    Logger.error('音效加载失败', name);
    slot.state = EffectState.STOPPED;
  }

  private _onAudioEnded(source: AudioSource): void {
    for (const slot of this._slots) if (slot.source === source) slot.state = EffectState.STOPPED;
  }
}
