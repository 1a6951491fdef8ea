import { type AudioSource, type Playing, playSound, type SoundName } from '#engine';
import { alreadyLogged, LoadManage } from '../zAuto/LoadManage';
import { App } from './App';

export const Mp3Enum = {
  click: 'click',
  lose: 'lose',
  ruchang: 'ruchang',
  select: 'select',
  win: 'win',
  wrong: 'wrong',
  xiaochu: 'xiaochu',
  stone: 'stone',
  bgm1: '音效/bgm1',
  helpMan: '音效/helpMan',
  helpWomen: '音效/helpWomen',
} as const satisfies Record<string, SoundName>;

const MUSIC_VOLUME = 0.7;

declare module './App' {
  interface App {
    AudioManage: AudioManage;
  }
}

/** Plays the looping music and the sound effects, obeying the saved music and sound switches. */
export class AudioManage {
  /** The music last asked for. Kept while music is off, so that switching it on resumes this track. */
  private lastMusicUrl: SoundName | null = null;
  private readonly loopMusicMap = new Map<SoundName, Playing>();
  /** The effects started with `unique` that are still playing. */
  private readonly playingMusicMap = new Set<SoundName>();

  constructor(readonly audioSource: AudioSource) {
    audioSource.loop = true;
    audioSource.volume = MUSIC_VOLUME;
  }

  /** Decodes effects in advance: an effect that is not decoded when it is played is dropped. */
  preload(...names: SoundName[]): void {
    for (const name of names) LoadManage.loadMp3(name).catch(alreadyLogged);
  }

  playMusic(name: SoundName | null): void {
    if (name === null || (name === this.lastMusicUrl && this.audioSource.playing)) return;
    this.lastMusicUrl = name;
    if (!App.gameData.isMusicOn) return;
    this.audioSource.clip = name;
    this.audioSource.play();
  }

  /** A looping effect runs until `stopLoopSound`; a unique one is not started while it is still playing. */
  playSound(name: SoundName | null, loop = false, unique = false): void {
    if (name === null || !App.gameData.isSoundOn || (unique && this.playingMusicMap.has(name))) return;
    if (!loop && !unique) return void playSound(name);
    // `loopMusicMap` holds one loop per name: an older loop that lost its entry could never be stopped.
    if (loop) this.stopLoopSound(name);
    if (unique) this.playingMusicMap.add(name);
    const effect = playSound(name, { loop, onEnded: () => unique && this.playingMusicMap.delete(name) });
    if (loop) this.loopMusicMap.set(name, effect);
  }

  stopLoopSound(name: SoundName): void {
    this.loopMusicMap.get(name)?.stop();
    if (this.loopMusicMap.delete(name)) this.playingMusicMap.delete(name);
  }

  switchMusic(): void {
    App.gameData.isMusicOn = !App.gameData.isMusicOn;
    if (App.gameData.isMusicOn) this.playMusic(this.lastMusicUrl);
    else this.stop();
  }

  /** Not used by any screen yet: for one switch for all sound. So far it switches the music alone. */
  switchAll(): void {
    this.switchMusic();
  }

  switchSound(): void {
    App.gameData.isSoundOn = !App.gameData.isSoundOn;
  }

  switchVibart(): void {
    App.gameData.isVibart = !App.gameData.isVibart;
    this.tapMIDIUM();
  }

  /** Only logs. The device is vibrated by `AdManage.vibrateShort`. */
  tapMIDIUM(_strength = 20): void {
    if (App.gameData.isVibart) console.log('震动');
  }

  /** `pause`, `resume` and `stop` act on the music only. */
  pause(): void {
    this.audioSource.pause();
  }

  resume(): void {
    if (App.gameData.isMusicOn && !this.audioSource.playing) this.audioSource.play();
  }

  stop(): void {
    this.audioSource.stop();
  }
}
