import type { AudioSource, Node } from '#engine';
import { App } from './App';
import { AudioManage } from './AudioManage';
import { EventManage } from './EventManage';
import { GameManage } from './GameManage';
import { LanguageManage } from './LanguageManage';
import { LocalManage } from './LocalManage';
import { publish } from './page';
import { UIManage } from './UIManage';

/** Builds the managers. Settles when the saved record is there, which may have to come from the cloud. */
export function initApp(uiParent: Node, music: AudioSource): Promise<void> {
  publish('app', App);
  App.reset();
  App.GameManage = new GameManage();
  App.UIManage = new UIManage(uiParent);
  App.AudioManage = new AudioManage(music);
  App.EventManage = new EventManage();
  App.LanguageManage = new LanguageManage();
  return new Promise((resolve) => {
    App.LocaloManage = new LocalManage((record) => {
      App.gameData = record;
      App.GameManage.loadTile();
      resolve();
    });
  });
}
