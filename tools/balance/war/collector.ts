// Simulates a dungeon player's cards and skills day by day, drawn and upgraded through the game's own operations.
import { ESkillType } from '../../../data/sub4/assets/kv_battle/core/GameConst';
import { gameMgr } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import { SKILL_USE_UNLOCK } from '../../../data/sub4/assets/kv_res/HomeConst';
import type { GameRecord } from '../../../data/sub4/assets/QoC/record/GameRecord';
import { ServerManager } from '../../../data/sub4/assets/QoC/ServerManager';
import { userData } from '../../../data/sub4/assets/QoC/UserData';
import type { Strategy } from '../../../data/sub4/testing/playBattle';

/** Day 0 is when the boss dungeon opens, a regular's second day. The rates are a regular's: see `--regulars`. */
const CARDS = { atFirst: 10, aDay: 7 };
const SKILLS = { firstDay: 4, aDay: 2, daysToASlot: 4 };
/** Skills are cast at a boss or at a crowd of this size. */
const CROWD = 12;

/** Enough currency for any number of days. */
export const RICHES: Partial<GameRecord> = { diamond: 1e6, silver: 1e6 };

async function upgradeAll(owned: object, upgrade: (id: number) => Promise<unknown>): Promise<void> {
  for (const id of Object.keys(owned)) while (await upgrade(Number(id)).catch(() => null));
}

/** Gives the running game's player, who must have `RICHES`, the cards and skills of that day. */
export async function collectUntil(day: number): Promise<void> {
  const server = ServerManager.instance;
  const daysOfSkills = Math.max(0, day - SKILLS.firstDay + 1);
  for (let draw = 0; draw < CARDS.atFirst + CARDS.aDay * day; draw++) await server.drawCardOne(false);
  for (let draw = 0; draw < SKILLS.aDay * daysOfSkills; draw++) await server.drawSkillOne();
  await upgradeAndEquip(Math.min(SKILL_USE_UNLOCK.length, Math.ceil(daysOfSkills / SKILLS.daysToASlot)));
}

/** Spends all spare copies, equips the highest skills in `slots` slots, and updates `userData`. */
export async function upgradeAndEquip(slots: number): Promise<void> {
  const server = ServerManager.instance;
  await upgradeAll(server.snapshot().cards, server.upgradeCard);
  await upgradeAll(server.snapshot().skills, server.upgradeSkill);

  const { skillLevel, useSkills } = server.snapshot();
  for (const id of useSkills.filter(Boolean)) await server.unUseSkill(id);
  const best = Object.keys(skillLevel)
    .map(Number)
    // This skill needs timing that the simulated player lacks.
    .filter((id) => id !== ESkillType.E_Explosion)
    .sort((a, b) => skillLevel[b] - skillLevel[a]);
  for (const [slot, id] of best.slice(0, slots).entries()) await server.useSkill(id, slot);
  userData.init(server.snapshot());
}

/** Adds to `fight`: casts the equipped skills in turn when under pressure. */
export function withSkills(fight: Strategy): Strategy {
  let [slot, nextCast] = [0, 0];
  return (battle) => {
    fight(battle);
    const { checkEnemies, gameTime, blockNum } = gameMgr;
    if (gameTime < nextCast || blockNum === 0 || !userData.useSkills[slot]) return;
    if (checkEnemies.length < CROWD && !checkEnemies.some((enemy) => enemy.isBoss())) return;
    battle.tap(`技能${++slot}`);
    nextCast = gameTime + 10;
  };
}
