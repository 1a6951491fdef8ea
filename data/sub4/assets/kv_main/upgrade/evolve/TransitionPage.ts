import {
  content,
  figureNamed,
  inTime,
  type Label,
  type Node,
  pictureNamed,
  type Skeleton,
  type Sprite,
  tween,
} from '#engine';
import { HomeEvent } from '../../../kv_res/HomeConst';
import { dressHero } from '../../../kv_res/theme/themeNames';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../../QoC/GameConfig';
import { tableTimeline } from '../../../QoC/record/universes';
import { ReportName } from '../../../QoC/ReportName';
import { ERAS, unitId } from '../../../QoC/rows/ids';
import { ServerManager } from '../../../QoC/ServerManager';
import { musicOf, SoundsName } from '../../../QoC/SoundsName';
import { userData } from '../../../QoC/UserData';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { ReportUtil } from '../../../QoLibs/report/ReportUtil';
import { PlayerView } from '../PlayerView';
import { inChaos, universeName } from './eras';
import { playOverHome, playSilverFly } from './playSilverFly';
import type { SilverBadge } from './SilverBadge';

/** The warp ends in a full-screen light, which fades out over the new universe in this time. */
const FADE_SECONDS = 0.25;

/** The pictures of `scenery`. */
const SCENERY = ['warp/stars', 'warp/portal', 'warp/arrow'] as const;

const blockHome = (active: boolean) => EventManager.instance.emit(HomeEvent.ACTIVE_BLOCKINPUT_NODE, { active });

/** The jump from a universe's last era into the next universe. */
export class TransitionPage extends PlayerView {
  /** The upgrade tab opens without the page's pictures if they fail or hang: only the last era shows this page. */
  static override preload = () => inTime(content.loadFolder('warp')).catch(() => {});

  transitionLbName!: Label;
  nextTransitionLbName!: Label;
  transitionArrow!: Node;
  /** Shown instead of the next universe's name if the tables have none. */
  unnamed!: Node;
  /** Grey until level 6 is cleared, but still tappable: the tap shows the reason. */
  transitionBtn!: Node;
  transitionTip!: Node;
  /** Says what the jump resets. Shown once level 6 is cleared, in the tip's place. */
  resetNote!: Node;
  silverBadge!: SilverBadge;
  /** The diamonds of unclaimed boxes, which the jump pays; hidden if there are none. */
  unclaimedTag!: Node;
  unclaimedLabel!: Label;
  /** The planets of this universe (with the hero) and of the next (with its first enemy). */
  planets: Sprite[] = [];
  /** Stars, portal and arrow. Their pictures are not in the prefab: the tab would wait for them. */
  scenery: Sprite[] = [];
  hero!: Skeleton;
  enemy!: Skeleton;
  /** The warp animation; hidden until it plays. */
  spAnim!: Skeleton;
  private _jumping = false;

  async onBtnTransition(): Promise<void> {
    if (this._jumping) return;
    if (!GameConfig.getTimelineInfo(userData.timeline)?.name) return ToastMgr.instance.showToast('加紧开发中...');
    this._jumping = true;
    try {
      await this._jump();
    } catch (error) {
      ToastMgr.instance.showToast(error);
    }
    this._jumping = false;
  }

  protected refresh(): void {
    if (this._jumping) return;
    const cleared = userData.passLevel >= ERAS;
    const next = tableTimeline(userData.proTimeline + 1);
    this.transitionLbName.text = universeName();
    this.nextTransitionLbName.text = universeName(1);
    this.unnamed.active = universeName(1) === '';
    this.transitionArrow.active = !this.unnamed.active;
    this.transitionBtn.grey = this.transitionTip.active = !cleared;
    this.resetNote.active = cleared;
    this.silverBadge.checkSilverReward(userData.timeline + 1, 1);
    this.unclaimedTag.active = userData.unclaimedDiamonds > 0;
    this.unclaimedLabel.text = userData.unclaimedDiamonds;
    SCENERY.forEach((name, index) => (this.scenery[index].frame = name));
    this.spAnim.figure = 'warp/warp';
    this.spAnim.skin = cleared ? `yz${userData.timeline}` : 'default';
    [userData.timeline, next].forEach(
      (timeline, index) => (this.planets[index].frame = pictureNamed(`warp/planet${timeline}`)),
    );
    dressHero(this.hero, userData.timeline, userData.era);
    this.enemy.figure = figureNamed(`enemy/l${next}_1/Enemy${unitId(next, 1, 1)}`);
  }

  /**
   * Saves the jump first. The diamonds of unclaimed boxes arrive at once; all else is shown after the warp animation, even
   * if that fails to play.
   */
  private async _jump(): Promise<void> {
    const leaving = inChaos() && {
      timeline: userData.proTimeline,
      useTimelineInfo: JSON.stringify(userData.getRandTimelineData()),
    };
    const arrived = await ServerManager.instance.addTimeline();
    const warp = this.spAnim.node;
    blockHome(true);
    try {
      if (arrived.diamond > userData.diamond) {
        userData.diamond = arrived.diamond;
        EventManager.instance.emit(HomeEvent.INCOME_DIAMOND);
      }
      if (leaving) ReportUtil.reportEvent(ReportName.choasTl_info, leaving);
      await playSilverFly();
      AudioManager.instance.playEffect({ path: SoundsName.WARP });
      await playOverHome(warp);
    } finally {
      tween(warp)
        .to(FADE_SECONDS, { opacity: 0 })
        .set({ active: false, opacity: 255 })
        .call(() => (this.isValid ? warp.setParent(this.node) : warp.destroy()))
        .start();
      userData.upgradeTimeline(arrived);
      blockHome(false);
      AudioManager.instance.playBgm({ path: musicOf(userData.timeline) }).catch(Logger.warn);
    }
  }
}
