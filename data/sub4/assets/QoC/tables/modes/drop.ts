import { eDoorType } from '../../enums/eDoorType';
import type { DropGameInfo, OrganTypeInfo } from '../../rows/modeRows';

const { mulDoor: TIMES, addDoor: PLUS, subDoor: MINUS, lockDoor: LOCK, portalDoor: PORTAL } = eDoorType;
const TYPES = { x: TIMES, '+': PLUS, '-': MINUS, '#': LOCK };
const STYLES = { lights: 1, lockLeft: 2, lockRight: 3, lockAcross: 4, portal: 5 };

type Sign = keyof typeof TYPES;
type Lock = `#${number}`;
type Light = `${Exclude<Sign, '#'>}${number}`;
/** The left gate and the right one, of which one may be a lock. A lock alone spans the plank. */
type Plank = `${Light}|${Light}` | `${Lock}|${Light}` | `${Light}|${Lock}` | Lock;

interface Fall {
  name: string;
  /** From the top. The portal follows the last one. */
  planks: Plank[];
  enemyNum: number;
  gap?: number;
  /** Pixels a frame at the start and at most, and what each second adds. */
  speed?: [start: number, top: number, gain: number];
}

// A level is drawn at random, so all are about as hard, and each may be somebody's first: its first two gates are there
// to find out what to do.
// oxfmt-ignore
export const FALLS: Fall[] = [
  { name: 'Slalom', enemyNum: 75, gap: 600,
    planks: ['+9|+6', '-3|+8', '+7|-3', '-6|x2', '#8|+4', '-10|+12', '+15|-9', '-12|x2', '+10|-20'] },
  { name: 'Plus or times', enemyNum: 88,
    planks: ['x2|+5', '+3|x2', '+20|x2', 'x2|+9', '#10|-4', '+10|-10', '-8|#12', '+25|x2'] },
  { name: 'Lesser evil', enemyNum: 40,
    planks: ['+20|+17', '+38|x3', '-12|-5', '-8|-17', '-19|-9', '+14|x2', '-15|-28', '#14|-6', '-24|-11'] },
  { name: 'Toll road', enemyNum: 45,
    planks: ['+10|+8', '+11|x2', '#12', '+22|x3', '+24|+9', '#30', '+20|x2', '+18|-6', '#25'] },
  { name: 'Stars or soldiers', enemyNum: 72,
    planks: ['+14|+5', 'x2|+7', '#6|+6', '-9|+22', '+8|#10', '+25|-12', '#14|+10', '-15|+20', '+8|-18'] },
  { name: 'Zigzag', enemyNum: 70, gap: 440, speed: [6, 7.5, 2],
    planks: ['+7|+4', '-2|+7', '+8|-2', '-4|+8', '+9|-4', '-5|+9', '+10|-5', '-6|+10', '#6|-3', '-6|+12', '+12|-7',
      '-8|+14'] },
  { name: 'Boom and bust', enemyNum: 60,
    planks: ['+5|x3', 'x5|+32', '-20|-24', '+60|x4', '-55|-40', '#10|-5', 'x3|+70', '-60|-85', '+15|-20'] },
  { name: 'Nosedive', enemyNum: 74, gap: 860, speed: [7, 15, 2],
    planks: ['+6|+9', '-3|+9', 'x2|-5', '+10|-8', '-10|#9', '-12|x2', '+14|-15', '-20|+16', '+18|-22'] },
];

function organOf(plank: Plank | 'portal'): Omit<OrganTypeInfo, 'id'> {
  if (plank === 'portal') return { style: STYLES.portal, type: [PORTAL], num: [0] };
  const gates = plank.split('|').map((gate) => ({ type: TYPES[gate[0] as Sign], num: Number(gate.slice(1)) }));
  const lock = gates.findIndex(({ type }) => type === LOCK);
  if (lock === 1) gates.reverse();
  return {
    style: gates.length === 1 ? STYLES.lockAcross : [STYLES.lights, STYLES.lockLeft, STYLES.lockRight][lock + 1],
    type: gates.map(({ type }) => type),
    num: gates.map(({ num }) => num),
  };
}

const planksOf = ({ planks }: Fall) => [...planks, 'portal' as const];

export function dropTables(): { dropGame: DropGameInfo[]; organType: OrganTypeInfo[] } {
  const kinds = [...new Set(FALLS.flatMap(planksOf))];
  return {
    organType: kinds.map((plank, index) => ({ id: index + 1, ...organOf(plank) })),
    dropGame: FALLS.map((fall) => {
      const organId = planksOf(fall).map((plank) => kinds.indexOf(plank) + 1);
      const { enemyNum, gap = 680, speed = [6, 8, 2] } = fall;
      return { enemyNum, roleNum: 3, organId, distance: organId.map(() => gap), fallSpeed: speed };
    }),
  };
}
