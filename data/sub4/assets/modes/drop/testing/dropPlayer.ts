// A player of the drop mode, for tests and the balance tool. The crowd is dragged by real touches, at a thumb's speed.
import { clamp, director, type Node, view } from '#engine';
import { FRAME } from '#engine/testing/headless';
import type { WarOptions } from '../../../../testing/bootWar';
import { type ModePlayer, type ModeVisit, startMode } from '../../../../testing/playMode';
import { eDoorType } from '../../../QoC/enums/eDoorType';
import { MINI_MODES } from '../../../QoC/miniModes';
import type { OrganTypeInfo } from '../../../QoC/rows/modeRows';
import { userData } from '../../../QoC/UserData';
import { dropLevel } from '../dropLevel';
import { CROWD_MIDDLE, PLANK_TEMPLATES } from '../fall/boardPrefab';
import { DropModelBase } from '../fall/DropModelBase';
import { DropPlank } from '../fall/DropPlank';
import { countAfterGate } from '../fall/DropRole';

const REACTION_SECONDS = 0.4;
const THUMB_SPEED = 900;

/** Returns the index of the gate to take on a plank, given the current soldier count. */
export type GateChoice = (organ: OrganTypeInfo, count: number) => number;

const mostSoldiers: GateChoice = ({ type, num }, count) => {
  const outcomes = type.map((kind, gate) => countAfterGate(count, kind, num[gate]));
  return outcomes.indexOf(Math.max(...outcomes));
};

export const GATE_CHOICES = {
  best: mostSoldiers,
  stars: (organ, count) => (organ.type[0] === eDoorType.lockDoor ? 0 : mostSoldiers(organ, count)),
  blind: ({ type }) => Math.floor(Math.random() * type.length),
} satisfies Record<string, GateChoice>;

/** Enters the given level, overriding the random choice of the mode's entry. */
export async function startDrop(level: number, options: WarOptions = {}): Promise<ModeVisit> {
  const { row } = MINI_MODES.drop;
  const { forcedLevel } = row;
  Object.assign(row, { forcedLevel: () => level });
  return startMode(MINI_MODES.drop, options).finally(() => Object.assign(row, { forcedLevel }));
}

/** `planned` is the count that the player's choices must leave if every chosen gate is reached. */
export function dropPlayer(visit: ModeVisit, choose: GateChoice): ModePlayer & { planned: number } {
  const board = visit.layer.node.getComponentInChildren(DropModelBase)!;
  const finger = { x: view.width / 2, y: 300 };
  const isAhead = (plank: Node) => plank.worldY > 0 && !plank.requireComponent(DropPlank).isDoSensor;
  let [plank, seenAt, goal] = [null as Node | null, 0, 0];
  director.input.start(finger);

  const player = Object.assign(play, { planned: dropLevel().roleNum || 1 });
  function play(seconds: number): void {
    if (!board.RoleNode.isValid) return director.input.cancel();
    if (userData.dropFallPause || userData.dropGameRoleNum === 0) return;
    const next = board.PlankNode.children.find(isAhead) ?? null;
    if (next && next !== plank) {
      const organ = next.requireComponent(DropPlank).organInfo!;
      const gate = choose(organ, player.planned);
      player.planned = countAfterGate(player.planned, organ.type[gate], organ.num[gate]);
      [plank, seenAt, goal] = [next, seconds, PLANK_TEMPLATES[organ.style - 1][gate].side * 120 - CROWD_MIDDLE];
    }
    if (seconds < seenAt + REACTION_SECONDS) return;
    finger.x += clamp(goal - board.RoleNode.x, -THUMB_SPEED * FRAME, THUMB_SPEED * FRAME);
    director.input.move(finger);
  }
  return player;
}
