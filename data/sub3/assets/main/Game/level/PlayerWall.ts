import { Component, type Skeleton } from '#engine';
import { figureOf } from './figures';
import type { LevelRun } from './LevelRun';

export const REVIVE_SECONDS = 30;
const CLOCK_STARTS_AFTER = 3;
const VICTORY_SPEED = 0.7;
/** Seconds between the end of the figure's last animation and the result screen. */
const CURTAIN_WAIT = 0.3;

/** The figure that the player must save. It starts the clock and plays the victory or death animation. */
export abstract class PlayerWall extends Component {
  spk!: Skeleton;
  isAfterFuHuo = false;
  protected run!: LevelRun;
  protected abstract readonly moves: { idle: string; victory: string; die: string };

  /** While true, the play screen shows its red warning. */
  abstract get isInDanger(): boolean;

  init(run: LevelRun): void {
    this.run = run;
    this.spk.figure = figureOf(run.level.bottomPlayer);
    this.spk.set(this.moves.idle, true);
    this.scheduleOnce(this.startClock, CLOCK_STARTS_AFTER);
  }

  /** Revives the player: adds time to the clock. */
  adHelp(): void {
    this.run.leftTime += REVIVE_SECONDS;
    this.isAfterFuHuo = true;
    console.log('adHelp: ');
  }

  /** Plays the victory. `done` runs on a timer, so that the level ends even if the figure failed to load. */
  celebrate(done: () => void): void {
    this.unschedule(this.startClock);
    this.spk.timeScale = VICTORY_SPEED;
    this.spk.set(this.moves.victory, true);
    this.scheduleOnce(done, this.spk.duration(this.moves.victory) / VICTORY_SPEED + CURTAIN_WAIT);
  }

  die(done: () => void): void {
    this.spk.set(this.moves.die);
    this.scheduleOnce(done, this.spk.duration(this.moves.die) + CURTAIN_WAIT);
  }

  protected startClock(): void {
    this.run.time_start = true;
  }
}
