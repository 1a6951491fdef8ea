import { clamp, Component, type Label, type Node, type Point } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';

const LIFE_SECONDS = 0.7;
const FADE_SECONDS = 0.2;
const POP_SECONDS = 0.12;
const SPARK_SECONDS = 0.16;
const RISE_SPEED = 100;
/** The space that one number needs. All numbers rise at the same speed, so two that start apart never overlap. */
const ROOM_X = 90;
const ROOM_Y = 32;

/** Shows a hit: a spark on the enemy and a rising damage number. Invisible while idle. */
export class HitMark extends Component {
  label!: Label;
  spark!: Node;
  private sum = 0;
  private written = 0;
  private size = 1;
  private age = LIFE_SECONDS;
  private sinceHit = 0;

  get isIdle(): boolean {
    return this.age >= LIFE_SECONDS;
  }

  get isFading(): boolean {
    return this.age >= LIFE_SECONDS - FADE_SECONDS;
  }

  /** Whether a new number at that point would overlap this mark's number. */
  covers({ x, y }: Point): boolean {
    const number = this.label.node;
    return !this.isIdle && Math.abs(x - number.x) < ROOM_X && Math.abs(y - number.y) < ROOM_Y;
  }

  begin({ x, y }: Point, big: boolean): void {
    this.sum = this.written = this.age = 0;
    this.size = big ? 1.2 : 1;
    this.label.color.set(255, big ? 226 : 255, big ? 122 : 255);
    this.label.node.setPosition(x, y);
  }

  add(amount: number, body: Point): void {
    this.sum += amount;
    this.sinceHit = 0;
    this.spark.setPosition(body.x - 10 - 20 * Math.random(), body.y + 40 * Math.random() - 20);
    this.spark.angle = 90 * Math.random();
  }

  override update(dt: number): void {
    if (this.isIdle) return;
    const number = this.label.node;
    const shown = Math.max(1, Math.round(this.sum));
    if (shown !== this.written) this.label.text = `-${NumUtil.num2Str((this.written = shown))}`;
    this.age += dt;
    this.sinceHit += dt;
    this.node.opacity = 255 * clamp((LIFE_SECONDS - this.age) / FADE_SECONDS, 0, 1);
    number.y += RISE_SPEED * dt;
    number.scale = this.size * (1 + 0.35 * Math.max(0, 1 - this.sinceHit / POP_SECONDS));
    this.spark.opacity = this.sinceHit < SPARK_SECONDS ? 255 : 0;
    this.spark.scale = 1.25 - 0.8 * Math.min(1, this.sinceHit / SPARK_SECONDS);
  }
}
