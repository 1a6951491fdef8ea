import { assign, type Label, type Node, type Skeleton, stopTweens, type TouchEvent, tween, view } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { MAX_LIFE } from '../Core/GameData';
import { refillLives } from '../Core/lives';
import { openPopup, waitFor } from '../Core/openPopup';
import { showTip } from '../Core/showTip';
import { ui } from '../Core/ui';
import { canAffordNew } from '../Game/themePrices';
import { AdManage } from '../SDK/AdManage';
import { showChatBanner } from '../SDK/screenAds';
import { levelEvent } from '../SDK/varn/levelEvent';
import { DateTool } from '../Tool/DateTool';
import type { ScreenName } from '../zAuto/catalogue';
import { auto_UIMenu } from '../zAuto/UI/screens';
import type { Plight } from './Plight';
import type { UIGame } from './UIGame';

/** The screen that each button opens. The menu's prefab has no button for the languages. */
const SCREEN_BY_BUTTON: Partial<Record<ButtonName, ScreenName>> = {
  btn_set: 'UISet',
  btn_Sidebar: 'UISideBar',
  btn_sign: 'UISign',
  btn_dailiy: 'UIDailyChallenge',
  btn_language: 'UISelectLanguage',
  btn_theme: 'UITheme',
};

/** Seconds until the menu has faded in. */
const AFTER_FADE = 0.25;

/** The home screen. Lives refill only while it is shown, and it first catches up on missed time. */
export class UIMenu extends ui('UIMenu', auto_UIMenu) {
  logo!: Skeleton;
  plight!: Plight;
  lifeCount!: Label;
  lifeClock!: Label;
  lifeClockSign!: Node;
  /** The side-bar button. */
  btn_sb!: Node;
  btn_rank!: Node;
  /** The sign-in's badge: today's reward waits. */
  tip!: Node;
  /** The shop's badge: the player can afford something new. */
  redDot!: Node;
  /** True from a level's start until the menu is shown again: a second press would spend a second life. */
  private isLoading = false;
  /** Takes the platform's request for the player's name off the screen. */
  private stopAsking = () => {};

  override onEnable(): void {
    const { GameManage, LanguageManage } = App;
    GameManage.playLevel = GameManage.getPlayLevel();
    this.isLoading = false;
    stopTweens(this.node);
    this.node.opacity = 0;
    tween(this.node).to(0.2, { opacity: 255 }).start();
    this.btn_sb.active = false;
    const { WX, TT } = AdManage.ADProxy;
    TT?.checkScene(() => (this.btn_sb.active = !App.gameData.hasClaimSideBar));
    this.btn_rank.active = Boolean(WX ?? TT);
    this.ui.lab_level.text = `${LanguageManage.getValue('第')} ${App.gameData.curLevel} ${LanguageManage.getValue('关')}`;
    this.logo.set('biaoti');
    this.logo.queue('idle', true);
    this.initPlayer();
    this.refresh();
    showChatBanner('主页显示Banner_');
  }

  override start(): void {
    App.AudioManage.playMusic(Mp3Enum.bgm1);
    console.log(`height: ${view.height}`);
    this.schedule(this.refresh, 0.5);
    this.scheduleOnce(() => this.schedule(this.makeStones), AFTER_FADE);
    App.UIManage.prefetch('UIGame');
  }

  initPlayer(): void {
    const { configData, playLevel } = App.GameManage;
    this.plight.show(configData.level[playLevel]);
  }

  /** Twice a second, so that the badges also follow the popups above the menu, and midnight. */
  private refresh(): void {
    this.refreshLife();
    this.tip.active = App.GameManage.hasSignReward;
    const { arrHasTileIndex, arrHasBgIndex } = App.gameData;
    this.redDot.active = canAffordNew(arrHasTileIndex) || canAffordNew(arrHasBgIndex);
  }

  refreshLife(): void {
    const record = App.gameData;
    refillLives(record, DateTool.unixNow());
    // The label is empty before the first call.
    if (record.life > Number(this.lifeCount.text || MAX_LIFE)) {
      tween(this.lifeCount.node).to(0.12, { scale: 1.6 }).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
    }
    this.lifeCount.text = record.life;
    this.lifeClockSign.active = record.life < MAX_LIFE;
    this.lifeClock.text = App.GameManage.getLeftTimeStr(record.life_time ?? 0);
  }

  /**
   * Ends the platform's request at the tap, not after the button's animation: an answer in between would open the rank
   * beneath the level.
   */
  override clickEvent(event: TouchEvent): void {
    if (App.getCanControl()) this.stopAsking();
    super.clickEvent(event);
  }

  override onClick(name: ButtonName): void {
    if (this.isLoading) return;
    const screen = SCREEN_BY_BUTTON[name];
    if (screen) void openPopup(screen);
    else if (name === 'btn_start') this.startLevel();
    else if (name === 'life' && App.gameData.life < MAX_LIFE) void openPopup('UILife');
    else if (name === 'life') showTip('体力已满');
    else if (name === 'btn_Share') this.share();
    else if (name === 'btn_rank') this.openRank();
    else if (/^btn_(heart|addHeart)$/.test(name) && App.gameData.heart === 0) void openPopup('UIAddHeart');
  }

  /** Fills the stone pool, a few stones a frame. A level that is being started comes first, and makes its own. */
  private makeStones(): void {
    if (this.isLoading || !App.GameManage.fillBallPool()) return;
    this.unschedule(this.makeStones);
    console.log('加载完成:ballPool--');
  }

  private openRank(): void {
    const { WX, TT } = AdManage.ADProxy;
    if (!WX) TT?.getImRankList();
    else if (App.gameData.userInfo) void openPopup('UIRank');
    else this.stopAsking = WX.getUserInfo(() => void openPopup('UIRank'));
    levelEvent('排名按钮点击_');
  }

  private share(): void {
    AdManage.share();
    levelEvent('主页分享_');
  }

  private startLevel(): void {
    const { GameManage, UIManage } = App;
    const { life, life_time, levelRetry } = App.gameData;
    if (!GameManage.spendLife()) return void openPopup('UILife');
    GameManage.playLevel = GameManage.getPlayLevel();
    App.gameData.levelRetry++;
    console.log(`实际关卡：${GameManage.playLevel}`);
    this.isLoading = true;
    waitFor(GameManage.loadLevel()).then(
      () => UIManage.showUI('UIGame', (screen) => this.handOver(screen)),
      () => {
        this.isLoading = false;
        // A life that came meanwhile comes again, by its old time.
        assign(App.gameData, { life, life_time, levelRetry });
        showTip('关卡加载失败，请再试一次');
      },
    );
  }

  private handOver(screen: UIGame): void {
    // Fade out above the level: a cut would show an empty pit at once. Its first, long frame takes up some of the time.
    // Raised before `init`, which draws a frame at once if it removes a banner.
    this.node.siblingIndex = -1;
    screen.init();
    tween(this.node)
      .to(0.3, { opacity: 0 })
      .call(() => App.UIManage.hidUINode(this.node))
      .start();
  }
}
