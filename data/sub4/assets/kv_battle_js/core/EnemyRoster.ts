import { type Node, type Point, Rect, Vec2, view } from '#engine';
import type { BaseEnemy } from '../enemies/BaseEnemy';

/** The house can be hit from a little before it comes into view. */
const HOUSE_IN_SIGHT = 1.3;

const probe = new Vec2();
const houseBox = new Rect();

/**
 * The enemies in play, and the questions that weapons, bullets and skills ask about them. Positions are the world's.
 * Each query fills and returns the caller's list `out`, in the order of arrival; `withBoss` adds the house as the last.
 */
export class EnemyRoster {
  house: BaseEnemy | null = null;
  private readonly listed: BaseEnemy[] = [];

  /** The live list. */
  get checkEnemies(): readonly BaseEnemy[] {
    return this.listed;
  }

  addEnemy(enemy: BaseEnemy): void {
    this.listed.push(enemy);
  }

  removeEnemy(enemy: BaseEnemy): void {
    const index = this.listed.indexOf(enemy);
    if (index < 0) return;
    this.listed.copyWithin(index, index + 1).pop();
  }

  getMinXEnemy(count = 1): BaseEnemy[] {
    return this.listed.toSorted((a, b) => a.node.x - b.node.x).slice(0, count);
  }

  /** Within `range` sideways, at any height. A `maxY` other than 0 lets only a `pos` up to that height reach the lanes. */
  getInRangeEnemies(pos: Point, range: number, maxY = 0, withBoss = false, out: BaseEnemy[] = []): BaseEnemy[] {
    let found = 0;
    if (maxY === 0 || pos.y <= maxY) {
      const x = pos.x - this.laneOrigin().x;
      for (let i = 0; i < this.listed.length; i++) {
        const enemy = this.listed[i];
        if (Math.abs(enemy.node.x - x) - enemy.boosWidth() <= range) out[found++] = enemy;
      }
    }
    const house = this.visibleHouse(withBoss);
    if (house && Math.abs(house.node.worldX - pos.x) - house.node.width / 2 <= range) out[found++] = house;
    return cut(out, found);
  }

  /** Whose hit point lies in a polygon that is given in the space of `frame`. */
  getInPolyEnemy(polygon: readonly Point[], frame: Node, withBoss = false, out: BaseEnemy[] = []): BaseEnemy[] {
    let found = 0;
    for (let i = 0; i < this.listed.length; i++) {
      const enemy = this.listed[i];
      if (isInside(frame.toLocal(enemy.getBeShotPos(true), probe), polygon)) out[found++] = enemy;
    }
    const house = withBoss ? this.house : null;
    if (house && isInside(frame.toLocal(house.node.getWorldPosition(probe), probe), polygon)) out[found++] = house;
    return cut(out, found);
  }

  getInRectEnemies(rect: Rect, withBoss = false, out: BaseEnemy[] = []): BaseEnemy[] {
    let found = 0;
    for (let i = 0; i < this.listed.length; i++) {
      const enemy = this.listed[i];
      if (enemy.getRect().intersects(rect)) out[found++] = enemy;
    }
    const house = this.visibleHouse(withBoss);
    if (house?.node.getWorldBounds(houseBox).intersects(rect)) out[found++] = house;
    return cut(out, found);
  }

  checkHasInRectEnemie(rect: Rect): boolean {
    return this.listed.some((enemy) => enemy.getRect().intersects(rect));
  }

  /** Whose feet stand strictly inside a box with these half extents; the house counts with its left edge, at any height. */
  getInManhattanRangeEnemies(
    pos: Point,
    rangeX: number,
    rangeY: number,
    withBoss = false,
    out: BaseEnemy[] = [],
  ): BaseEnemy[] {
    let found = 0;
    const origin = this.laneOrigin();
    const x = pos.x - origin.x;
    const y = pos.y - origin.y;
    for (let i = 0; i < this.listed.length; i++) {
      const enemy = this.listed[i];
      if (Math.abs(enemy.node.x - x) < rangeX && Math.abs(enemy.node.y - y) < rangeY) out[found++] = enemy;
    }
    const house = this.visibleHouse(withBoss);
    if (house && Math.abs(house.node.worldX - house.node.width / 2 - pos.x) < rangeX) out[found++] = house;
    return cut(out, found);
  }

  /** A copy, so that the caller may kill while it walks the list. */
  getAllVisibleEnemies(withBoss = false, out: BaseEnemy[] = []): BaseEnemy[] {
    let found = 0;
    for (; found < this.listed.length; found++) out[found] = this.listed[found];
    const house = this.visibleHouse(withBoss);
    if (house) out[found++] = house;
    return cut(out, found);
  }

  private visibleHouse(wanted: boolean): BaseEnemy | null {
    return wanted && this.house && this.house.node.worldX < HOUSE_IN_SIGHT * view.width ? this.house : null;
  }

  /** All lanes share one frame, so a query converts its own point once instead of every enemy's. */
  private laneOrigin(): Vec2 {
    return this.listed[0]?.node.parent?.getWorldPosition(probe) ?? probe;
  }
}

function cut(list: BaseEnemy[], length: number): BaseEnemy[] {
  // Popping keeps the list's storage; a length of 0 would give it away.
  while (list.length > length) list.pop();
  return list;
}

function isInside({ x, y }: Point, polygon: readonly Point[]): boolean {
  let inside = false;
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    const a = polygon[i];
    const b = polygon[j];
    if (a.y > y !== b.y > y && x < a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y)) inside = !inside;
  }
  return inside;
}
