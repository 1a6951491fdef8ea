import { clamp, DESIGN_HEIGHT, DESIGN_WIDTH, director, type Node, type Point, RADIANS, view } from '#engine';
import type { ModeVisit } from '../../../../testing/playMode';
import { type Board, type Gate, piecesOf, type XY } from '../../../QoC/tables/boards/Board';
import { PullerItem } from '../../puller/PullerItem';
import { BallBoard } from '../board/BallBoard';
import { slidBy, turnedBy } from '../board/movers';

/** Converts a position in the board's coordinate space to a point of the board's drawing. */
export const drawnAt = ({ x, y }: Point): XY => [DESIGN_WIDTH / 2 + x, DESIGN_HEIGHT / 2 - y];

/** A real board as a player sees and touches it. */
export class BoardInPlay {
  readonly script: BallBoard;
  readonly pins: PullerItem[];

  constructor(
    readonly visit: ModeVisit,
    readonly board: Board,
  ) {
    this.script = visit.layer.getComponentInChildren(BallBoard)!;
    this.pins = this.script.node.getComponentsInChildren(PullerItem);
  }

  get balls(): readonly Node[] {
    return this.script.showBulletNode.children;
  }

  get spoutX(): number {
    return drawnAt(this.script.cup)[0] + (this.board.drag?.spoutOffset ?? 0);
  }

  /** Whether neither a plank nor an eater of that number is left. */
  isBroken(number: number): boolean {
    return [`plank${number}`, `delSensor${number}`].every((name) => !this.script.node.getChildByName(name));
  }

  /** Where the gate will be after `seconds`. */
  placeOf({ at, mover }: Gate, seconds: number): XY {
    const age = this.script.age + seconds;
    if (!mover) return at;
    if ('by' in mover) return [at[0] + slidBy(mover, age), at[1]];
    const turn = turnedBy(this.board.rotateSpeed, age) * RADIANS;
    const [x, y] = [at[0] - mover.hub[0], at[1] - mover.hub[1]];
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
    return [mover.hub[0] + x * cos + y * sin, mover.hub[1] - x * sin + y * cos];
  }

  gates(numbers: readonly number[] = []): Gate[] {
    return piecesOf(this.board, 'gate').filter((gate) => numbers.includes(gate.number));
  }

  /** A real touch, clear of all pins, that moves the spout towards `x` by at most `most` pixels. */
  dragTowards(x: number, most = Infinity): void {
    const way = clamp(x - this.spoutX, -most, most);
    if (!this.board.drag || Math.abs(way) < 0.5) return;
    const from = { x: view.width / 2, y: view.height / 2 + 400 };
    director.input.start(from);
    director.input.move({ ...from, x: from.x + way });
    director.input.end({ ...from, x: from.x + way });
  }

  tap(pin: number): void {
    this.visit.war.stage.tap(this.pins[pin].pullHeader);
  }
}
