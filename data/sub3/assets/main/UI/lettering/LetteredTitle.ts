import { Component, instantiate, Label, type Node } from '#engine';

const COLOURS = ['#ff3d5a', '#ff9a1f', '#2fc04f', '#2f8df5', '#8a4fe8'];
const TURNS = [8, -4, 4, -7];
const LIFTS = [-0.08, 0.06, 0.06, -0.08];
/** With more letters than this, the tiles would be too small to read. */
const MOST_TILES = 8;
const PLAQUE_MARGIN = 55;
/** Marks that join the letter before them, as in Hindi: such a word cannot be cut into tiles. */
const JOINING_MARK = /\p{M}/u;
/** Chinese characters fill their whole square, so they are set smaller than capitals. */
const FULL_WIDTH = /\p{Script=Han}/u;

/** Spells a title on tiles, one letter each, within the node's width. A title that does not fit goes on a plaque. */
export class LetteredTitle extends Component {
  label!: Label;
  plaque!: Node;
  /** Holds the letter tiles; the first child is the template. */
  tiles!: Node;

  override onEnable(): void {
    const { label, plaque, tiles } = this;
    const letters = label.text.toUpperCase().replace('？', '?').split('');
    tiles.active = letters.length <= MOST_TILES && !JOINING_MARK.test(label.text);
    plaque.active = !tiles.active;
    label.node.opacity = plaque.active ? 255 : 0;
    plaque.width = Math.min(label.textWidth, label.node.width) + 2 * PLAQUE_MARGIN;
    if (tiles.active) this.spell(letters);
  }

  private spell(letters: string[]): void {
    const [template] = this.tiles.children;
    const pitch = Math.min(template.width, this.node.width / letters.length);
    while (this.tiles.children.length < letters.length) this.tiles.addChild(instantiate(template));
    this.tiles.children.forEach((tile, place) => {
      tile.active = place < letters.length && letters[place] !== ' ';
      if (!tile.active) return;
      tile.scale = pitch / template.width;
      tile.angle = TURNS[place % TURNS.length];
      tile.setPosition((place - (letters.length - 1) / 2) * pitch, LIFTS[place % LIFTS.length] * pitch);
      const letter = tile.getComponentInChildren(Label)!;
      letter.text = letters[place];
      letter.color = COLOURS[place % COLOURS.length];
      letter.node.scale = FULL_WIDTH.test(letters[place]) ? 0.82 : 1;
    });
  }
}
