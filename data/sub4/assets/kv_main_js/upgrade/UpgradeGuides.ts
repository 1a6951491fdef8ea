import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { inChaos } from './evolve/eras';
import { PlayerView } from './PlayerView';
import { nextLevelPrice, type Press } from './stats/UpgradeRow';

const Guide = { TAP: 3, HOLD: 4, UNLOCK: 5 } as const;
type Guide = (typeof Guide)[keyof typeof Guide];

const SECOND_WEAPON = 2;

/**
 * The first page's three lessons. The first battle's coins make all of them due at once, so they share one overlay and
 * take turns: tap for energy, unlock a weapon, and only then the held button, which would spend every coin.
 */
export class UpgradeGuides extends PlayerView {
  private _guideUI: GuideUI | null = null;
  private _shown: Guide | null = null;
  /** Also those whose saving failed: a lesson is given once. */
  private readonly _finished = new Set<Guide>();

  /** Until the first lesson is done a held button does not repeat. */
  get wantsSingleTap(): boolean {
    return this._isPending(Guide.TAP);
  }

  /** Any attempt finishes the first lesson, even one that is then refused. */
  async energyPressed(press: Press): Promise<void> {
    if (this._isPending(Guide.TAP)) await this._finish(Guide.TAP, false);
    else if (press === 'release') await this._finish(Guide.HOLD, false);
  }

  async weaponUnlocked(): Promise<void> {
    if (this._inFirstEra) await this._finish(Guide.UNLOCK, true);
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
    const canBuyEnergy = userData.coin >= nextLevelPrice('foodSpeedLv');
    if (canBuyEnergy && this._isPending(Guide.TAP)) return Guide.TAP;
    // Once shown it stays, even if the coins are spent elsewhere.
    const canUnlock =
      this._shown === Guide.UNLOCK || userData.coin >= (GameConfig.getHeroInfo(SECOND_WEAPON)?.unlockCoin ?? Infinity);
    if (canUnlock && this._inFirstEra && userData.unlockHeroList.length === 1) return Guide.UNLOCK;
    return canBuyEnergy && this._isPending(Guide.HOLD) ? Guide.HOLD : null;
  }

  private async _finish(guide: Guide, immediate: boolean): Promise<void> {
    if (!this._isPending(guide)) return;
    this._finished.add(guide);
    try {
      userData.weakGuide = (await ServerManager.instance.addWeakGuide(guide, immediate)).weakGuide;
    } catch {
      // It was saved as finished before.
    }
  }
}
