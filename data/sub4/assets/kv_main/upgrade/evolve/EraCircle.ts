import { Component, type Label, type Node, type PictureName, pictureNamed, type Sprite } from '#engine';
import { loadArt } from '../../../kv_res/theme/shownAtHome';
import { eraFolder } from '../../../kv_res/theme/themeNames';
import { userData } from '../../../QoC/UserData';
import { evolveInfoOf, inChaos } from './eras';

/** The picture of an era of the player's universe. */
function portholeOf(era: number): PictureName {
  const timeline = inChaos() ? userData.getRandTimelineData()[era - 1][1] : userData.timeline;
  return pictureNamed(`${eraFolder(timeline, era)}/porthole`);
}

/**
 * One era of the track. The picture of its car covers a question mark, which shows beyond the next era and while the
 * picture loads.
 */
export class EraCircle extends Component {
  /** The track opens on the player's era. */
  static override preload = () => loadArt([portholeOf(userData.era)]);

  spEraIcon!: Sprite;
  /** Marks an era that has been reached. */
  curNode!: Node;
  lblEraName!: Label;
  lblEraDes!: Label;

  /** The picture is large, so `EraTrack` calls this only for circles near the screen. */
  setEvolveItem(era: number): void {
    const row = era <= userData.era + 1 ? evolveInfoOf(era) : undefined;
    this.spEraIcon.frame = row ? portholeOf(era) : null;
    this.lblEraName.text = row?.name ?? '?';
    this.lblEraDes.text = row?.copyWriting ?? '';
  }

  setEvolveDot(reached: boolean): void {
    this.curNode.active = reached;
  }
}
