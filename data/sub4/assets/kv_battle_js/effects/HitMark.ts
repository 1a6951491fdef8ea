import { Component, type Label, type Node } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';

const LIFE_SECONDS = 0.7;
const FADE_SECONDS = 0.2;
const POP_SECONDS = 0.12;
const SPARK_SECONDS = 0.16;
const RISE_SPEED = 90;
/** Hits on one enemy within this time add up in one number. */
const GATHER_SECONDS = 0.3;

/** The answer to a hit: a spark on the enemy, and a number that rises from his head. Invisible while it is idle. */
export class HitMark extends Component {
  label!: Label;
  spark!: Node;
  private target: Node | null = null;
  private sum = 0;
  private written = 0;
  private size = 1;
  private age = LIFE_SECONDS;
  private sinceHit = 0;

  get isIdle(): boolean {
    return this.age >= LIFE_SECONDS;
  }

  gathersFor(target: Node): boolean {
    return this.target === target && this.age < GATHER_SECONDS;
  }

  /** Its node stands on the middle of the enemy's body, and the number starts `above` that. */
  begin(target: Node, above: number, big: boolean): void {
    this.target = target;
    this.sum = this.written = this.age = 0;
    this.size = big ? 1.2 : 1;
    this.label.color.set(255, big ? 226 : 255, big ? 122 : 255);
    this.label.node.setPosition(40 * Math.random() - 20, above);
  }

  add(amount: number): void {
    this.sum += amount;
    this.sinceHit = 0;
    this.spark.setPosition(-10 - 20 * Math.random(), 40 * Math.random() - 20);
    this.spark.angle = 90 * Math.random();
  }

  override update(dt: number): void {
    if (this.isIdle) return;
    const number = this.label.node;
    const shown = Math.max(1, Math.round(this.sum));
    if (shown !== this.written) this.label.text = `-${NumUtil.num2Str((this.written = shown))}`;
    this.age += dt;
    this.sinceHit += dt;
    this.node.opacity = 255 * Math.max(0, Math.min(1, (LIFE_SECONDS - this.age) / FADE_SECONDS));
    number.y += RISE_SPEED * dt;
    number.scale = this.size * (1 + 0.45 * Math.max(0, 1 - this.sinceHit / POP_SECONDS));
    this.spark.opacity = this.sinceHit < SPARK_SECONDS ? 255 : 0;
    this.spark.scale = 1.25 - (0.8 * this.sinceHit) / SPARK_SECONDS;
  }
}
