// The shots of the bombard levels, by touch, and the simulated players who try them.
import { clamp, director, RADIANS, Vec2 } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import type { WarOptions } from '../../../../testing/bootWar';
import { doesNothing, type ModeVisit, startMode } from '../../../../testing/playMode';
import { shown } from '../../../../testing/screen';
import { MINI_MODES } from '../../../QoC/miniModes';
import { POWER } from '../../shared/cannon/ChargedCannon';
import { CannonHand } from '../../shared/testing/CannonHand';
import { bdBallItem } from '../bdBallItem';
import { BombardShooter } from '../BombardShooter';

/** Seconds to wait until a shot has had its full effect, including the boulder's roll. */
const SETTLING = 6;
/** The angles and powers in the middle of the winning ranges. */
const GOOD = { boulder: [41, 64], balloons: [63, 65], captain: 32.6 };

/** Each player's largest error in angle and power. */
export const BOMBARD_PLAYERS: Record<string, { degrees: number; power: number }> = {
  blind: { degrees: 45, power: 30 },
  plain: { degrees: 3, power: 8 },
  keen: { degrees: 1.5, power: 4 },
};

export interface BombardGame {
  won: boolean;
  shots: number;
}

export const cannonOf = ({ layer }: ModeVisit): BombardShooter => layer.getComponentInChildren(BombardShooter)!;

/** Fires on level 1 and waits for the outcome. */
export async function lob(visit: ModeVisit, angle: number, power: number, wait = SETTLING): Promise<void> {
  const hand = new CannonHand(cannonOf(visit));
  hand.hold(angle, clamp(power, POWER.min, POWER.max));
  while (!hand.releaseWhenCharged()) visit.war.stage.step();
  await visit.play(doesNothing, wait);
}

/** Puts a finger down on level 2, and drags the barrel to that angle. Returns where the finger is. */
export function pointAt(visit: ModeVisit, angle: number): Vec2 {
  const pivot = cannonOf(visit).node.worldPosition;
  const finger = new Vec2(Math.cos(angle * RADIANS), Math.sin(angle * RADIANS)).scale(300).add(pivot);
  director.input.start(pivot);
  director.input.move(finger);
  return finger;
}

/** Fires on level 2 and waits for the outcome. */
export async function ricochet(visit: ModeVisit, angle: number): Promise<void> {
  director.input.end(pointAt(visit, angle));
  await visit.play(doesNothing, SETTLING);
}

export async function playBombard(
  level: number,
  player: string,
  options: WarOptions & { seed: number },
): Promise<BombardGame> {
  const visit = await startMode(MINI_MODES.bombard, { ...options, level });
  const { degrees, power } = BOMBARD_PLAYERS[player];
  const random = seededRandom(options.seed * 7919);
  const off = (spread: number) => spread * (2 * random() - 1);
  const boulder = visit.layer.getComponentInChildren(bdBallItem);
  let shots = 0;
  if (!boulder) await ricochet(visit, GOOD.captain + off(degrees));
  for (; boulder && !visit.layer.isOver && cannonOf(visit).getBombNum() > 0; shots++) {
    const shot = shown('Enemy1') ? GOOD.boulder : GOOD.balloons;
    await lob(visit, shot[0] + off(degrees), shot[1] + off(power));
  }
  return { won: (await visit.finish(doesNothing, SETTLING)).isWin, shots: shots || 1 };
}
