import { type Label, type Node, type Skeleton, stopTweens, tween, view } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { MAX_LIFE } from '../Core/GameData';
import { refillLives, returnLife } from '../Core/lives';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { showChatBanner } from '../SDK/screenAds';
import { levelEvent } from '../SDK/varn/levelEvent';
import { DateTool } from '../Tool/DateTool';
import { auto_UIMenu } from '../zAuto/UI/screens';
import type { Plight } from './Plight';
import type { UIGame } from './UIGame';
import { showTip } from './UIMesg';

/** The home screen. Lives come back only while it is on show, also those that fell due while it was away. */
export class UIMenu extends ui('UIMenu', auto_UIMenu) {
  logo!: Skeleton;
  plight!: Plight;
  lifeCount!: Label;
  lifeClock!: Label;
  lifeClockSign!: Node;
  /** A start is under way: a second press would spend a second life. */
  private isLoading = false;

  override onEnable(): void {
    const { GameManage, LanguageManage } = App;
    GameManage.playLevel = GameManage.getPlayLevel();
    this.isLoading = false;
    stopTweens(this.node);
    this.node.opacity = 0;
    tween(this.node).to(0.2, { opacity: 255 }).start();
    this.ui.lab_level.text = `${LanguageManage.getValue('第')} ${App.gameData.curLevel} ${LanguageManage.getValue('关')}`;
    this.logo.set('biaoti');
    this.logo.queue('idle', true);
    this.initPlayer();
    this.refreshLife();
    showChatBanner('主页显示Banner_');
  }

  override start(): void {
    App.gameData.firstSignTime ||= DateTool.midnight();
    App.AudioManage.playMusic(Mp3Enum.bgm1);
    console.log(`height: ${view.height}`);
    this.schedule(this.refreshLife, 0.5);
    App.UIManage.prefetch('UIGame');
  }

  initPlayer(): void {
    const { configData, playLevel } = App.GameManage;
    this.plight.show(configData.level[playLevel]);
  }

  refreshLife(): void {
    const record = App.gameData;
    refillLives(record, DateTool.unixNow());
    this.lifeCount.text = record.life;
    this.lifeClockSign.active = record.life < MAX_LIFE;
    this.lifeClock.text = App.GameManage.getLeftTimeStr(record.life_time ?? 0);
  }

  override onClick(name: string): void {
    if (this.isLoading) return;
    if (name === 'btn_start') this.startLevel();
    else if (name === 'btn_set') App.UIManage.showUI('UISet');
    else if (name === 'life' && App.gameData.life < MAX_LIFE) App.UIManage.showUI('UILife');
    else if (name === 'life') showTip('体力已满');
    else if (name === 'btn_Share') this.share();
  }

  private share(): void {
    AdManage.share();
    levelEvent('主页分享_');
  }

  private startLevel(): void {
    const { GameManage, UIManage } = App;
    if (!GameManage.spendLife()) return UIManage.showUI('UILife');
    this.isLoading = true;
    GameManage.playLevel = GameManage.getPlayLevel();
    App.gameData.levelRetry++;
    console.log(`实际关卡：${GameManage.playLevel}`);
    this.schedule(this.showLoading, 2);
    UIManage.loadFiles('UIGame')
      .finally(() => this.unschedule(this.showLoading))
      .then(
        () => UIManage.showUI('UIGame', (screen) => this.handOver(screen)),
        () => this.takeStartBack(),
      );
  }

  /** On a slow network the menu would seem dead meanwhile. */
  private showLoading(): void {
    showTip('关卡加载中…');
  }

  private handOver(screen: UIGame): void {
    screen.init();
    App.UIManage.hidUINode(this.node);
  }

  private takeStartBack(): void {
    this.isLoading = false;
    returnLife(App.gameData);
    App.gameData.levelRetry--;
    showTip('关卡加载失败，请再试一次');
  }
}
