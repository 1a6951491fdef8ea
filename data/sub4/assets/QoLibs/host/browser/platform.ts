import type { PlatformApi } from '../PlatformApi';
import { answer, refuse } from './answering';
import { page } from './page';

const nothing = () => {};
const none = () => null;

/** A web view has none of the platforms' features, so the buttons that offer them hide themselves. */
export const browserPlatform: PlatformApi = {
  // The host app does the sharing when a screen raises its bridge word; there is no way to hear how it went.
  shareAppMessage: (card) => answer(card, undefined),
  showShareMenu: nothing,
  onShareAppMessage: nothing,

  getUpdateManager: none,
  showModal: (options) => answer(options, { confirm: page.confirm(`${options.title}\n${options.content}`) }),
  gotoStore: nothing,

  authorize: refuse,
  getUserInfo: refuse,
  createUserInfoButton: none,
  openSetting: refuse,
  requestSubscribeMessage: refuse,

  openCustomerServiceConversation: refuse,
  checkCommonUse: refuse,
  addCommonUse: refuse,
  showFavoriteGuide: refuse,
  openAwemeUserProfile: nothing,
  joinGroup: refuse,

  checkShortcut: refuse,
  addShortcut: refuse,
  checkScene: (options) => answer(options, { isExist: false }),
  navigateToScene: refuse,

  getGameRecorderManager: none,
  createWorker: none,
};
