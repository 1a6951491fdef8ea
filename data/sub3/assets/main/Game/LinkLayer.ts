import {
  assign,
  clamp,
  Component,
  type FigureName,
  instantiate,
  type Node,
  type Point,
  type Prefab,
  Skeleton,
  type Vec2,
} from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { LineTypeEnum, PathPoint } from './PathPoint';
import type { PlanOne } from './PlanOne';

/** The outer lane of a wide board lies off screen: links are drawn at least this far inside the screen's edge. */
const EDGE_MARGIN = 20;
/** The same for a refused link, whose cross and numbered corners are larger. */
const WARNING_MARGIN = 30;
/** The bottom lane of a tall board lies over the prop buttons: links stay this far above the screen's bottom. */
const BOTTOM_MARGIN = 100;
/** The link of two neighbours, whose edges meet, is still this long. */
const SHORTEST = 26;
/** The winner's confetti is shot in turns from the lower corners. No prefab names it: a level starts without its file. */
export const CONFETTI = { figure: 'board/confetti', shots: 4, interval: 0.22, x: -365, y: -560 } as const;

/** Draws links, removal bursts and the winner's confetti, above the tiles and the tutorial's shade. */
export class LinkLayer extends Component {
  pathPoint: Prefab | null = null;
  xiaochu: Prefab | null = null;

  /** Draws a link through the cells, and returns the nodes of its corners. */
  createPath(cells: readonly PlanOne[], type: LineTypeEnum): Node[] {
    const reach = this.node.width / 2 - (type === LineTypeEnum.false ? WARNING_MARGIN : EDGE_MARGIN);
    const corners = cells.map((cell) => this.node.toLocal(cell.node.worldPosition));
    const floor = BOTTOM_MARGIN - this.node.height / 2;
    for (const corner of corners) corner.set(clamp(corner.x, -reach, reach), Math.max(corner.y, floor));
    const halfTile = (App.GameManage.tileWidth * cells[0].node.worldScaleX) / 2;
    const toEdge = Math.min(halfTile, (corners[0].distanceTo(corners.at(-1)!) - SHORTEST) / 2);
    moveOut(corners[0], corners[1], toEdge);
    moveOut(corners.at(-1)!, corners.at(-2)!, toEdge);
    return corners.map((_, index) => {
      const node = this.node.addChild(instantiate(this.pathPoint!));
      node.requireComponent(PathPoint).init(corners, index, type);
      return node;
    });
  }

  burst(tile: Node): void {
    this.playOnce('board/burst', this.node.toLocal(tile.worldPosition));
  }

  /** Fills the time between the win and the result screen. */
  celebrate(): void {
    const { shots, interval, x, y } = CONFETTI;
    for (let shot = 0; shot < shots; shot++) {
      const side = shot % 2 ? -1 : 1;
      this.scheduleOnce(() => {
        App.AudioManage.playSound(Mp3Enum.xiaochu);
        this.playOnce(CONFETTI.figure, { x: side * x, y }).scaleX = side;
      }, interval * shot);
    }
  }

  private playOnce(figure: FigureName, position: Point): Node {
    const node = assign(this.node.addChild(instantiate(this.xiaochu!)), { position });
    const skeleton = node.requireComponent(Skeleton);
    skeleton.figure = figure;
    skeleton.playThen('animation', () => node.destroy());
    return node;
  }
}

/** Moves a link's end out of the tile, so that the line doesn't cover the tile's picture. */
function moveOut(end: Vec2, neighbour: Vec2, distance: number): void {
  const way = neighbour.clone().subtract(end);
  const length = Math.min(distance, way.length);
  end.add(way.normalize().scale(length));
}
