import type { GameData } from '../../Core/GameData';
import { page } from '../../Core/page';
import { VarnManage } from './VarnManage';

/** Storage key, set while the local record is one that was started without having read the cloud save. */
const UNREAD_KEY = 'Tovalink_cloudUnread';

/**
 * The saved record's copy in the cloud. A player whose cloud save could not be read starts afresh, and that new record
 * must not replace the old one: nothing is uploaded until a later start has read the cloud and kept the better of the two.
 */
export class CloudCopy {
  private isMarked = readMark();
  private isUnread = this.isMarked;

  /**
   * Calls back with the record to play with: the local or the cloud one. Synchronous if the cloud need not be asked.
   */
  choose(local: object | null, callback: (record: object) => void): void {
    if (local && !this.isUnread) return callback(local);
    VarnManage.getUserData((cloud, failed) => {
      this.isUnread = failed;
      if (failed) this.mark(true);
      callback((levelOf(cloud) > levelOf(local) ? cloud : local) ?? {});
    });
  }

  /** Called after each save. The unread mark is cleared only once the chosen record is stored on the device. */
  upload(record: GameData, isOnDevice: boolean): void {
    if (this.isUnread || isOnDevice) this.mark(this.isUnread);
    if (!this.isUnread) VarnManage.setUserData(record);
  }

  private mark(isUnread: boolean): void {
    if (isUnread === this.isMarked) return;
    try {
      page.store.setItem(UNREAD_KEY, isUnread ? 'yes' : '');
      this.isMarked = isUnread;
    } catch {
      // `LocalManage` reports a failing storage to the player, and the next save tries again.
    }
  }
}

function readMark(): boolean {
  try {
    return Boolean(page.store.getItem(UNREAD_KEY));
  } catch {
    return false;
  }
}

const levelOf = (record: Partial<GameData> | null): number =>
  !record ? 0 : typeof record.curLevel === 'number' ? record.curLevel : 1;
