import { Component, type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { userData } from '../../../QoC/UserData';
import { evolveInfoOf, inChaos } from './eras';

/** One era of the track: a picture of its car, or a question mark for an era beyond the next. */
export class EraCircle extends Component {
  spEraIcon!: Sprite;
  unknown!: Node;
  /** Marks an era that has been reached. */
  curNode!: Node;
  lblEraName!: Label;
  lblEraDes!: Label;

  /** The picture is large, so `EraTrack` calls this only for circles near the screen. */
  setEvolveItem(era: number): void {
    const row = era <= userData.era + 1 ? evolveInfoOf(era) : undefined;
    const timeline = inChaos() ? userData.getRandTimelineData()[era - 1][1] : userData.timeline;
    this.spEraIcon.frame = row ? pictureNamed(`era/t${timeline}_${era}/porthole`) : null;
    this.unknown.active = !row;
    this.lblEraName.text = row?.name ?? '?';
    this.lblEraDes.text = row?.copyWriting ?? '';
  }

  setEvolveDot(reached: boolean): void {
    this.curNode.active = reached;
  }
}
