import type { PlatformApi } from '../PlatformApi';
import { answer, refuse } from './answering';
import { page } from './page';

const nothing = () => {};
const none = () => null;

/** A web view has none of the platforms' features, so the buttons that offer them hide themselves. */
export const browserPlatform: PlatformApi = {
  // Always succeeds: the host app shares when a screen sends its bridge word, and reports no outcome.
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
