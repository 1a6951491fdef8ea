import { type Node, type Skeleton, stopTweens, tween, view } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { SupplyInfo } from '../../QoC/rows/battleRows';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { addPiece } from '../convoy/weaponCars';
import { BATTLE_BUNDLE, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { FireButtons } from '../hud/FireButtons';
import { pauseForPopup } from '../hud/pauseForPopup';
import type { SupplyOffer } from './WeaponSupplyPopup';

const POPUP = { bundleName: BATTLE_BUNDLE, path: 'popup/WeaponSupplyPopup' } as const;
const FALL_X = 190;
const LANDING_Y = -320;
const FALL_SECONDS = 3;
/**
 * Where the crate lands above the lower edge of the screen: just above the tray and the strip of the daily task, which
 * would hide it as the road carries it on.
 */
const ABOVE_TRAY = 480;

/** Helps a player who is stuck: some time into the battle, a crate of weapon pieces is dropped. */
export class WeaponSupply extends ComponentBase {
  /** The crate, a button; hidden until it falls. */
  weaponSupplyNode!: Node;
  crateFigure!: Skeleton;
  fireButtons!: FireButtons;
  private _weaponSupplyInfo: SupplyInfo | null = null;
  private _weaponSupplyDt = -1;

  override onLoad(): void {
    super.onLoad();
    this.node.y = ABOVE_TRAY + view.safeInsets.bottom / 2 - view.height / 2 - LANDING_Y;
    this.hear(GameEvent.GAME_START, this.beginCountdown);
  }

  override update(dt: number): void {
    if (this._weaponSupplyDt <= 0 || gameMgr.isEnd || gameMgr.pause) return;
    this._weaponSupplyDt -= dt * gameMgr.gameSpeed;
    if (this._weaponSupplyDt <= 0) this._showWeaponSupply();
  }

  onBtnWeaponSupply(): void {
    const supplyInfo = this._weaponSupplyInfo;
    if (!supplyInfo) return;
    const params: SupplyOffer = { supplyInfo, callback: (taken) => this.answered(supplyInfo, taken) };
    void pauseForPopup({ ...POPUP, params });
  }

  private beginCountdown(): void {
    const supply = GameConfig.getWeaponSupplyInfo(userData.weaponSupplyId);
    if (!supply || !gameMgr.rules.offersHelp || !hasRoomFor(supply.weaponId)) return;
    this._weaponSupplyInfo = supply;
    this._weaponSupplyDt = supply.time;
    // Only a preload: opening the popup loads it again, and tells the player if that fails.
    ResUtil.loadAsset(POPUP).catch((error: unknown) => Logger.warn(error));
  }

  private _showWeaponSupply(): void {
    if (this._weaponSupplyInfo?.ad === 0) return this.onBtnWeaponSupply();
    const crate = this.weaponSupplyNode;
    crate.active = true;
    crate.setPosition(FALL_X, view.height / 2);
    tween(crate).to(FALL_SECONDS, { y: LANDING_Y }).start();
    this.scheduleOnce(() => this.land(crate), FALL_SECONDS);
  }

  /** Attaches the crate to the scrolling road, unless it was collected in the air. */
  private land(crate: Node): void {
    if (!crate.isValid) return Logger.warn('空投已经移除...');
    stopTweens(crate);
    crate.y = LANDING_Y;
    crate.height = crate.width;
    crate.anchorY = 0.5;
    crate.setParent(layerMgr.bg, true);
    this.crateFigure.set('animation', false);
    this.crateFigure.queue('landed', true);
  }

  /** A crate that was declined stays, and can be tapped again. */
  private answered(supply: SupplyInfo, taken: boolean): void {
    if (!this.isValid) return;
    gameMgr.resumeGame();
    // An attack that was already under way may have ended the battle behind the popup. The supply is then kept for the
    // next battle.
    const weapon = GameConfig.getHeroInfo(supply.weaponId);
    if (!taken || !weapon || gameMgr.isEnd) return;
    this._weaponSupplyInfo = null;
    this.weaponSupplyNode.destroy();
    void ServerManager.instance
      .useWeaponSupply(userData.selectLevel, supply.ad === 1)
      .then((reply) => userData.takeOver(reply));
    if (slotOf(weapon.id) < 0) {
      gameMgr.heroList.push(weapon);
      this.fireButtons.offerWeapons();
    }
    for (let piece = 0; piece < supply.num; piece++) addPiece(slotOf(weapon.id));
  }
}

const slotOf = (weaponId: number) => gameMgr.heroList.findIndex((weapon) => weapon.id === weaponId);

/** A new weapon needs a free car, and must be one of the era's weapons, the only ones that this battle has pooled. */
function hasRoomFor(weaponId: number): boolean {
  const pooled = GameConfig.getCurHeroInfoList(userData.getHeroUseEra(), userData.getHeroUseTimeline());
  const fits = gameMgr.heroList.length < layerMgr.car.length && pooled.some((weapon) => weapon.id === weaponId);
  return fits || slotOf(weaponId) >= 0;
}
