import { assign, instantiate, type Node, stopTweens, tween } from '#engine';
import ToolUtil from '../../../QoC/ToolUtil';
import { battlerItem } from './battlerItem';

const ROWS = 4;
const GRID_WIDTH = 500;
/** The full widths of a unit's random offset from its slot. */
const JITTER = { x: 30, y: 20 };

const stray = (range: number) => range * (Math.random() - 0.5);

/** The living units of one side, in a grid of four rows as high as `root`. */
export class Army {
  readonly units: battlerItem[] = [];

  /** `forward` is the direction of the army's first charge: 1 for right, -1 for left. */
  constructor(
    readonly root: Node,
    template: Node,
    count: number,
    private readonly forward: 1 | -1,
  ) {
    for (let index = 0; index < count; index++) {
      const x = (Math.floor(index / ROWS) * GRID_WIDTH) / (count / ROWS + 1) - GRID_WIDTH / 2 + stray(JITTER.x);
      const y = this.rowY(index);
      const unit = root.addChild(assign(instantiate(template), { active: true, x, y, zIndex: -y }));
      this.units.push(unit.requireComponent(battlerItem));
    }
    this.units.sort((first, second) => second.node.y - first.node.y);
  }

  get charges(): number {
    return this.units.reduce((sum, unit) => sum + unit.godModeTimes, 0);
  }

  /** Gives one shield charge to `smallerArmy` / 2 random units, and two charges to `smallerArmy` / 4 others. */
  dealShields(smallerArmy: number): void {
    const [single, double] = [Math.floor(smallerArmy / 2), Math.floor(smallerArmy / 4)];
    const lucky = ToolUtil.shuffle(this.units).slice(0, single + double);
    lucky.forEach((unit, index) => (unit.godModeTimes = index < single ? 1 : 2));
  }

  openingCharge(distance: number, seconds: number): void {
    for (const unit of this.units) {
      unit.run();
      const x = unit.node.x + this.forward * distance;
      tween(unit.node).to(seconds, { x }, { easing: 'quadInOut' }).start();
    }
  }

  /** Every unit steps into a row, turns round and charges back. Odd rounds run against the first charge. */
  regroupAndCharge(round: number, distance: number, seconds: number): void {
    const way = (round % 2 === 0 ? this.forward : -this.forward) * distance;
    this.units.forEach((unit, index) => {
      const { node } = unit;
      const [x, y] = [node.x + (this.forward > 0 ? stray(JITTER.x) : 0), this.rowY(index)];
      unit.hasHited = false;
      node.zIndex = -y;
      stopTweens(node);
      tween(node)
        .to(0.1 + 0.5 * Math.random(), { x, y })
        .set({ scaleX: -node.scaleX })
        .to(seconds, { x: x + way }, { easing: 'quadInOut' })
        .start();
    });
  }

  removeDead(): void {
    const { units } = this;
    for (let i = units.length - 1; i >= 0; i--) if (!units[i].isAlive) units.splice(i, 1);
  }

  private rowY(index: number): number {
    return ((index % ROWS) / ROWS - 0.5) * this.root.height + stray(JITTER.y);
  }
}
