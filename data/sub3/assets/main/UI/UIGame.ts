import { assign, type Button, content, type Label, type Node, type Sprite, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { openPopup } from '../Core/openPopup';
import { publish, withdraw } from '../Core/page';
import { showTip } from '../Core/showTip';
import { ui } from '../Core/ui';
import { BoardEvent } from '../Game/BoardEvent';
import { CAST } from '../Game/level/figures';
import type { PlayerWall } from '../Game/level/PlayerWall';
import { CONFETTI } from '../Game/LinkLayer';
import type { MapMgr } from '../Game/MapMgr';
import { PropEnum } from '../Game/props';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import { clockText } from '../Tool/clockText';
import type { Level } from '../zAuto/MyJson1';
import { auto_UIGame } from '../zAuto/UI/screens';
import { showGlow } from './play/edgeGlow';
import type { LevelStrip } from './play/LevelStrip';
import { type PropButton } from './play/PropButton';
import { stoneScore } from './play/stoneScore';

const TICK = 0.1;
const LAST_SECOND = 1;
const FREEZE_SECONDS = 15;
/** Whoever taps the shuffle again sooner has not seen its tiles move yet, and would pay for a second one. */
const SHUFFLE_REST = 1;
/** The chat platform's experiment group that gets free props, and the level at which it gets them. */
const GIFT = { experiment: 'Json/jsonData4', level: 102 };
/** Seconds into a level at which the result screens are prefetched: by then the deal animation is over. */
const PREFETCH_AFTER = 5;

/** The play screen: it starts levels, serves the props and decides how a level ends. */
export class UIGame extends ui('UIGame', auto_UIGame) {
  mapMgr!: MapMgr;
  info!: Node;
  clock!: Label;
  stoneBar!: Sprite;
  stoneCount!: Label;
  topImgs!: LevelStrip;
  /** In the order of `PropEnum`. */
  props: PropButton[] = [];
  /** The glows that warn of the spikes, and that show while the clock is frozen. */
  red!: Node;
  frost!: Node;

  /** A daily challenge shows its date instead of a level number, and its win raises no level. */
  isChallenge = false;
  dateStr = '';
  /** When true, the next `init` keeps `isChallenge`. */
  isRePlay = false;
  /** True once the revive has been offered in this level. */
  hasHelp = false;
  /** Seconds played, and videos requested, in this level. */
  gameTime = 0;
  lookAd = 0;
  private timer = 0;
  private hasJustShuffled = false;

  /** Not used by any screen yet: for screens that need no more of the board than its level. */
  get levelData(): Level {
    return this.mapMgr.level;
  }

  /** True once a tile has been touched since the start or the last pause. Bombs count down only while it is true. */
  get isGameStart(): boolean {
    return this.mapMgr.isGameStart;
  }
  set isGameStart(started: boolean) {
    this.mapMgr.isGameStart = started;
  }

  override onLoad(): void {
    publish('UIGame', this);
    this.mapMgr.node.on(BoardEvent.RESTART, this.init, this);
    this.mapMgr.node.on(BoardEvent.CHANGED, this.refreshMoveTip, this);
    this.mapMgr.node.on(BoardEvent.WRONG, this.onWrong, this);
    this.mapMgr.node.on(BoardEvent.WON, this.onWon, this);
    this.mapMgr.node.on(BoardEvent.DEAD, this.onDead, this);
    this.scheduleOnce(this.prefetchEndings, PREFETCH_AFTER);
  }

  override onDestroy(): void {
    withdraw('UIGame', this);
  }

  /** Starts `GameManage.playLevel`. */
  init(): void {
    const { GameManage, gameData } = App;
    App.LocaloManage.savaData();
    // On a bad network the music may not have come when the menu asked for it.
    App.AudioManage.resume();
    (AdManage.ADProxy.WX ?? AdManage.ADProxy.TT)?.HideBanner();
    this.timer = this.gameTime = this.lookAd = 0;
    this.isChallenge &&= this.isRePlay;
    this.hasHelp = this.isRePlay = false;
    this.info.active = !gameData.isFirstPlay;
    this.ui.btn_skip.node.active = this.ui.btn_shareFriend.node.active = false;

    const level = structuredClone(GameManage.configData.level[GameManage.playLevel]);
    void GameManage.loadTile(level.tileId);
    this.mapMgr.init(level);

    this.refreshLabSpf();
    this.getFree();
    this.refreshLbLevel();
    this.refreshMoveTip();
    this.refreshProp();
    this.initTopImgs();
    levelEvent('关卡进入_');
  }

  /** Restarts the board with `GameManage.playLevel`, which may be the same level or the next. */
  replay(): void {
    this.isRePlay = true;
    this.mapMgr.restart();
  }

  /** Sets the stage and its signs behind a result screen, which fades out before the next level begins. */
  clear(): void {
    this.mapMgr.clear();
    this.refreshLbLevel();
    this.initTopImgs();
  }

  /** Goes to the menu or calendar. This screen and the result screens are destroyed once that one has faded in. */
  leave(to: 'UIMenu' | 'UIDailyChallenge' = 'UIMenu'): void {
    App.buttonAnction = 0.3;
    App.UIManage.showUI(to, (next) =>
      next.scheduleOnce(
        () => (['UIWin', 'UILose', 'UIGame'] as const).forEach((screen) => App.UIManage.hidUI(screen)),
        0.2,
      ),
    );
  }

  override update(dt: number): void {
    if (!App.GameManage.isAd) this.gameTime += dt;
    this.timer += dt;
    if (this.timer <= TICK) return;
    this.timer = 0;
    this.refreshLabSpf();
  }

  override onClick(name: ButtonName): void {
    if (this.isEnding) return;
    if (name === 'btn_pause') {
      void this.pause();
    } else if (name === 'btn_hint') {
      this.useHint(this.props[PropEnum.hint]);
    } else if (name === 'btn_refresh') {
      this.useShuffle(this.props[PropEnum.refresh]);
    } else if (name === 'btn_addAiXin') {
      this.useFreeze(this.props[PropEnum.addAiXin]);
    } else if (name === 'btn_Before') {
      this.useUndo(this.props[PropEnum.cheHui]);
    } else if (name === 'btn_skip') {
      this.mapMgr.onPassLevel();
    }
  }

  /** Hook: a link was refused or a bomb exploded. Neither has a penalty. */
  onWrong(): void {}

  initTopImgs(): void {
    this.topImgs.show(App.gameData.curLevel);
  }

  refreshProp(): void {
    for (const prop of Object.values(PropEnum)) this.refreshPropOne(prop);
  }

  /** Updates a prop's badge. With `animate`, for a prop just won, its icon flies to the button first. */
  refreshPropOne(prop: PropEnum, animate = false): void {
    if (animate) this.props[prop].flyIn();
    else this.props[prop].refresh();
  }

  getFree(): void {
    const record = App.gameData;
    if (record.curLevel !== GIFT.level || AdManage.ADProxy.WX?.getTest() !== GIFT.experiment) return;
    console.log('发放免费道具');
    for (const counter of ['addAiXinCount', 'hintCount', 'refreshCount'] as const) record[counter] ||= 1;
  }

  /** After the revive: draws the eye to the added time, and to the shuffle if no pair is left. */
  showAddedTime(): void {
    App.AudioManage.playSound(Mp3Enum.xiaochu);
    this.refreshLabSpf();
    tween(this.clock.node).to(0.15, { scale: 1.3 }).to(0.35, { scale: 1 }, { easing: 'backOut' }).start();
    if (this.mapMgr.isDead) this.onDead();
  }

  /** Not used by any screen yet: for platforms on which friends can help. The button has no action. */
  showShareBtn(): void {
    const { node } = this.ui.btn_shareFriend;
    if (node.active) return;
    assign(node, { active: true, x: 200 });
    tween(node).to(0.5, { x: 0 }, { easing: 'sineOut' }).start();
  }

  refreshLbLevel(): void {
    this.ui.lab_level.text = this.isChallenge
      ? this.dateStr
      : `${App.LanguageManage.getValue('Level')}: ${App.gameData.curLevel}`;
  }

  refreshMoveTip(): void {
    const direction = this.mapMgr.getNextDir();
    this.ui.nod_move.children.forEach((arrow, index) => (arrow.active = index + 1 === direction));
    this.refreshBtnBefore();
  }

  refreshBtnBefore(): void {
    this.setUsable(this.ui.btn_Before, this.mapMgr.arrBeforePlanOne.length > 0);
  }

  /** Runs every tick: updates the counter and the clock, and tests for the win and the time-out. */
  refreshLabSpf(): void {
    const run = this.mapMgr;
    const { player } = run;
    if (!player) return;
    const { target, ratio, isWon } = stoneScore(run.downBall, run.ballCount || run.ballsDue, run.isPlank);
    this.stoneBar.fill = Math.min(1, ratio);
    this.stoneCount.text = `石头掉落数量：${run.downBall}/${target}`;
    this.clock.text = clockText(run.leftTime);
    if (isWon && run.ballCount > 0 && run.isUndecided && !run.hasDie) run.win();
    else this.checkDie(player);
    this.refreshRedSound(player);
  }

  /** True while a result or the revive offer is about to open. Buttons are ignored then, so that no prop is wasted. */
  private get isEnding(): boolean {
    const run = this.mapMgr;
    return run.isWin || run.hasDie || (this.hasHelp && !run.hasPlayAD);
  }

  private prefetchEndings(): void {
    App.UIManage.prefetch('UISet', 'UIRelive', 'UIWin', 'UILose');
    content.loadFigure(CONFETTI.figure).catch(console.error);
    App.AudioManage.preload(Mp3Enum.win, Mp3Enum.lose, Mp3Enum.helpMan, Mp3Enum.helpWomen);
  }

  /** Saves the win at once, so that it counts even if the player leaves before the result screen. */
  private onWon(): void {
    if (this.isChallenge) App.UIManage.find('UIDailyChallenge')?.onChallengeWon();
    else App.gameData.curLevel++;
    App.LocaloManage.savaData();
    this.mapMgr.links.celebrate();
    this.mapMgr.player?.celebrate(() => void this.showResult('UIWin'));
  }

  private async pause(): Promise<void> {
    this.isGameStart = false;
    this.mapMgr.freeze(true);
    if (!(await openPopup('UISet'))) this.mapMgr.freeze(false);
  }

  private onDead(): void {
    if (this.isEnding) return;
    showTip('没有可连线的了，可以使用刷新按钮');
    this.props[PropEnum.refresh].beckonWhile(() => this.mapMgr.isDead && !this.isEnding);
  }

  private checkDie(player: PlayerWall): void {
    const run = this.mapMgr;
    if (run.leftTime > LAST_SECOND || run.isPause || run.isWin || run.hasDie) return;
    if (!this.hasHelp) {
      this.hasHelp = true;
      // Pause now, so that the last second cannot run out while the offer loads.
      run.freeze(true);
      App.AudioManage.playSound(Mp3Enum[CAST[run.level.bottomPlayer].cry]);
      void this.offerRevive();
    } else if (run.isGameOver || run.hasPlayAD) {
      run.hasDie = true;
      App.AudioManage.playSound(Mp3Enum.wrong);
      player.die(() => void this.showResult('UILose'));
    }
  }

  /** An offer that can't be loaded counts as refused. */
  private async offerRevive(): Promise<void> {
    if (await openPopup('UIRelive')) return;
    this.mapMgr.isGameOver = true;
    this.mapMgr.freeze(false);
  }

  /** Without a result screen the player goes on from where the level was started. */
  private async showResult(screen: 'UIWin' | 'UILose'): Promise<void> {
    if (!(await openPopup(screen))) this.leave(this.isChallenge ? 'UIDailyChallenge' : 'UIMenu');
  }

  private refreshRedSound(player: PlayerWall): void {
    const isFrozen = this.mapMgr.frozenTime > 0;
    showGlow(this.frost, isFrozen);
    showGlow(this.red, player.node.active && player.isInDanger && !this.mapMgr.isWin && !isFrozen);
  }

  private setUsable(button: Button, usable: boolean): void {
    button.interactable = usable;
    this.setGray(button.node, !usable);
  }

  private useHint(prop: PropButton): void {
    const { mapMgr } = this;
    if (mapMgr.tipPathPoints.length > 0) return;
    // On a dead board a hint can only point to the shuffle: don't ask for a video first.
    if (prop.count === 0 && mapMgr.checkHasCanEliminate()) this.offerVideo(prop);
    else if (mapMgr.tipCanEliminate()) prop.spend();
  }

  private useShuffle(prop: PropButton): void {
    if (this.mapMgr.arrHasTile.length === 0 || this.hasJustShuffled) return;
    if (prop.count === 0) return this.offerVideo(prop);
    this.hasJustShuffled = true;
    this.scheduleOnce(() => (this.hasJustShuffled = false), SHUFFLE_REST);
    this.mapMgr.arrBeforePlanOne = [];
    this.refreshBtnBefore();
    prop.spend();
    this.mapMgr.refreshAllTile();
    levelEvent('使用道具洗牌_');
  }

  /** The third prop stops the clock for a while, and with it all that drives the figure to its end. */
  private useFreeze(prop: PropButton): void {
    if (this.mapMgr.frozenTime > 0) return;
    if (prop.count === 0) return this.offerVideo(prop);
    prop.spend();
    this.mapMgr.frozenTime = FREEZE_SECONDS;
    showTip(`时间冻结${FREEZE_SECONDS}秒`);
  }

  private useUndo(prop: PropButton): void {
    // A shuffle may have come between the touch and now.
    if (this.mapMgr.arrBeforePlanOne.length === 0) return;
    if (prop.count === 0) return this.offerVideo(prop);
    prop.spend();
    this.mapMgr.createBeforeTile();
  }

  private offerVideo(prop: PropButton): void {
    const resume = () => this.mapMgr.freeze(false, 'video');
    const onReward = () => {
      prop.grant();
      resume();
    };
    AdManage.showRewardAd('', onReward, resume, () => {
      this.mapMgr.freeze(true, 'video');
      levelEvent('获取道具洗牌激励_');
    });
  }
}
