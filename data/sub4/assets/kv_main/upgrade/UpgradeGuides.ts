import { GuideUI } from '../../kv_res/guide/GuideUI';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { FuncType, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { inChaos } from './evolve/eras';
import { PlayerView } from './PlayerView';
import { nextLevelPrice, type Press } from './stats/upgradeStats';

const Guide = { TAP: 3, HOLD: 4, UNLOCK: 5 } as const;
type Guide = (typeof Guide)[keyof typeof Guide];

const SECOND_WEAPON = 2;

/**
 * The upgrade page's three guides. The first battle's coins make all three due at once, so they share one overlay and
 * run in order: tap to upgrade energy, unlock a weapon, and last hold the button, which would spend every coin.
 */
export class UpgradeGuides extends PlayerView {
  private _guideUI: GuideUI | null = null;
  private _shown: Guide | null = null;
  /** Guides finished on this page, even if saving that failed: no guide is shown twice. */
  private readonly _finished = new Set<Guide>();

  /** True until the tap guide is finished; a held button does not repeat until then. */
  get wantsSingleTap(): boolean {
    return this._isPending(Guide.TAP);
  }

  /** Any press finishes the tap guide, even if the purchase is refused. */
  async energyPressed(press: Press): Promise<void> {
    if (this._isPending(Guide.TAP)) await this._finish(Guide.TAP, false);
    else if (press === 'release') await this._finish(Guide.HOLD, false);
  }

  async weaponUnlocked(): Promise<void> {
    if (this._inFirstEra) await this._finish(Guide.UNLOCK, true);
  }

  carMoved(): void {
    if (this.enabledInHierarchy) this.refresh();
  }

  protected refresh(): void {
    if (inChaos()) Logger.log('CarUnlock checkGuide 混沌宇宙的不进行引导');
    const due = this._dueGuide();
    if (due === this._shown) return;
    this._guideUI?.node.destroy();
    this._guideUI = due === null ? null : GuideUI.createNow(this.node);
    this._shown = this._guideUI && due;
    if (this._shown === null) return;
    void ServerManager.instance.showWeakGuide(this._shown);
    this._guideUI?.refreshById(this._shown);
  }

  private get _inFirstEra(): boolean {
    return userData.proTimeline === 1 && userData.era === 1;
  }

  private _isPending(guide: Guide): boolean {
    return !this._finished.has(guide) && !userData.isWeakGuide(guide);
  }

  private _dueGuide(): Guide | null {
    // The convoy's move hint has a pointing hand too: the other guides wait until a car has been moved.
    if (userData.isFuncGuide(FuncType.MOVE_CAR)) return null;
    const canBuyEnergy = userData.coin >= nextLevelPrice('foodSpeedLv');
    if (canBuyEnergy && this._isPending(Guide.TAP)) return Guide.TAP;
    // Once shown, the unlock guide stays even if the coins are spent elsewhere.
    const canUnlock =
      this._shown === Guide.UNLOCK || userData.coin >= (GameConfig.getHeroInfo(SECOND_WEAPON)?.unlockCoin ?? Infinity);
    if (canUnlock && this._inFirstEra && userData.unlockHeroList.length === 1) return Guide.UNLOCK;
    return canBuyEnergy && this._isPending(Guide.HOLD) ? Guide.HOLD : null;
  }

  private async _finish(guide: Guide, immediate: boolean): Promise<void> {
    if (!this._isPending(guide)) return;
    this._finished.add(guide);
    try {
      userData.takeOver(await ServerManager.instance.addWeakGuide(guide, immediate));
    } catch {
      // `addWeakGuide` refuses a guide that is already finished; nothing to do.
    }
  }
}
