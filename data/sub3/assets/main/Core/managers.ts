// The classes that `App.init` builds. Importing them from `App` would be a circle, since they import `App`.
export { AudioManage } from './AudioManage';
export { EventManage } from './EventManage';
export { GameManage } from './GameManage';
export { LanguageManage } from './LanguageManage';
export { LocalManage } from './LocalManage';
export { UIManage } from './UIManage';
