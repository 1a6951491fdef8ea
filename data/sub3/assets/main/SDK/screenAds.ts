// The ads and rank reports of the menu and the result screens on mini-game platforms. In the box they do nothing.
import { App } from '../Core/App';
import { AdManage } from './AdManage';
import { levelEvent } from './varn/levelEvent';
import { VarnManage } from './varn/VarnManage';

export function showChatBanner(event: `${string}_`, level = App.gameData.curLevel): void {
  const { WX } = AdManage.ADProxy;
  if (!WX) return;
  levelEvent(event, level);
  WX.showBanner();
}

export function showChatInterstitial(shownEvent: `${string}_`, level = App.gameData.curLevel): void {
  if (AdManage.ADProxy.WX && VarnManage.data?.insertID) AdManage.showFullAd(null, () => levelEvent(shownEvent, level));
}

export function reportRankScore(level: number): void {
  const { WX, TT } = AdManage.ADProxy;
  if (!WX) return TT?.setRankScore(String(level));
  if (App.gameData.userInfo) WX.changeWeekRankData(level);
  WX.setUserCloudStorage(level);
}
