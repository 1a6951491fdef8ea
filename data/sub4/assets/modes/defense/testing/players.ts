// Simulated players of the defense mode. They act by touch alone.
import { clamp, director, view } from '#engine';
import type { ModePlayer } from '../../../../testing/playMode';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { LANES, MIDDLE_LANE } from '../../../kv_battle/core/lanes';
import { userData } from '../../../QoC/UserData';
import { POWER } from '../../shared/cannon/ChargedCannon';
import { CannonHand } from '../../shared/testing/CannonHand';
import { defenseRow } from '../../shared/wall/defenseRow';
import { DEFENSE, DEFENSE_BOARDS } from '../boards';
import { DefenseShooter } from '../DefenseShooter';
import { landings } from './flight';

interface Habits {
  /** Seconds from shot to shot, if there is something to shoot at. */
  pause: number;
  /** The largest error in angle and power. */
  degrees: number;
  power: number;
  /** Whether the player aims at the horde. */
  aims: boolean;
}

export const DEFENSE_PLAYERS: Record<string, Habits> = {
  idle: { pause: Infinity, degrees: 0, power: 0, aims: false },
  blind: { pause: 2.2, degrees: 45, power: 30, aims: false },
  plain: { pause: 2.6, degrees: 5, power: 10, aims: true },
  keen: { pause: 2.2, degrees: 2, power: 4, aims: true },
};

const BLIND_SHOT = { angle: 35, power: 45 };
/** The grid of shots that a player considers: angles 4° apart, powers 5 apart. */
const [ANGLES, POWERS] = [26, 13];
const NEIGHBOURS = [-1, 1, -ANGLES, ANGLES];
const BLAST = 150;
/** The enemies' speed in pixels a second, jumps included. */
const WALKING_SPEED = 180;
/** The fewest expected kills for which a player fires. */
const WORTH_A_SHELL = 4;

/** Every shot in the grid, with the places on the road where its shells explode. */
function shotsOnBoard() {
  const { gates } = DEFENSE_BOARDS[userData.curDfGameLevel - 1];
  const floor = DEFENSE.roadOrigin - view.height / 2 + LANES[MIDDLE_LANE].y + 60;
  return Array.from({ length: ANGLES * POWERS }, (_, index) => {
    const [angle, power] = [(index % ANGLES) * 4 - 20, POWER.min + 5 * Math.floor(index / ANGLES)];
    const bursts = landings(gates, angle, power, floor).filter(({ x }) => x > DEFENSE.wallX + 40 && x < 475);
    return { angle, power, bursts };
  });
}

export function defensePlayer({ pause, degrees, power, aims }: Habits, random: () => number): ModePlayer {
  const { fireDamage = 0, chargingSpeed } = defenseRow();
  const hand = new CannonHand(director.root.getComponentInChildren(DefenseShooter)!);
  const shots = aims ? shotsOnBoard() : [];
  const off = (spread: number) => spread * (2 * random() - 1);
  const chargeTime = (wanted: number) => (wanted - POWER.min) / (chargingSpeed + 10);
  let lastShot = 0;

  function expectedKills(shot: (typeof shots)[number]): number {
    let kills = 0;
    for (const { node } of gameMgr.checkEnemies) {
      if (node.x < DEFENSE.wallX) continue;
      let hits = 0;
      for (const { x, seconds } of shot.bursts) {
        const walked = node.x - WALKING_SPEED * (chargeTime(shot.power) + seconds);
        if (Math.abs(x - Math.max(walked, Math.min(node.x, DEFENSE.wallX + 100))) < BLAST) hits++;
      }
      kills += Math.min(1.5, fireDamage * hits);
    }
    return kills;
  }

  function bestShot() {
    const kills = shots.map(expectedKills);
    // The aim is not exact, so prefer a shot whose neighbours in the grid are good too.
    const worths = kills.map(
      (own, index) => NEIGHBOURS.reduce((sum, step) => sum + (kills[index + step] ?? own), own) / 5,
    );
    const most = Math.max(...worths);
    return most < WORTH_A_SHELL ? undefined : shots[worths.indexOf(most)];
  }

  // Touch early enough for the charge to be ready when the pause is over.
  const leastWait = Math.max(defenseRow().fireCooldown + 0.05, pause - chargeTime(60));
  return (seconds) => {
    if (hand.isHolding) {
      if (hand.releaseWhenCharged()) lastShot = seconds;
    } else if (seconds - lastShot >= leastWait) {
      const shot = aims ? bestShot() : BLIND_SHOT;
      if (shot) hand.hold(shot.angle + off(degrees), clamp(shot.power + off(power), POWER.min, POWER.max));
      else lastShot += 0.3;
    }
  };
}
