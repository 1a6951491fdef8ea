import { Component, type Node, Skeleton } from '#engine';
import { figureOf } from '../Game/level/figures';
import { type Level, PLANK_LEVEL } from '../zAuto/MyJson1';

/** Shows a level's figure in danger: pushing against the stones, or holding the plank. */
export class Plight extends Component {
  sps!: Node;
  sps3!: Node;

  show({ levelType, bottomPlayer }: Level): void {
    const isPlank = levelType === PLANK_LEVEL;
    this.sps.active = !isPlank;
    this.sps3.active = isPlank;
    const skeleton = (isPlank ? this.sps3 : this.sps).getComponentInChildren(Skeleton)!;
    skeleton.figure = figureOf(bottomPlayer);
    if (isPlank) skeleton.skin = 'plank';
    skeleton.set(isPlank ? 'banzi_push2' : 'push3', true);
  }
}
