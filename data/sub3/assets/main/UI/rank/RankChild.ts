import { Component, content, type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { CAST } from '../../Game/level/PlayerType';
import type { RankEntry } from '../../SDK/AdAdapter';

/** The weekly rank holds this many; any later place reads "100+". */
const LISTED = 100;
const MEDALS = 3;
const STAND_INS = Object.values(CAST).map(({ name }) => `ui/head_${name}` as const);

/** One row of a rank list. */
export class RankChild extends Component {
  /** Its children are the three medals and the plate of every other place. */
  rank!: Node;
  rankLab!: Label;
  head!: Sprite;
  /** One of the game's figures, behind `head`: seen while the player has no picture. */
  standIn!: Sprite;
  userName!: Label;
  score!: Label;
  selfBg: Node | null = null;
  private wantedAvatar: string | undefined;

  /** `index` is the place, from 0. With `exact` a place beyond the list is written out too. */
  refresh(index: number, { nickname, avatar, num }: RankEntry, isSelf = false, exact = false): void {
    this.rank.children.forEach((mark, place) => (mark.active = place === Math.min(index, MEDALS)));
    this.rankLab.text = index >= LISTED && !exact ? `${LISTED}+` : index + 1;
    // A medal bears its own number.
    this.rankLab.node.active = index >= MEDALS;
    this.userName.text = nickname ?? '';
    this.score.text = `第${num}关`;
    if (this.selfBg) this.selfBg.active = isSelf;
    this.showAvatar(avatar);
  }

  private showAvatar(address: string | undefined): void {
    const letters = this.userName.text.split('');
    this.standIn.frame = STAND_INS[letters.reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % STAND_INS.length];
    this.head.frame = null;
    this.wantedAvatar = address;
    if (!address) return;
    content.loadRemotePicture(address).then(
      () => {
        // The row may have been given to another player meanwhile.
        if (this.isValid && this.wantedAvatar === address) this.head.frame = pictureNamed(address);
      },
      () => console.warn('A picture of the rank list could not be loaded'),
    );
  }
}
