import type { EraReport } from './EraPlay';
import { LAZY_PLAYERS, type PlayerName } from './players';
import type { Fight } from './watchBattle';

/** Some 35 minutes of fighting. */
const BATTLES_A_DAY = 15;
const MONTH = 30;

/** An era of the plain player, and what the lazy ones made of the record with which he won its level. */
export interface TestedEra extends EraReport {
  rivals: { player: PlayerName; fight: Fight }[];
}

export type Columns<Row> = Record<string, (row: Row) => string | number | undefined>;

export function print<Row>(title: string, rows: readonly Row[], columns: Columns<Row>): void {
  const line = (cells: unknown[]) => console.log(`| ${cells.join(' | ')} |`);
  const text = (cell?: string | number) => (typeof cell === 'number' ? Math.round(cell) : (cell ?? '-'));
  console.log(`\n${title}\n`);
  line(Object.keys(columns));
  line(Object.keys(columns).map(() => '---'));
  for (const row of rows) line(Object.values(columns).map((cell) => text(cell(row))));
}

const stageOf = ({ timeline, era }: EraReport) => `${timeline}-${era}`;
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

export function printCareer(player: string, eras: readonly EraReport[]): void {
  const battlesUpTo = (era: EraReport) => sum(eras.slice(0, eras.indexOf(era) + 1).map(({ fights }) => fights.length));
  const raids = ({ fights, era }: EraReport) => fights.filter(({ level }) => level > era).map(({ kills }) => kills);
  print(`The ${player} player, era by era`, eras, {
    era: stageOf,
    'own level won at try': ({ win, tries }) => (win ? tries : `not in ${tries}`),
    'upgrades between': ({ upgrades }) => upgrades,
    'energy level': ({ win }) => win?.record.foodSpeedLv,
    boxes: ({ win }) => win?.boxes,
    'lost below it': ({ fights, era }) => fights.filter(({ level, won }) => level < era && !won).length,
    'kills above it': (era) => (raids(era).length > 0 ? `${raids(era)[0]} to ${Math.max(...raids(era))}` : undefined),
    'battles to next era': ({ fights, finished }) => (finished ? fights.length : `stuck after ${fights.length}`),
    minutes: ({ fights }) => sum(fights.map(({ seconds }) => seconds)) / 60,
    'longest wait': ({ longestWait }) => longestWait,
    day: (era) => Math.ceil(battlesUpTo(era) / BATTLES_A_DAY),
  });
  const battles = battlesUpTo(eras.at(-1)!);
  console.log(
    `\n${battles} battles, ${Math.ceil(battles / BATTLES_A_DAY)} days at ${BATTLES_A_DAY} a day (a month has ${MONTH * BATTLES_A_DAY});`,
    `something could be bought after ${Math.max(...eras.map((era) => era.longestWait))} battles at the latest.`,
  );
}

export function printWins(eras: readonly TestedEra[]): void {
  const winsOf = (name: PlayerName) => (era: TestedEra) => {
    const fights = era.rivals.filter(({ player }) => player === name).map(({ fight }) => fight);
    return `${fights.filter(({ won }) => won).length}/${fights.length}`;
  };
  const won = eras.filter((era) => era.win);
  const seen = (key: Exclude<keyof Fight, 'won'>) => (era: TestedEra) => era.win?.fight[key];
  print("The plain player's wins, and the wins of lazy players with his upgrades", won, {
    level: stageOf,
    seconds: seen('seconds'),
    pieces: seen('pieces'),
    kills: seen('kills'),
    'at the edge': seen('unseenKills'),
    'first kill s': seen('firstKill'),
    'biggest crowd': seen('crowd'),
    'boss s': seen('bossSeconds'),
    'fortress s': seen('fortressSeconds'),
    ...Object.fromEntries(LAZY_PLAYERS.map((name) => [name, winsOf(name)])),
  });
}
