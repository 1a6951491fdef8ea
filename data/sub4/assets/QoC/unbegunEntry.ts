import { qo } from '../QoLibs/host/qo';
import { ServerManager } from './ServerManager';

const KEY = 'unbegun_entry';

/**
 * The dungeon entry that was charged last, until its battle has begun. If the app is closed before that, the next start
 * refunds it.
 */
export const unbegunEntry = {
  /** `used` is the day's count of such entries, including this one. */
  note(dungeonId: number, byVideo: boolean, used: number): void {
    qo.setStorage({ key: KEY, data: [dungeonId, Number(byVideo), used].join() });
  },

  forget(): void {
    qo.removeStorageSync(KEY);
  },

  /** Refunds only if the count is still the noted one: the charge may never have been stored, or be refunded already. */
  refund(): void {
    const [dungeonId, byVideo, used] = (qo.getStorageSync(KEY) || '').split(',').map(Number);
    const { dungeonVideoNum, dungeonChallengeNum } = ServerManager.instance.snapshot();
    const count = (byVideo ? dungeonVideoNum : dungeonChallengeNum)[dungeonId];
    if (count > 0 && count === used) void ServerManager.instance.dungeonRefund(dungeonId, byVideo === 1);
    this.forget();
  },
};
