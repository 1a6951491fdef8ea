// Entering a small mode: the lock, the cooldown and the entry video.
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { type MiniMode, miniModesLock, type ModeVideo } from '../../QoC/MiniMode';
import { MINI_MODES } from '../../QoC/miniModes';
import { paidEntries } from '../../QoC/paidEntries';
import { AdPos, userData } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { HOUR_TIMESTAMPS, SECOND_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';
import { enterBattle } from '../enterBattle';

const SIDE_CARD_VIDEO = { name: '看视频进副玩法', pos: AdPos.ENTER_SIDE_GAME };

/** A mode for which the server's tables have no levels has no button and no card. */
export const isOffered = ({ row }: MiniMode): boolean => row.maxLevel() >= 1;

/** Milliseconds until `freeTime`, 0 or less without a cooldown. None lasts an hour: a longer one is from a wrong clock. */
function cooldownUntil(freeTime: number): number {
  const left = freeTime - TimeUtil.getTime();
  return left < HOUR_TIMESTAMPS ? left : 0;
}

export const isCoolingDown = (): boolean => cooldownUntil(userData.miniFreePlayTime) > 0;

/** Whole seconds until `freeTime`, for a countdown; 0 or less once the countdown is over. */
export const secondsUntil = (freeTime: number): number => Math.floor(cooldownUntil(freeTime) / SECOND_TIMESTAMPS);

/** Enters the mode without checking the lock or asking for a video. */
export async function enterMiniGame(mode: MiniMode, byLaunchOption = false): Promise<void> {
  if (isOffered(mode)) await enterBattle({ scene: mode.row.scene, start: () => mode.start(byLaunchOption) });
  else ToastMgr.instance.showToast('功能暂未开放，敬请期待');
}

/** Entry from a button or a list card: free the first time and outside the shared cooldown, else after a video. */
export function askToEnter(mode: MiniMode): Promise<void> {
  return passGate(mode, !mode.row.isFirstPlay() && isCoolingDown() ? mode.row.entryVideo : null);
}

/**
 * Entry from the dungeon tab's side card. The card has its own cooldown (`sideFreePlayTime`), so the caller passes
 * `costsVideo`.
 */
export function enterSideFromCard(costsVideo: boolean): Promise<void> {
  return passGate(MINI_MODES.side, costsVideo ? SIDE_CARD_VIDEO : null);
}

async function passGate(mode: MiniMode, video: ModeVideo | null): Promise<void> {
  if (!userData.checkSideGameOpen())
    return ToastMgr.instance.showToast(miniModesLock()?.clickTip ?? '开启条件还没达成');
  try {
    if (video && isOffered(mode) && !paidEntries.has(mode.row.key)) {
      await AdManager.instance.showRewardedVideoAd(video);
      paidEntries.add(mode.row.key);
    }
  } catch (refusal) {
    return ToastMgr.instance.showToast(refusal);
  }
  await enterMiniGame(mode);
}
