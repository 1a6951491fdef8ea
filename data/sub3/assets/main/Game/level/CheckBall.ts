import { Collider, Component, ContactEvent } from '#engine';
import { App } from '../../Core/App';
import { Mp3Enum } from '../../Core/AudioManage';
import { Ball, STONE_TAG } from './Ball';
import type { LevelRun } from './LevelRun';
import type { StoneSupply } from './StoneSupply';

/**
 * What a zone does with an entering stone: counts it as halfway or as fallen, recycles it, or holds back the refill.
 */
export const CheckType = { CheckMid: 1, CheckDown: 2, CheckRecy: 3, CheckLev3: 4 } as const;
export type CheckType = (typeof CheckType)[keyof typeof CheckType];

const REFILL_SECONDS = 2;
const REFILL_STONES = 40;
/** No refill above this many stones: a hollowed-out board could hold 500, too many for a cheap phone. */
const MOST_BEFORE_REFILL = 220;

/** A sensor zone for stones. Only zones listen for contacts, since stones touch each other thousands of times. */
export class CheckBall extends Component {
  type: CheckType = CheckType.CheckMid;
  private run!: LevelRun;
  private stones!: StoneSupply;
  private readonly ballList = new Set<Collider>();
  private timer = 0;

  init(run: LevelRun, stones: StoneSupply): void {
    this.run = run;
    this.stones = stones;
    const sensor = this.node.requireComponent(Collider);
    sensor.on(ContactEvent.BEGIN, (_, other) => other.tag === STONE_TAG && this.onEnter(other), this);
    sensor.on(ContactEvent.END, (_, other) => this.ballList.delete(other), this);
  }

  override update(dt: number): void {
    if (this.type !== CheckType.CheckLev3 || !this.run.isUnderWay) return;
    this.timer += dt;
    if (this.timer <= REFILL_SECONDS) return;
    this.timer = 0;
    if (this.ballList.size === 0 && this.stones.count <= MOST_BEFORE_REFILL) this.stones.createBall(REFILL_STONES);
  }

  private onEnter(stone: Collider): void {
    if (this.type === CheckType.CheckMid) this.run.midBall++;
    else if (this.type === CheckType.CheckDown) this.countFallen(stone.node.requireComponent(Ball));
    else if (this.type === CheckType.CheckRecy) this.stones.recycle(stone.node);
    else this.ballList.add(stone);
  }

  private countFallen(ball: Ball): void {
    if (ball.isDown) return;
    ball.isDown = true;
    this.run.downBall++;
    App.AudioManage.playSound(Mp3Enum.stone);
  }
}
