import { type AudioSource, content, playSound, type SoundName } from '#engine';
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

/** One looping piece of music and the effects, under the saved switches. */
export class AudioManage {
  /** Kept while music is off, for when it is switched on. */
  private lastMusicUrl: SoundName | null = null;

  constructor(readonly audioSource: AudioSource) {
    audioSource.loop = true;
    audioSource.volume = MUSIC_VOLUME;
  }

  /** An effect that is not decoded when it is due is dropped. */
  preload(...names: SoundName[]): void {
    for (const name of names) content.loadSound(name).catch(console.error);
  }

  playMusic(name: SoundName | null): void {
    if (name === null || (name === this.lastMusicUrl && this.audioSource.playing)) return;
    this.lastMusicUrl = name;
    if (!App.gameData.isMusicOn) return;
    this.audioSource.clip = name;
    this.audioSource.play();
  }

  playSound(name: SoundName): void {
    if (App.gameData.isSoundOn) playSound(name);
  }

  switchMusic(): void {
    App.gameData.isMusicOn = !App.gameData.isMusicOn;
    if (App.gameData.isMusicOn) this.playMusic(this.lastMusicUrl);
    else this.audioSource.stop();
  }

  switchSound(): void {
    App.gameData.isSoundOn = !App.gameData.isSoundOn;
  }

  switchVibart(): void {
    App.gameData.isVibart = !App.gameData.isVibart;
    if (App.gameData.isVibart) console.log('震动');
  }
}
