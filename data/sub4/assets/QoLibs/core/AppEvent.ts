/** The application's events on the `EventManager`, with their arguments where they have any. */
export const AppEvent = {
  LAYER_CHANGED: 'APP_LAYER_CHANGED',
  /** (layer key) */
  LAYER_SHOW: 'APP_LAYER_SHOW',
  /** (layer key) */
  LAYER_HIDE: 'APP_LAYER_HIDE',
  POPUP_CHANGED: 'APP_POPUP_CHANGED',
  /** (popup key) */
  POPUP_SHOW: 'APP_POPUP_SHOW',
  /** (popup key) */
  POPUP_HIDE: 'APP_POPUP_HIDE',
  SCENE_CHANGED: 'APP_SCENE_CHANGED',
  /** (scene key) */
  SCENE_SHOW: 'APP_SCENE_SHOW',
  /** (scene key) */
  SCENE_HIDE: 'APP_SCENE_HIDE',
  /** The first scene after the loading screen runs. */
  ENTER_GAME: 'APP_ENTER_GAME',
  /** (node name) */
  AUDIO_CLICK: 'APP_AUDIO_CLICK',
  FRAGMENT_CHANGED: 'APP_FRAGMENT_CHANGED',
  STYLE: 'APP_STYLE',
  DAY_UPDATE: 'APP_DAY_UPDATE',
  /** (time, or -1 when the player followed before) */
  FOLLOW_GAME: 'APP_FOLLOW_GAME',
  /** (time, whether it is the first shortcut) */
  ADD_SHORTCUT: 'APP_ADD_SHORTCUT',
  /** Sent on the countdown label's own node. */
  TIME_DOWN_END: 'APP_TIME_DOWN_END',
  /** (the host's show options) */
  GAME_SHOW: 'APP_GAME_SHOW',
  GAME_HIDE: 'APP_GAME_HIDE',
} as const;
