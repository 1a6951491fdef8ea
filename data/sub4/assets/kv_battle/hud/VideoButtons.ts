import type { Label, Node } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { DailyTaskType, GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { countdownText } from './countdownText';
import { reportTask } from './reportTask';

const foodOfVideo = () => userData.foodSpeedLv * GameConfig.basic.food_coefficient + GameConfig.foodAd.baseFood;

/** The two rewarded-video buttons: extra food once per battle, and double speed in levels of earlier eras. */
export class VideoButtons extends ComponentBase {
  foodAdNode!: Node;
  foodAdLabel!: Label;
  /** The badge with the food videos left today. */
  foodTodayNode!: Node;
  foodTodayLabel!: Label;
  speedAdNode!: Node;
  /** Replaces the speed button while the battle runs faster. */
  speedShowNode!: Node;
  speedTimeLabel!: Label;
  /** False while either video is running. */
  private _canClick = true;
  private _lastSpeed = -1;
  private secondsShown = -1;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this.offerFood);
  }

  override update(): void {
    if (!gameMgr.gameInit || gameMgr.isEnd || gameMgr.pause) return;
    if (gameMgr.gameSpeed !== this._lastSpeed) this.showSpeed(gameMgr.gameSpeed);
    const seconds = Math.ceil(gameMgr.gameSpeedTime);
    if (seconds > 0 && seconds !== this.secondsShown) this.speedTimeLabel.text = countdownText(seconds);
    this.secondsShown = seconds;
  }

  async onBtnFoodAd(): Promise<void> {
    const video =
      userData.foodAdSum > 0
        ? { name: '获取能量', pos: AdPos.FOOD_AD }
        : { name: '获取额外能量', pos: AdPos.FOOD_EXTRA_AD };
    if (!(await this.watch(video))) return;
    // The video has been watched, so the food is granted even if the server refuses to count it.
    ServerManager.instance.foodAd(userData.selectLevel).then(
      (reply) => userData.takeOver(reply),
      (refusal: unknown) => Logger.warn(refusal),
    );
    this.foodAdNode.active = false;
    gameMgr.foodNum += Math.round(foodOfVideo());
    reportTask(DailyTaskType.FOOD, foodOfVideo());
  }

  async onBtnSpeedAd(): Promise<void> {
    if (!(await this.watch({ name: '游戏加速', pos: AdPos.GAME_SPEED }))) return;
    this.speedAdNode.active = false;
    gameMgr.gameSpeedTime = GameConfig.getEvolveInfo(userData.era, userData.timeline)?.speedTime ?? 0;
  }

  /** Resolves to true if the video was watched and this battle still exists. */
  private async watch(video: { name: string; pos: AdPos }): Promise<boolean> {
    if (!this._canClick || gameMgr.isEnd) return false;
    this._canClick = false;
    try {
      await AdManager.instance.showRewardedVideoAd(video);
      return this.isValid;
    } catch (error) {
      ToastMgr.instance.showToast(error);
      return false;
    } finally {
      this._canClick = true;
    }
  }

  private offerFood(): void {
    const leftToday = GameConfig.basic.food_abtrest === 0 ? 0 : userData.foodAdSum;
    this.foodAdNode.active = gameMgr.rules.offersHelp && (userData.extraFoodAd || leftToday > 0);
    this.foodAdLabel.text = `+${Math.round(foodOfVideo())}`;
    this.foodTodayNode.active = leftToday > 0;
    this.foodTodayLabel.text = leftToday;
  }

  private showSpeed(speed: number): void {
    this._lastSpeed = speed;
    this.speedShowNode.active = speed !== 1;
    this.speedAdNode.active = speed === 1 && GameConfig.basic.openSpeed !== 0 && gameMgr.runsFastPlay;
  }
}
