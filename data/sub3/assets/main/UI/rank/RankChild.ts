import { Component, content, type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { CAST } from '../../Game/level/figures';
import type { RankEntry } from '../../SDK/AdAdapter';

/** The number of entries in the weekly rank; any later place reads "100+". */
const LISTED = 100;
const MEDALS = 3;
const STAND_INS = Object.values(CAST).map(({ name }) => `ui/head_${name}` as const);

/** A name that would have to shrink further than to this share of its size is cut. */
const SMALLEST = 0.75;
/** Other players choose their names. A very long one would stop the page while it is cut letter by letter. */
const MOST_LETTERS = 64;

function writeName(label: Label, name: string): void {
  const letters = Array.from(new Intl.Segmenter().segment(name.slice(0, MOST_LETTERS)), ({ segment }) => segment);
  label.text = letters.join('');
  while (label.textWidth * SMALLEST > label.node.width) {
    letters.pop();
    label.text = `${letters.join('')}…`;
  }
}

/** One row of a rank list. */
export class RankChild extends Component {
  /** Its children are the three medals, then the plate used for all other places. */
  rank!: Node;
  rankLab!: Label;
  head!: Sprite;
  /** A game figure's head behind `head`, visible while the player has no avatar. */
  standIn!: Sprite;
  userName!: Label;
  score!: Label;
  selfBg: Node | null = null;
  private wantedAvatar: string | undefined;

  /** `index` is the place, from 0. With `exact`, a place beyond 100 is written out instead of "100+". */
  refresh(index: number, { nickname, avatar, num }: RankEntry, isSelf = false, exact = false): void {
    this.rank.children.forEach((mark, place) => (mark.active = place === Math.min(index, MEDALS)));
    this.rankLab.text = index >= LISTED && !exact ? `${LISTED}+` : index + 1;
    // The medal pictures include their numbers.
    this.rankLab.node.active = index >= MEDALS;
    // A server may send a name of digits as a number.
    writeName(this.userName, String(nickname ?? ''));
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
        // The row may have been reused for another player while the avatar loaded.
        if (this.isValid && this.wantedAvatar === address) this.head.frame = pictureNamed(address);
      },
      () => console.warn('A picture of the rank list could not be loaded'),
    );
  }
}
