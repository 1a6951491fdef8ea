import { Component, content, type Sprite } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { StylePos } from '../../QoC/rows/homeRows';
import { carFolder, type Theme } from './themeNames';

type WheelGroup = 'lunzi' | 'lunzi2' | 'lunzi3';
const WHEEL_GROUPS: readonly WheelGroup[] = ['lunzi', 'lunzi2', 'lunzi3'];

/** The parts of the war car that change with the era, at home and in battle. */
export class Chariot extends Component {
  /** The bed that the floors stand on. */
  che00!: Sprite;
  /** Trim plates. */
  zsb: Sprite[] = [];
  /** The hero's deck. */
  che04!: Sprite;
  /** The ram. */
  kuai!: Sprite;
  lunzi: Sprite[] = [];
  lunzi2: Sprite[] = [];
  lunzi3: Sprite[] = [];
  private ramIndex: number | null = null;

  /** Takes positions and pictures from the same era: one era's wheels do not fit another's positions. */
  dress({ timeline, era }: Theme): void {
    const positionOf = (key: keyof StylePos) => GameConfig.stylePos[key][timeline - 1][era - 1];
    const folder = carFolder(timeline, era);
    const paint = (sprite: Sprite, part: string) => {
      const name = `${folder}/${part}`;
      sprite.frame = content.hasPicture(name) ? name : null;
    };

    paint(this.che00, 'che00');
    paint(this.che04, 'che04');
    paint(this.kuai, 'kuai');
    for (const plate of this.zsb) paint(plate, 'zsb');
    this.kuai.node.position = positionOf('kuai')!;
    // In these two eras the ram is drawn behind the bed.
    const behind = timeline === 2 && (era === 3 || era === 4);
    this.ramIndex ??= this.kuai.node.siblingIndex;
    this.kuai.node.siblingIndex = behind ? 1 : this.ramIndex;
    for (const group of WHEEL_GROUPS) {
      this[group].forEach((wheel, index) => {
        const position = positionOf(`${group}${index + 1}` as keyof StylePos);
        wheel.node.active = Boolean(position);
        if (position) wheel.node.position = position;
        paint(wheel, group);
      });
    }
  }
}
