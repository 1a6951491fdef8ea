import type { Node } from '#engine';
import { GuideConfig } from '../../kv_res/guide/GuideConfig';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { DailyTaskType } from '../../QoC/GameConfig';
import { slotIndex } from '../../QoC/rows/ids';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { addPiece } from '../convoy/weaponCars';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { FireButton } from './FireButton';
import { reportTask } from './reportTask';

const FIRST_PIECE_GUIDE = 1;

/** Sells weapon pieces for food. A button, its weapon and its car have the same index. */
export class FireButtons extends ComponentBase {
  fireBtnArr: FireButton[] = [];
  /** The pieces bought with each button in this battle. */
  readonly wpCountArr: [number, number, number] = [0, 0, 0];
  private guidePending = false;
  private _guideUI: Node | null = null;

  override onLoad(): void {
    super.onLoad();
    this.guidePending = !userData.isWeakGuide(FIRST_PIECE_GUIDE);
    this.hear(GameEvent.GAME_INIT, this.offerWeapons);
    // The starting food can be spent at once, not only after the first food tick.
    this.hear(GameEvent.GAME_START, this._setFireBtnStatus);
    this.hear(GameEvent.FOOD_NUM, this._setFireBtnStatus);
    this.hear(GameEvent.GAME_STATUS, this.removeGuide);
  }

  /** Shows the battle's weapons on the buttons. Called again when a supply brings a new weapon. */
  offerWeapons(): void {
    this.fireBtnArr.forEach((button, index) => button.offer(gameMgr.heroList[index]));
    if (gameMgr.gameInit) this._setFireBtnStatus();
  }

  onBtnAdd(_event: unknown, index: string): void {
    const slot = Number(index);
    const weapon = gameMgr.heroList[slot];
    if (gameMgr.isEnd || !weapon || gameMgr.foodNum < weapon.food) return;
    void ServerManager.instance.clickAddWeapon(weapon.id);
    if (this._guideUI) this.finishGuide();
    gameMgr.foodNum -= weapon.food;
    addPiece(slot);
    this.wpCountArr[slot]++;
    reportTask(DailyTaskType.CREATE, slotIndex(weapon.id) + 1);
  }

  protected _setFireBtnStatus(): void {
    this.fireBtnArr.forEach((button, index) => {
      if (!button.node.active) return;
      button.usable = gameMgr.heroList[index].food <= gameMgr.foodNum;
      if (button.usable && this.guidePending) this.showGuide(button.node);
    });
  }

  private showGuide(button: Node): void {
    const info = GuideConfig.getGuideInfo(FIRST_PIECE_GUIDE);
    const guide = info && GuideUI.createNow(layerMgr.node);
    this.guidePending = false;
    if (!guide) return;
    void ServerManager.instance.showWeakGuide(FIRST_PIECE_GUIDE);
    guide.refresh({ ...info, nodePath: button.name });
    this._guideUI = guide.node;
  }

  private finishGuide(): void {
    this.removeGuide();
    ServerManager.instance.addWeakGuide(FIRST_PIECE_GUIDE).then(
      (reply) => userData.takeOver(reply),
      (refusal: unknown) => Logger.info(refusal),
    );
  }

  private removeGuide(): void {
    this._guideUI?.destroy();
    this._guideUI = null;
  }
}
