// The economy's studies, which the workers run.
import { GameConfig } from '../../../../data/sub4/assets/QoC/GameConfig';
import { userData } from '../../../../data/sub4/assets/QoC/UserData';
import { bootWar } from '../../../../data/sub4/testing/bootWar';
import { onDay, setDeviceClock } from '../../../../data/sub4/testing/gameClock';
import { startBattle } from '../../../../data/sub4/testing/playBattle';
import { withSkills } from '../collector';
import { EraPlay, type EraReport } from '../EraPlay';
import { PLAYERS } from '../players';
import { readyFor } from '../studies';
import { type Fight, watchBattle } from '../watchBattle';
import { type Evening, Regular, VISITS } from './Regular';

export interface Life {
  eras: EraReport[];
  evenings: Evening[];
}

/** Plays a regular from the first battle to the end of `lastTimeline`. Cards carry over, so this is one long run. */
export async function regularLife(lastTimeline: number, seed: number): Promise<Life> {
  // The clock must be set before the record is created, but can be set only in a running game.
  await bootWar();
  setDeviceClock(onDay(1, VISITS[0]));
  const war = await bootWar({ record: {}, seed });
  const regular = new Regular();
  const eras: EraReport[] = [];
  do eras.push(await new EraPlay(war, regular).play());
  while (eras.at(-1)!.finished && userData.proTimeline <= lastTimeline);
  return { eras, evenings: regular.evenings };
}

/** A player with half the energy level that a level is made for, and nothing but one skill at its top level. */
export async function skillAlone(skillId: number, timeline: number, level: number, seed: number): Promise<Fight> {
  await bootWar();
  const ready = readyFor(timeline, level);
  const record = {
    ...ready,
    foodSpeedLv: Math.floor(ready.foodSpeedLv! / 2),
    skills: { [skillId]: 0 },
    skillLevel: { [skillId]: GameConfig.getSkillInfo(skillId)!.statsNum.length },
    useSkills: [skillId, 0, 0],
  };
  const battle = await startBattle({ record, level, seed });
  return watchBattle(battle, withSkills(PLAYERS.plain.fight()));
}
