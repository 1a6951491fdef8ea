import { type Node, type Point, Rect, Vec2 } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import type { BaseEnemy } from '../enemies/BaseEnemy';

const probe = new Vec2();
const muzzle = new Vec2();
const houseBox = new Rect();

/**
 * The part of `GameManager` that lists the enemies in play and answers the spatial queries of weapons, bullets and
 * skills. Positions are world positions. Each query fills and returns the caller's list `out`, in the enemies' order of
 * arrival; `withBoss` appends the enemy house.
 */
export abstract class EnemyRoster extends ComponentBase {
  protected house: BaseEnemy | null = null;
  private readonly listed: BaseEnemy[] = [];
  private readonly candidates: BaseEnemy[] = [];
  private readonly _rowEnemies = new Map<number, BaseEnemy[]>();

  /** The list itself, not a copy: it changes as enemies come and die. */
  get checkEnemies(): readonly BaseEnemy[] {
    return this.listed;
  }

  addEnemy(enemy: BaseEnemy): void {
    this.listed.push(enemy);
  }

  /** Not used by any screen yet: for lists by lane. Whoever needs them calls this with every new target. */
  addRowEnemy(row: number, enemy: BaseEnemy): void {
    const list = this._rowEnemies.get(row) ?? [];
    list.push(enemy);
    this._rowEnemies.set(row, list);
  }

  /** Not used by any screen yet: for the enemies that `addRowEnemy` has listed. */
  getRowEnemies(row: number): readonly BaseEnemy[] {
    return this._rowEnemies.get(row) ?? [];
  }

  removeEnemy(enemy: BaseEnemy): void {
    remove(this.listed, enemy);
    for (const list of this._rowEnemies.values()) remove(list, enemy);
  }

  /**
   * Not used by any screen yet: for `JumperCtl`. The enemy furthest to the bottom left, and how far above that enemy the
   * highest one is.
   */
  getLowNearlyEnemy(): { leftBotNode: BaseEnemy | null; offY: number } {
    let lowest: BaseEnemy | null = null;
    let top = -Infinity;
    for (const enemy of this.listed) {
      const { x, y } = enemy.node;
      if (!lowest || x + y < lowest.node.x + lowest.node.y) lowest = enemy;
      top = Math.max(top, y);
    }
    return { leftBotNode: lowest, offY: lowest ? top - lowest.node.y : 0 };
  }

  /** Not used by any screen yet: for a weapon that aims at the foremost enemies. */
  getMinXEnemy(count = 1): BaseEnemy[] {
    return this.listed.toSorted((a, b) => a.node.x - b.node.x).slice(0, count);
  }

  /**
   * The enemies within `range` of `pos` along x, at any height. If `maxY` is not 0, a `pos` above it finds only the
   * house.
   */
  getInRangeEnemies(pos: Point, range: number, maxY = 0, withBoss = false, out: BaseEnemy[] = []): BaseEnemy[] {
    let found = 0;
    if (maxY === 0 || pos.y <= maxY) {
      const x = pos.x - this.laneOrigin().x;
      for (let i = 0; i < this.listed.length; i++) {
        const enemy = this.listed[i];
        if (Math.abs(enemy.node.x - x) - (enemy.isBoss() ? enemy.boosWidth() : 0) <= range) out[found++] = enemy;
      }
    }
    const house = this.visibleHouse(withBoss);
    if (house && Math.abs(house.node.worldX - pos.x) - house.node.width / 2 <= range) out[found++] = house;
    return cut(out, found);
  }

  /** A random enemy, the house included, within `range` of `from` along the road; null if there is none. */
  getRandomEnemy(from: Node, range: number): BaseEnemy | null {
    const found = this.getInRangeEnemies(from.getWorldPosition(muzzle), range, 0, true, this.candidates);
    return found.length > 0 ? found[Math.floor(Math.random() * found.length)] : null;
  }

  /** The enemies whose aim point lies in `polygon`, which is given in the space of `frame`. */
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

  /** Not used by any screen yet: for a blast in the shape of a rectangle. */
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

  /** Not used by any screen yet: for a weapon that waits until an enemy stands in its rectangle. */
  checkHasInRectEnemie(rect: Rect): boolean {
    return this.listed.some((enemy) => enemy.getRect().intersects(rect));
  }

  checkHasTitanSuperSoldier(): boolean {
    return this.listed.findLast((enemy) => enemy.isSuperSolder())?.isAlive() ?? false;
  }

  /**
   * The enemies whose feet are strictly inside the box with these half extents. The house counts with its left edge, at
   * any height.
   */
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

  /**
   * Not used by any screen yet: for a skill that strikes all. Unless the house is added, the result is the roster's own
   * list, which shrinks with every kill.
   */
  getAllVisibleEnemies(withBoss = false): readonly BaseEnemy[] {
    const house = this.visibleHouse(withBoss);
    return house ? [...this.listed, house] : this.listed;
  }

  /**
   * The first living enemy whose hit box intersects `rect`, or else the house. Every flying bullet calls this, so it
   * must be fast.
   */
  getFirstInRect(rect: Rect): BaseEnemy | null {
    const origin = this.laneOrigin();
    const left = rect.x - origin.x;
    const bottom = rect.y - origin.y;
    for (let i = 0; i < this.listed.length; i++) {
      const enemy = this.listed[i];
      const { node } = enemy;
      const x = node.x - node.width / 2;
      if (x > left + rect.width || x + node.width * node.scaleX < left) continue;
      if (node.y <= bottom + rect.height && node.y + node.height * node.scaleY >= bottom && enemy.isAlive())
        return enemy;
    }
    const house = this.visibleHouse(true);
    return house?.isAlive() && house.getRect().intersects(rect) ? house : null;
  }

  private visibleHouse(wanted: boolean): BaseEnemy | null {
    return wanted && this.house?.isInSight() ? this.house : null;
  }

  /**
   * All lanes share one coordinate space, so a query converts its own point once instead of every enemy's position. With
   * no enemy listed the result is unused.
   */
  private laneOrigin(): Vec2 {
    return this.listed[0]?.node.parent?.getWorldPosition(probe) ?? probe;
  }
}

function remove(list: BaseEnemy[], enemy: BaseEnemy): void {
  const index = list.indexOf(enemy);
  if (index >= 0) list.copyWithin(index, index + 1).pop();
}

function cut(list: BaseEnemy[], length: number): BaseEnemy[] {
  // `pop` keeps the array's storage, whereas setting `length` to 0 would free it.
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
