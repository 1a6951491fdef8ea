import { director, DirectorEvent } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import { CarelessPlayer } from './CarelessPlayer';
import { brokenNumbers, GrowthWatch, shownNodes, textsOf } from './checks';
import type { Device, GameName, Play, Subject, Visit } from './Subject';

const SUBJECTS: Record<GameName, () => Promise<Subject>> = {
  war: async () => (await import('./war')).war,
  link: async () => (await import('./link')).link,
};

/** After this time on one screen the monkey looks for a way out. */
const PATIENCE_SECONDS = 180;
/** A screen that the monkey cannot leave in this time has no way back. */
const STUCK_SECONDS = 420;
const MOVES_SHOWN = 8;
/** The upgrade page logs this as an error, but it is no fault: the player gets a toast. */
const REFUSED_PURCHASE = /errMsg"?: ?['"]金币不足/;

/** Lets the monkey loose on the running game, and notes all that goes wrong. */
export class MonkeyRun {
  readonly play: Play = { seconds: 0, screens: {}, faults: {}, amounts: [] };
  /** The last few. */
  private readonly moves: string[] = [];

  /** Takes down an error with its stack, and the moves before it. The page's own errors must be sent here. */
  readonly note = (fault: string): void => {
    if (REFUSED_PURCHASE.test(fault)) return;
    const [title, ...stack] = fault.split('\n');
    this.play.faults[title] ??= [...stack.slice(0, 12), ...this.moves].join('\n');
  };

  async run(device: Device, { game, seed, seconds }: Visit): Promise<void> {
    const { play, moves, note } = this;
    const subject = await SUBJECTS[game]();
    const monkey = new CarelessPlayer(subject, device, seededRandom(seed + 1));
    const growth = new GrowthWatch(subject);
    director.on(DirectorEvent.AFTER_UPDATE, (dt: number) => void (play.seconds += dt));
    let [screen, since] = ['', 0];
    while (play.seconds < seconds) {
      if (subject.screen() !== screen) {
        [screen, since] = [subject.screen(), play.seconds];
        if (subject.isAtHome()) {
          play.amounts.push(await device.amounts());
          growth.sample().forEach(note);
        }
      }
      const stay = play.seconds - since;
      if (stay > STUCK_SECONDS) return note(`No way out of ${screen}\n${textsOf(shownNodes()).join(' | ')}`);
      play.screens[screen] = (play.screens[screen] ?? 0) + 1;
      if (moves.length === MOVES_SHOWN) moves.shift();
      moves.push(`  ${play.seconds.toFixed(1)} s, ${screen}: ${monkey.move(stay > PATIENCE_SECONDS)}`);
      const pause = monkey.pause();
      await device.run(pause);
      faultsOf(subject).forEach(note);
      for (const key of subject.unsaved()) note(`${key} has changed, but is not saved`);
    }
  }
}

/** Broken texts are faults of their own: the engine reports them. */
const faultsOf = (subject: Subject): string[] => [...brokenNumbers(subject.record()), ...subject.impossibleTotals()];
