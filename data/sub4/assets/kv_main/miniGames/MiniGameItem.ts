import { Component, type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { isCoolingDown } from './enterMiniGame';

export interface MiniGameEntry {
  readonly id: number;
  readonly name: string;
  /** Pictures in the folder "moreGame". */
  readonly game_icon: string;
  readonly title_icon: string;
}

/** One card of the list of small modes. A tap only emits `START_MINI_GAME`; `MiniGameButtons` checks lock and video. */
export class MiniGameItem extends Component {
  spTitle!: Sprite;
  spGameIcon!: Sprite;
  btnVideo!: Node;
  /** Grey while the small modes are locked; a tap says what opens them. */
  btnStart!: Node;
  lbState!: Label;
  private data: MiniGameEntry | null = null;

  initData(entry: MiniGameEntry): void {
    this.data = entry;
    this.spGameIcon.frame = pictureNamed(`moreGame/${entry.game_icon}`);
    this.spTitle.frame = pictureNamed(`moreGame/${entry.title_icon}`);
    this.btnVideo.active = isCoolingDown();
    this.lbState.text = this.btnVideo.active ? '解锁' : '闯关';
    this.btnStart.grey = !userData.checkSideGameOpen();
  }

  onBtnStartGame(): void {
    if (this.data) EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: this.data.id });
  }
}
