// What gifts, tasks, cards and skills are worth: a regular beside the plain player, who ignores them all.
import { DailyTaskType } from '../../../../data/sub4/assets/QoC/GameConfig';
import { type Counts, DailyTaskState } from '../../../../data/sub4/assets/QoC/record/GameRecord';
import { type DailyTaskInfo, isDrawable } from '../../../../data/sub4/assets/QoC/rows/homeRows';
import { buildGameTables } from '../../../../data/sub4/assets/QoC/tables/gameTables';
import type { EraReport } from '../EraPlay';
import { percent, sum } from '../figures';
import { BATTLES_A_DAY } from '../players';
import type { LevelPlan } from '../studies';
import { print, printCareer } from '../tables';
import { taskKey } from '../watchBattle';
import type { Workers } from '../Workers';
import type { Evening } from './Regular';
import type { Life } from './studies';

const TABLES = buildGameTables();

const daysBefore = (timeline: number, eras: readonly EraReport[]) =>
  sum(eras.filter((era) => era.timeline < timeline).map(({ fights }) => fights.length)) / BATTLES_A_DAY;

function printEvenings(evenings: readonly Evening[]): void {
  const levelsOf = (levels: Counts) =>
    Object.entries(levels)
      .map((pair) => pair.join(':'))
      .join(' ') || undefined;
  print('What the regular owns in the evening (skills as id:level)', evenings, {
    day: ({ day }) => day,
    era: ({ record }) => `${record.timeline}-${record.era}`,
    tasks: ({ record }) =>
      Object.values(record.dailyTasks).filter(({ state }) => state === DailyTaskState.RECEIVED).length,
    'draws of ten': ({ record }) => record.drawCount10,
    cards: ({ record }) => Object.keys(record.cardLevel).length,
    'their levels': ({ record }) => sum(Object.values(record.cardLevel)),
    attack: ({ bonuses }) => percent(bonuses.extraDamage),
    armour: ({ bonuses }) => percent(bonuses.extraHp),
    hero: ({ bonuses }) => percent(bonuses.extraRoleHp),
    'energy/s': ({ bonuses }) => bonuses.extraFoodSpeed.toFixed(2),
    coins: ({ bonuses }) => percent(bonuses.extraCoin),
    skills: ({ record }) => levelsOf(record.skillLevel),
    equipped: ({ record }) => record.useSkills.filter(Boolean).join(' ') || undefined,
  });
}

/** The most battles in a row that the task's highest target takes, whenever in a career it is drawn. */
function battlesFor(task: DailyTaskInfo, eras: readonly EraReport[]): number {
  // A player with an open task never plays a level beyond the current era.
  const fights = eras.flatMap(({ fights, era }) => fights.filter(({ level }) => level <= era));
  const gains = fights
    .slice(TABLES.funcOpen.dailyTask!.conditionNum)
    .map((fight) => fight.taskGains[taskKey(task.conditionType, task.unitType)] ?? 0);
  const needs = gains.map((_, first) => {
    let progress = 0;
    return 1 + gains.slice(first).findIndex((gain) => (progress += gain) >= task.range2 - 1);
  });
  return Math.max(...needs);
}

function printTasks(eras: readonly EraReport[]): void {
  const tasks = Object.values(TABLES.dailyTask).filter(
    (task) => isDrawable(task) && task.conditionType !== DailyTaskType.VIDEO,
  );
  print('The tasks, at their highest target and at the worst moment of the plain player', tasks, {
    task: ({ desc }) => desc,
    target: ({ range2 }) => range2 - 1,
    battles: (task) => battlesFor(task, eras),
  });
}

export function printEconomy(lives: readonly Life[], plain: readonly EraReport[]): void {
  printCareer('regular', lives[0].eras);
  printEvenings(lives[0].evenings);
  printTasks(plain);
  const next = [...new Set(plain.map(({ timeline }) => timeline + 1))];
  print('Days until a universe is reached', next, {
    universe: (timeline) => timeline,
    plain: (timeline) => daysBefore(timeline, plain).toFixed(1),
    regulars: (timeline) => lives.map(({ eras }) => daysBefore(timeline, eras).toFixed(1)).join(', '),
    share: (timeline) =>
      lives.map(({ eras }) => percent(daysBefore(timeline, eras) / daysBefore(timeline, plain))).join(', '),
  });
}

/** Every skill on every level of those universes. */
export async function balanceSkills(levels: readonly LevelPlan[], workers: Workers): Promise<void> {
  const ids = Object.keys(TABLES.skillCopywriting).map(Number);
  const rows = ids.map(async (id) => ({
    id,
    fights: await Promise.all(
      levels.map(({ timeline, level, seed }) => workers.run('skillAlone', id, timeline, level, seed)),
    ),
  }));
  print('One skill at its top level, for a player with half the energy level that he needs', await Promise.all(rows), {
    skill: ({ id }) => `${id} ${TABLES.skill.find((row) => row.id === id)!.desc}`,
    wins: ({ fights }) => `${fights.filter(({ won }) => won).length}/${fights.length}`,
    'longest battle s': ({ fights }) => Math.max(...fights.map(({ seconds }) => seconds)),
  });
}
