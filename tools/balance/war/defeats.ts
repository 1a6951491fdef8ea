import type { EraReport } from './EraPlay';
import { mean, sum } from './figures';

type LevelFight = EraReport['fights'][0];

/** Seconds between two battles, spent on the result and on purchases. */
const SECONDS_AT_HOME = 12;

export const minutesOf = (fights: readonly LevelFight[]): number =>
  sum(fights.map(({ seconds }) => seconds + SECONDS_AT_HOME)) / 60;

const coinsPerMinute = (fights: readonly LevelFight[]) => sum(fights.map(({ income }) => income)) / minutesOf(fights);

export const lostFights = ({ fights }: EraReport): LevelFight[] => fights.filter(({ won }) => !won);

/** The longest stretch of battles that each go on from the one before. */
function longestRun(fights: readonly LevelFight[], goesOn: (fight: LevelFight, last?: LevelFight) => boolean) {
  let [run, longest]: LevelFight[][] = [[], []];
  for (const fight of fights) {
    if (goesOn(fight, run.at(-1))) run = [...run, fight];
    else run = goesOn(fight) ? [fight] : [];
    if (run.length > longest.length) longest = run;
  }
  return longest;
}

export const longestDefeat = ({ fights }: EraReport): LevelFight[] => longestRun(fights, ({ won }) => !won);

/** How often at most a player won the same level without another battle between. */
export const mostReplays = ({ fights }: EraReport): number =>
  longestRun(fights, ({ won, level }, last) => won && (!last || last.level === level)).length;

/** For each defeat right after another on the same level: whether it got further. */
export const progressInDefeat = ({ fights }: EraReport): boolean[] =>
  fights.flatMap((fight, index) => {
    const last = fights[index - 1];
    return last && !last.won && !fight.won && last.level === fight.level ? fight.killShare > last.killShare : [];
  });

/** What a minute on the best-paid lost level earned, as a share of a minute on the best-paid won one. */
export function payOfLosing(era: EraReport): number {
  const bestOf = (fights: readonly LevelFight[]) =>
    Math.max(
      0,
      ...[...new Set(fights.map(({ level }) => level))].map((level) =>
        coinsPerMinute(fights.filter((fight) => fight.level === level)),
      ),
    );
  return bestOf(lostFights(era)) / bestOf(era.fights.filter(({ won }) => won));
}

export const meanRun = (eras: readonly EraReport[]): number => mean(eras.map((era) => longestDefeat(era).length));
