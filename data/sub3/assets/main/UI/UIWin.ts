import { clamp, Label, type Skeleton } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { openPopup, waitFor } from '../Core/openPopup';
import { ui } from '../Core/ui';
import { figureOf, preloadFigures } from '../Game/level/figures';
import { REVIVE_SECONDS } from '../Game/level/PlayerWall';
import { reportRankScore, showChatBanner, showChatInterstitial } from '../SDK/screenAds';
import { levelEvent } from '../SDK/varn/levelEvent';
import { minutesAndSeconds } from '../Tool/clockText';
import { auto_UIWin } from '../zAuto/UI/screens';

/** The win screen. `UIGame` has already counted and saved the win. */
export class UIWin extends ui('UIWin', auto_UIWin) {
  /** The title banner. */
  sp!: Skeleton;
  figure!: Skeleton;
  /** Drawn when this screen opens, so that the level's figures load behind it. */
  private nextLevel = 1;

  override onEnable(): void {
    super.onEnable();
    const { GameManage } = App;
    const { level, levelNumber, totalTime, leftTime, player } = GameManage.mapmgr!;
    levelEvent('通关_', levelNumber);
    const used = clamp(totalTime - leftTime, 0, totalTime) + (player?.isAfterFuHuo ? REVIVE_SECONDS : 0);
    this.ui.lab_useTime.text = `耗时: ${minutesAndSeconds(used).join('分')}秒`;
    this.sp.set('kong');
    App.AudioManage.playSound(Mp3Enum.win);
    const isChallenge = App.UIManage.find('UIGame')?.isChallenge;
    // A daily challenge does not raise the level, so there is no rank score to report.
    if (!isChallenge) reportRankScore(levelNumber);
    this.ui.btn_Next.getComponentInChildren(Label)!.text = isChallenge ? '返回日历' : '下一关';
    showChatInterstitial('通关插屏显示_', levelNumber);
    showChatBanner('通关页显示Banner_', levelNumber);
    this.figure.figure = figureOf(level.bottomPlayer);
    this.figure.timeScale = 0;
    this.figure.set('victory_jiesuan', true);
    this.nextLevel = GameManage.getPlayLevel();
    void preloadFigures(GameManage.configData.level[this.nextLevel]);
  }

  override onOAOver(): void {
    this.figure.timeScale = 0.8;
    App.UIManage.find('UIGame')?.clear();
  }

  override onClick(name: ButtonName): void {
    if (name !== 'btn_Next') return;
    const { GameManage } = App;
    const playScreen = App.UIManage.find('UIGame');
    if (playScreen?.isChallenge) return playScreen.leave('UIDailyChallenge');
    if (!GameManage.spendLife()) return void this.offerLives();
    GameManage.playLevel = this.nextLevel;
    console.log(`实际关卡：${GameManage.playLevel}`);
    const start = () => this.doClose(() => playScreen?.replay());
    // On a slow network the next level's figures are still on their way. If they hang, it begins without them.
    waitFor(GameManage.loadLevel()).then(start, start);
  }

  /** An offer that can't be loaded leads home, like one that is refused: this screen has no other way out. */
  private async offerLives(): Promise<void> {
    if (!(await openPopup('UILife'))) App.UIManage.find('UIGame')?.leave();
  }
}
