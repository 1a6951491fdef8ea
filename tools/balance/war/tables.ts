import { longestDefeat, lostFights, minutesOf, payOfLosing } from './defeats';
import type { EraReport } from './EraPlay';
import { percent, sum } from './figures';
import { BATTLES_A_DAY, LAZY_PLAYERS, type PlayerName } from './players';
import type { Fight } from './watchBattle';

const MONTH = 30;

/** An era of the plain player, and how the lazy players did with the record that won its level. */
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

/** How near each lost battle on the era's own level came: by the convoy's way, and by the kills that the result shows. */
const lostTries = ({ fights, era }: EraReport) =>
  fights
    .filter(({ level, won }) => level === era && !won)
    .map(({ journey, killShare }) => `${percent(journey)}: ${percent(killShare)}`)
    .join(', ') || undefined;

export function printCareer(player: string, eras: readonly EraReport[]): void {
  const battlesUpTo = (era: EraReport) => sum(eras.slice(0, eras.indexOf(era) + 1).map(({ fights }) => fights.length));
  const raids = ({ fights, era }: EraReport) => fights.filter(({ level }) => level > era).map(({ kills }) => kills);
  print(`The ${player} player, era by era`, eras, {
    era: stageOf,
    'own level won at try': ({ win, tries }) => (win ? tries : `not in ${tries}`),
    'upgrades between': ({ upgrades }) => upgrades,
    'energy level': ({ win }) => win?.record.foodSpeedLv,
    'way and kills of lost tries': lostTries,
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

/** Whether a player who loses gets further each time, and whether losing pays better than winning. */
export function printDefeats(player: string, eras: readonly EraReport[]): void {
  const secondsLost = (era: EraReport) => lostFights(era).map(({ seconds }) => seconds);
  print(`The ${player} player's defeats`, eras, {
    era: stageOf,
    battles: ({ fights }) => fights.length,
    defeats: (era) => lostFights(era).length,
    'longest run of defeats': (era) => longestDefeat(era).length,
    'kills in it': (era) =>
      longestDefeat(era)
        .map(({ killShare }) => percent(killShare))
        .join(', ') || undefined,
    'shortest s': (era) => (lostFights(era).length > 0 ? Math.min(...secondsLost(era)) : undefined),
    'coins a minute of losing': (era) => percent(payOfLosing(era)),
    minutes: ({ fights }) => minutesOf(fights),
  });
}

export function printFirstBattles(eras: readonly EraReport[]): void {
  print(
    'The first battle after an evolution',
    eras.filter(({ era }) => era > 1),
    {
      era: stageOf,
      won: ({ fights }) => (fights[0].won ? 'yes' : 'no'),
      seconds: ({ fights }) => fights[0].seconds,
      'pieces lost': ({ fights }) => `${fights[0].piecesLost}/${fights[0].pieces}`,
      "hero's wounds": ({ fights }) => percent(fights[0].wounds),
      'upgrades that it paid': ({ firstPurchases }) => firstPurchases,
    },
  );
}

/** Over all battles on each level, from the first lost try to the rout in a later era. */
export function printDeadAir(eras: readonly EraReport[]): void {
  const rows = eras.map((stage) => {
    const universe = eras.filter(({ timeline }) => timeline === stage.timeline);
    const onLevel = ({ fights }: EraReport) => fights.filter(({ level }) => level === stage.era);
    return {
      stage,
      all: universe.flatMap(onLevel),
      inReach: universe.filter(({ era }) => era >= stage.era).flatMap(onLevel),
    };
  });
  const most = (fights: Fight[], figure: (fight: Fight) => number) => Math.max(...fights.map(figure));
  print('Dead air: the worst of all battles on each level', rows, {
    level: ({ stage }) => stageOf(stage),
    battles: ({ all }) => all.length,
    'kills in 10 s, from its era on': ({ inReach }) => Math.min(...inReach.map(({ earlyKills }) => earlyKills)),
    'empty road': ({ all }) => percent(most(all, ({ emptySeconds, seconds }) => emptySeconds / seconds)),
    'longest s': ({ all }) => most(all, ({ longestEmpty }) => longestEmpty).toFixed(1),
    'ending at s': ({ all }) => all.toSorted((a, b) => b.longestEmpty - a.longestEmpty)[0].longestEmptyAt,
  });
}

export function printWins(eras: readonly TestedEra[]): void {
  const winsOf = (name: PlayerName) => (era: TestedEra) => {
    const fights = era.rivals.filter(({ player }) => player === name).map(({ fight }) => fight);
    return `${fights.filter(({ won }) => won).length}/${fights.length}`;
  };
  const won = eras.filter((era) => era.win);
  const seen = (key: Exclude<keyof Fight, 'won' | 'taskGains'>) => (era: TestedEra) => era.win?.fight[key];
  print("The plain player's wins, and the wins of lazy players with his upgrades", won, {
    level: stageOf,
    seconds: seen('seconds'),
    pieces: seen('pieces'),
    lost: seen('piecesLost'),
    kills: seen('kills'),
    'at the edge': seen('unseenKills'),
    'biggest crowd': seen('crowd'),
    'boss s': seen('bossSeconds'),
    'fortress s': seen('fortressSeconds'),
    ...Object.fromEntries(LAZY_PLAYERS.map((name) => [name, winsOf(name)])),
  });
}
