import type { BattleInfo, WaveRow } from '../../QoC/rows/battleRows';
import { FrameCounter } from '../core/FrameCounter';
import { FRAME } from '../core/framesIn';

/** A plan without `round` has no horde, one without `bossNum` no boss. */
export interface WavePlan
  extends Pick<BattleInfo, 'initTime' | 'initRule' | 'rule'>, Partial<Pick<BattleInfo, 'round' | 'bossNum'>> {
  /** Whether the pauses in `rule` use up `initTime`, as those in `initRule` always do. */
  readonly loopPausesTakeTime?: boolean;
}

/** One enemy that is due. */
export interface WaveOrder {
  enemyId: number;
  /** Seconds that the enemy has already walked from the house. */
  aheadTime: number;
  /** Small groups keep to the middle lane. */
  middle: boolean;
  /** The number of the enemy's wave row, from 1. */
  wave: number;
  lastOfRow: boolean;
}

export interface WaveListener {
  onEnemyDue(order: WaveOrder): void;
  onHordeBegins(size: number): void;
  onBossDue(): void;
}

const IDLE: WaveRow = [0, 0, Infinity];
const SMALL_GROUP = 3;

/** Times a level's waves: `initRule` once, then `rule` in an endless loop, if there is one. */
export class WaveSchedule {
  /** Negative within `initRule` (-1 is its last row), then the index into `rule`. */
  round: number;
  private row = IDLE;
  private leftInRow = 0;
  private waited = 0;
  private readonly frames = new FrameCounter();
  private _markBossRound: number | null = null;

  constructor(
    private readonly plan: WavePlan,
    private readonly listener: WaveListener,
  ) {
    this.round = -plan.initRule.length;
  }

  get wave(): number {
    return this.round + this.plan.initRule.length + 1;
  }

  /** Plays the first `initTime` seconds at once, so that the road is not empty when the battle opens. */
  playAhead(): void {
    if (this.plan.initTime > 0) this.playRuleAhead(this.playInitRuleAhead(this.plan.initTime));
    else this.round--;
    this._addRound();
    if (this.plan.bossNum !== undefined) this._markBossRound = this.round + this.plan.bossNum;
  }

  /** A horde comes faster than a slow phone's frames, so one of those may bring several enemies. */
  step(dt: number): void {
    for (let frames = this.frames.advance(dt); frames > 0; frames--) this.stepFrame();
  }

  private stepFrame(): void {
    this.waited += FRAME;
    if (this.waited <= this.row[2]) return;
    this.waited = 0;
    this.leftInRow--;
    this.order(this.row, 0);
    this._checkCreateBoss();
    if (this.leftInRow <= 0) this._addRound();
  }

  /** Returns the time that is left. The row in which the time runs out is still spawned completely. */
  private playInitRuleAhead(time: number): number {
    for (const row of this.plan.initRule) {
      this.announceHorde(row);
      time = this.playRowAhead(row, time, true);
      if (time <= 0) break;
      this.round++;
    }
    return time;
  }

  private playRuleAhead(time: number): void {
    const { rule } = this.plan;
    if (!rule || time <= 0) return;
    // Stop after a pass that used no time, or the loop would never end.
    for (let before = Infinity; time < before;) {
      before = time;
      for (const [index, row] of rule.entries()) {
        this.round = index;
        time = this.playRowAhead(row, time, this.plan.loopPausesTakeTime);
        if (time < 0) return;
      }
    }
  }

  /** Returns the time that is left. */
  private playRowAhead(row: WaveRow, time: number, pausesTakeTime = false): number {
    const [enemyId, count] = row;
    const steps = pausesTakeTime && enemyId === 0 && count === 0 ? 1 : count;
    for (let i = 0; i < steps; i++) {
      time -= row[2];
      this.order(row, Math.max(0, time));
    }
    return time;
  }

  private _addRound(): void {
    const { initRule, rule } = this.plan;
    this.round++;
    if (this.round < 0) {
      this.row = initRule[initRule.length + this.round];
      this.announceHorde(this.row);
    } else if (rule?.length) {
      if (this.round >= rule.length) this.round = 0;
      this.row = rule[this.round];
    } else {
      this.row = IDLE;
    }
    this.leftInRow = this.row[1];
  }

  private _checkCreateBoss(): void {
    if (this.round !== this._markBossRound) return;
    this._markBossRound = null;
    this.listener.onBossDue();
  }

  private announceHorde(row: WaveRow): void {
    if (this.wave === this.plan.round) this.listener.onHordeBegins(row[1]);
  }

  private order([enemyId, count]: WaveRow, aheadTime: number): void {
    if (enemyId === 0) return;
    const middle = count < SMALL_GROUP;
    this.listener.onEnemyDue({ enemyId, aheadTime, middle, wave: this.wave, lastOfRow: this.leftInRow <= 0 });
  }
}

/** The number of enemies that one pass through the rows holds. */
export function countEnemies(rows: readonly WaveRow[] = []): number {
  return rows.reduce((sum, [enemyId, count]) => (enemyId === 0 ? sum : sum + count), 0);
}

/** The ids of the enemies in the rows, in order of first appearance. */
export function enemyKinds(rows: readonly WaveRow[]): number[] {
  return [...new Set(rows.filter(([enemyId, count]) => enemyId !== 0 && count > 0).map(([enemyId]) => enemyId))];
}
