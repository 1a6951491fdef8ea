import type { ShowOptions } from '../host/HostApi';

/** The application's events on the `EventManager`. */
export const AppEvent = {
  LAYER_CHANGED: 'APP_LAYER_CHANGED',
  LAYER_SHOW: 'APP_LAYER_SHOW',
  LAYER_HIDE: 'APP_LAYER_HIDE',
  POPUP_CHANGED: 'APP_POPUP_CHANGED',
  POPUP_SHOW: 'APP_POPUP_SHOW',
  POPUP_HIDE: 'APP_POPUP_HIDE',
  SCENE_CHANGED: 'APP_SCENE_CHANGED',
  SCENE_SHOW: 'APP_SCENE_SHOW',
  SCENE_HIDE: 'APP_SCENE_HIDE',
  /** The first scene after the loading screen has started. */
  ENTER_GAME: 'APP_ENTER_GAME',
  AUDIO_CLICK: 'APP_AUDIO_CLICK',
  FRAGMENT_CHANGED: 'APP_FRAGMENT_CHANGED',
  STYLE: 'APP_STYLE',
  DAY_UPDATE: 'APP_DAY_UPDATE',
  /** The `time` argument is -1 if the player had already followed. */
  FOLLOW_GAME: 'APP_FOLLOW_GAME',
  ADD_SHORTCUT: 'APP_ADD_SHORTCUT',
  /** Emitted on the `TimeDown` node, not on the bus. */
  TIME_DOWN_END: 'APP_TIME_DOWN_END',
  GAME_SHOW: 'APP_GAME_SHOW',
  GAME_HIDE: 'APP_GAME_HIDE',
  /** The player has logged in on another device, or the login has run out. */
  LOGIN_EXPIRED: 'APP_LOGIN_EXPIRED',
} as const;

declare module './EventManager' {
  interface BusEvents {
    [AppEvent.LAYER_CHANGED]: [];
    [AppEvent.LAYER_SHOW]: [layerKey: string];
    [AppEvent.LAYER_HIDE]: [layerKey: string];
    [AppEvent.POPUP_CHANGED]: [];
    [AppEvent.POPUP_SHOW]: [popupKey: string];
    [AppEvent.POPUP_HIDE]: [popupKey: string];
    [AppEvent.SCENE_CHANGED]: [];
    [AppEvent.SCENE_SHOW]: [sceneKey: string];
    [AppEvent.SCENE_HIDE]: [sceneKey: string];
    [AppEvent.ENTER_GAME]: [];
    [AppEvent.AUDIO_CLICK]: [nodeName: string];
    [AppEvent.FRAGMENT_CHANGED]: [];
    [AppEvent.STYLE]: [];
    [AppEvent.DAY_UPDATE]: [];
    [AppEvent.FOLLOW_GAME]: [time: number];
    [AppEvent.ADD_SHORTCUT]: [time: number, isFirstShortcut?: boolean];
    [AppEvent.GAME_SHOW]: [options: ShowOptions];
    [AppEvent.GAME_HIDE]: [];
    [AppEvent.LOGIN_EXPIRED]: [];
  }
}
