import { Component, type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { entriesLeft } from '../../QoC/dungeons';
import type { BossLevelInfo } from '../../QoC/rows/dungeonRows';

/** On a dungeon's start button: what the next entry costs (a key, a video or nothing), and a count beside it. */
export class EntryCounter extends Component {
  spKey!: Sprite;
  videoNode!: Node;
  lblNum!: Label;

  showEntries(row: BossLevelInfo): void {
    const { byVideo, left, of } = entriesLeft(row);
    this.spKey.frame = pictureNamed(`dungeon/ys${row.id}`);
    this.show(byVideo ? 'video' : 'key', `${left}/${of}`);
  }

  show(cost: 'key' | 'video' | 'nothing', text: string): void {
    this.spKey.node.active = cost === 'key';
    this.videoNode.active = cost === 'video';
    this.lblNum.text = text;
  }
}
