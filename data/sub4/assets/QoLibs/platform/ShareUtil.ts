import { QoConfig } from '../config/QoConfig';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import type { LaunchOptions } from '../host/HostApi';
import { qo } from '../host/qo';
import { RandomUtil } from '../math/RandomUtil';
import { QoHttp } from '../net/QoHttp';

interface ShareContent {
  title?: string;
  imageUrl?: string;
}

export interface ShareOptions extends ShareContent {
  success?: () => void;
  fail?: () => void;
}

/** Fills a missing title or image from the configured lists. Lists of equal length are paired by index. */
function pickContent({ title, imageUrl }: ShareContent): ShareContent {
  const titles = QoConfig.share?.title ?? [];
  const images = QoConfig.share?.imageUrl ?? [];
  const titleIndex = RandomUtil.randomInt(titles.length);
  const isPair = !title && !imageUrl && titles.length === images.length;
  const image = imageUrl || images.at(isPair ? titleIndex : RandomUtil.randomInt(images.length));
  return {
    title: title || titles.at(titleIndex),
    imageUrl: image?.replace('__URL__', `${qo.gameConfig.remoteUrl}share/`),
  };
}

/** Shares the game with the player's id on the card, and binds a player who came through a card to the inviter. */
export class ShareUtil {
  private static _uuid = '';
  private static _inviterId: string | null = null;

  /** Not used by any screen yet: for a page that thanks the inviter. */
  static get inviterId(): string | null {
    return this._inviterId;
  }

  static init(uuid: string | number): void {
    this._uuid = String(uuid);
    if (QoConfig.share?.open) {
      qo.showShareMenu({ menus: ['shareAppMessage', 'shareTimeline'] });
      const card = this._card({});
      qo.onShareAppMessage(() => card);
    }
    if (QoConfig.invite?.open) {
      EventManager.instance.on(AppEvent.GAME_SHOW, this._checkInviter, this);
      void this._lookUpInviter();
    }
  }

  static share(options: ShareOptions): void {
    qo.shareAppMessage({
      ...this._card(options),
      // The chat platform reports even a cancelled share as a success, so its report is ignored.
      success: () => qo.gameConfig.pf !== 'wx' && options.success?.(),
      fail: () => options.fail?.(),
    });
  }

  private static _card({ title, imageUrl }: ShareContent) {
    const content = QoConfig.share?.open ? pickContent({ title, imageUrl }) : { title, imageUrl };
    return { ...content, query: `inviter=${this._uuid}` };
  }

  private static async _lookUpInviter(): Promise<void> {
    const answer = await QoHttp.instance.getInviter().catch(() => null);
    if (answer?.id && answer.id !== '0') this._setInviter(answer.id);
    else await this._checkInviter(qo.getLaunchOptionsSync());
  }

  private static async _checkInviter(options?: LaunchOptions | null): Promise<void> {
    const inviter = options?.query?.inviter;
    if (!inviter || String(inviter) === this._uuid) return;
    const answer = await QoHttp.instance.bindInviter(inviter).catch(() => null);
    const bound = answer?.inviter_id ?? null;
    if (bound !== null) this._setInviter(bound);
  }

  private static _setInviter(id: string | number): void {
    this._inviterId = String(id);
    if (this._inviterId !== '0') EventManager.instance.off(AppEvent.GAME_SHOW, this._checkInviter, this);
  }
}
