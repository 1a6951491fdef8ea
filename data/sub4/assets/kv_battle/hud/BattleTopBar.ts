import { instantiate, type Label, type Node, type Point } from '#engine';
import { DailyTaskType } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { AnimUtil } from '../../QoLibs/ui/AnimUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { pauseForPopup } from './pauseForPopup';
import { reportTask } from './reportTask';

const FLYING_DIAMONDS = 6;

/**
 * The battle's top bar: the player's coins and diamonds, the level's name, the coins earned, and the pause and settings
 * buttons. Its node fills the screen.
 */
export class BattleTopBar extends ComponentBase {
  userCoinLabel!: Label;
  userDiamondLabel!: Label;
  titleLabel!: Label;
  titleExLabel!: Label;
  gameCoinLabel!: Label;
  /** A hidden diamond that is cloned for the flying ones. */
  dmNode!: Node;
  pauseNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.pauseNode.active = false;
    this.hear(GameEvent.GAME_INIT, this._initStatus);
    this.hear(GameEvent.GAME_START, () => (this.pauseNode.active = true));
    this.hear(GameEvent.DROP_COIN, this._showCoinFly);
    this.hear(GameEvent.GAME_DIAMOND, this._showDiamondFly);
  }

  onBtnPause(): void {
    void pauseForPopup({ bundleName: 'kv_main', path: 'popup/PausePopup' });
  }

  onBtnSetup(): void {
    void pauseForPopup({ bundleName: 'kv_main', path: 'popup/SetupPopup' });
  }

  protected _initStatus(): void {
    this.userCoinLabel.text = NumUtil.num2Str(userData.coin);
    this.userDiamondLabel.text = NumUtil.num2Str(userData.diamond);
    const { title } = gameMgr.rules;
    this.titleLabel.text = title?.name ?? '';
    this.titleExLabel.text = title ? `关卡 ${title.level}` : '';
    this.gameCoinLabel.text = '0';
  }

  /** Despite its name this only counts the coins: `DropsLayer` lets them fly. */
  private _showCoinFly(_position: Point, amount: number): void {
    gameMgr.coin += amount;
    this.gameCoinLabel.text = NumUtil.num2Str(gameMgr.coin);
    if (amount > 0) reportTask(DailyTaskType.GET_COIN, amount);
  }

  private _showDiamondFly(): void {
    const diamonds = Array.from({ length: FLYING_DIAMONDS }, () => this.node.addChild(instantiate(this.dmNode)));
    for (const diamond of diamonds) diamond.active = true;
    AnimUtil.flyAnim(diamonds, 50, { x: 0, y: 0 }, this.node.toLocal(this.userDiamondLabel.node.worldPosition));
    this.userDiamondLabel.text = NumUtil.num2Str(userData.diamond);
    GameAudio.instance.play(SoundsName.BTN_DIAMOND);
  }
}
