// Computes where a shot and its copies land, by geometry alone: what a player learns after a few shots.
import { physics, PIXELS_PER_UNIT, RADIANS } from '#engine';
import { FRAME } from '#engine/testing/headless';
import { GATE_HEIGHT } from '../../../QoC/tables/boards/gateHeights';
import { SHELL } from '../../shared/cannon/CannonShell';
import { GateFunction } from '../../shared/gates/BaseSensor';
import { BARREL } from '../../shared/places';
import { DEFENSE, type GatePlace } from '../boards';

export interface Landing {
  x: number;
  /** Seconds since the shot. */
  seconds: number;
}

interface Flight extends Landing {
  y: number;
  vx: number;
  vy: number;
  met: readonly GatePlace[];
}

const COPY_FRAMES = 6;

const touches = (gate: GatePlace, { x, y }: Flight) =>
  Math.abs(x - gate.x) < gate.width / 2 + SHELL.radius && Math.abs(y - gate.y) < GATE_HEIGHT / 2 + SHELL.radius;

/** Only copying gates are considered. `floor` is a y measured from the middle of the screen. */
export function landings(gates: readonly GatePlace[], angle: number, power: number, floor: number): Landing[] {
  const [dx, dy] = [Math.cos(angle * RADIANS), Math.sin(angle * RADIANS)];
  const speed = (power / SHELL.mass) * PIXELS_PER_UNIT;
  const gravity = physics.gravity.y * SHELL.gravityScale * PIXELS_PER_UNIT;
  const { x, y } = DEFENSE.pivot;
  const shells: Flight[] = [
    { x: x + dx * BARREL, y: y + dy * BARREL, vx: dx * speed, vy: dy * speed, seconds: 0, met: [] },
  ];
  for (const shell of shells) {
    const due = new Map<number, Pick<Flight, 'met'> & { count: number }>();
    for (let frame = 0; shell.y > floor; frame++) {
      shell.vy += gravity * FRAME;
      shell.x += shell.vx * FRAME;
      shell.y += shell.vy * FRAME;
      shell.seconds += FRAME;
      const gate = gates.find(
        (it) => it.funcTag === GateFunction.CLONE && !shell.met.includes(it) && touches(it, shell),
      );
      if (gate) due.set(frame + COPY_FRAMES, { count: gate.exParams, met: (shell.met = [...shell.met, gate]) });
      const { count = 0, met = [] } = due.get(frame) ?? {};
      for (let i = 0; i < count; i++) {
        const share = 0.6 + (0.4 * i) / count;
        shells.push({ ...shell, vx: shell.vx * share, vy: shell.vy * share, met });
      }
    }
  }
  return shells;
}
