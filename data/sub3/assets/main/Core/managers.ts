// The classes that `App.init` builds. `App` cannot import them itself: they lead to screens, whose bases import `App`.
export { AudioManage } from './AudioManage';
export { EventManage } from './EventManage';
export { GameManage } from './GameManage';
export { LanguageManage } from './LanguageManage';
export { LocalManage } from './LocalManage';
export { UIManage } from './UIManage';
