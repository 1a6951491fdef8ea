import { Button, director, game, type Node, type Point, TouchType, view } from '#engine';
import { hitTest, pointOnScreen } from '#engine/input/hitTest';
import { pathOf } from '#engine/tree/pathOf';
import { shownNodes } from './checks';
import type { Device, Subject } from './Subject';

const TOUCHES = [TouchType.START, TouchType.END];
/** How many of the nodes under a point count as touchable: overlays, such as a guide's shade, pass touches on. */
const HIT_DEPTHS = [2, 2, 3, 4];
const SCREEN_SIZES = [
  [375, 667],
  [390, 844],
  [320, 480],
  [768, 1024],
  [844, 390],
  // Half of a split screen.
  [390, 420],
] as const;
const ABSENCE_SECONDS = [1, 30, 700, 4 * 3600, 26 * 3600, 8 * 86_400];
/** The chance to press a button that ends a battle or level early, when it has been picked. */
const PAUSE_CHANCE = 0.01;
const PAUSE_BUTTON = /(GameLayer|BattleLayer|TitanLayer|UIGame)\/.*(back|pause|set)[^/]*$/i;

/** The monkey. Its own random numbers keep its choices apart from the game's. */
export class CarelessPlayer {
  /** How often each button was tapped, by path. */
  private readonly taps = new Map<string, number>();

  constructor(
    private readonly subject: Subject,
    private readonly device: Device,
    private readonly random: () => number,
  ) {}

  /** Makes one move and describes it. A monkey that `wantsOut` of a screen mostly taps buttons, Pause included. */
  move(wantsOut: boolean): string {
    const roll = this.random();
    if (wantsOut && roll > 0.5) return this.touchControl(true) ?? this.tapAnywhere();
    if (roll < 0.01) return this.resize();
    if (roll < 0.02) return this.leaveForAWhile();
    if (roll < 0.2) {
      this.device.drag(this.anyPoint(), this.anyPoint(), this.pick([2, 10, 30]));
      return 'drag';
    }
    if (roll < 0.5 && this.subject.specialMove(this.device, this.random)) return 'special move';
    return (roll > 0.3 && this.touchControl(false)) || this.tapAnywhere();
  }

  /** Seconds until the next move: often too few for an animation to end. */
  pause(): number {
    return this.pick([0, 0.02, 0.1, 0.3, 0.5, 0.8, 1.5]);
  }

  private touchControl(wantsOut: boolean): string | null {
    const depth = this.pick(HIT_DEPTHS);
    const controls = shownNodes().filter(
      (node) => this.canTouch(node, depth) && (!wantsOut || node.getComponent(Button)),
    );
    if (controls.length === 0) return null;
    // Of two controls take the less used one, so that rare screens get their turn.
    const [first, second] = [this.pick(controls), this.pick(controls)];
    const control = this.tapsOn(first) <= this.tapsOn(second) ? first : second;
    const path = pathOf(control);
    if (!wantsOut && PAUSE_BUTTON.test(path) && this.random() > PAUSE_CHANCE) return null;
    this.taps.set(path, this.tapsOn(control) + 1);

    const { device } = this;
    const point = pointOnScreen(control);
    if (this.random() < (control.getComponent(Button) ? 0.05 : 0.4)) {
      device.drag(point, pointOnScreen(this.pick(controls)));
      return `drag from ${path}`;
    }
    device.tap(point);
    if (this.random() > 0.1) return `tap ${path}`;
    device.tap(point);
    return `double tap ${path}`;
  }

  private canTouch(node: Node, depth: number): boolean {
    if (!TOUCHES.some((type) => node.hasListener(type))) return false;
    const point = pointOnScreen(node);
    if (point.x < 0 || point.y < 0 || point.x > view.width || point.y > view.height) return false;
    return hitTest(director.root, point, TOUCHES).slice(0, depth).includes(node);
  }

  private tapAnywhere(): string {
    this.device.tap(this.anyPoint());
    return 'tap anywhere';
  }

  private resize(): string {
    const [width, height] = this.pick(SCREEN_SIZES);
    this.device.resize(width, height);
    return `resize to ${width} x ${height}`;
  }

  private leaveForAWhile(): string {
    const seconds = this.pick(ABSENCE_SECONDS);
    game.hidden = true;
    this.device.skipTime(seconds);
    game.hidden = false;
    return `hide for ${seconds} s`;
  }

  private tapsOn(node: Node): number {
    return this.taps.get(pathOf(node)) ?? 0;
  }

  private anyPoint(): Point {
    return { x: this.random() * view.width, y: this.random() * view.height };
  }

  private pick<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.random() * items.length)];
  }
}
