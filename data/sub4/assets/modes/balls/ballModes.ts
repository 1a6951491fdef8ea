import type { FigureName, Point } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { MiniMode } from '../../QoC/MiniMode';
import { MINI_MODES } from '../../QoC/miniModes';
import { BALL_FIELDS, type BallFields } from '../../QoC/player/BattleChoice';
import type { WaveRow } from '../../QoC/rows/battleRows';
import type { BallBoardInfo } from '../../QoC/rows/modeRows';
import { userData } from '../../QoC/UserData';

/**
 * Everything that differs between the three marble modes. Levels and gates count from 1; a ball from the cup has source
 * 0.
 */
export interface BallMode {
  readonly mini: MiniMode;
  /** The current level's row, waves and enemy hit points, and the fields that `copyRow` has written. */
  readonly levelRow: () => BallBoardInfo | undefined;
  readonly waves: () => readonly WaveRow[];
  readonly enemyHp: (enemyId: number) => number;
  readonly fields: BallFields;

  // The board.
  /** Whether `gate` leaves a ball alone that the gate `source` has multiplied. */
  readonly gateIgnores: (gate: number, source: number) => boolean;
  readonly cappedFactor: (factor: number, level: number) => number;
  /** Seconds from a ball touching a gate until its copies appear. */
  readonly copyDelay: number;
  /** The largest random x offset, in pixels, of a ball from the cup and of a copy. */
  readonly cupSpread: (level: number) => number;
  readonly copySpread: number;
  readonly randomDensity: boolean;
  /** If absent, balls keep their template's gravity scale. */
  readonly gravityScale?: number;
  /** The leftward speed that "containBottom2" gives a ball, in physics units a second. */
  readonly beltSpeed: number;
  /** If true, eaters destroy balls and break when full; if false, they only count. */
  readonly eatersSwallow: boolean;
  /** A ball becomes ammunition `after` seconds after touching or leaving "getBulletSensor". */
  readonly collect: { readonly on: 'touching' | 'leaving'; readonly after: number };

  // The battle.
  readonly laneShift: number;
  /** The x of the hero's car, and the width of the box that enemies' bullets hit. */
  readonly car: { readonly x: number; readonly width: number };
  /** Where board and car meet. The battle is shown scaled down around this point. */
  readonly ammoInlet: Point;
  readonly heroBarLift: number;
  readonly loopPausesTakeTime: boolean;
  readonly piercingLevel?: number;

  // The hero's gun.
  readonly range: number;
  /** The hero's attack period is divided by this. */
  readonly firePace: (level: number) => number;
  /** The levels on which gun 53 is a laser. */
  readonly laserLevels: readonly number[];
  /** The era whose skin the hero wears with a new gun; undefined keeps the current skin. */
  readonly skinFor: (gun: number, level: number) => number | undefined;
  /** The figure to switch to with the laser. The same skin in the hero's usual figure holds a cutlass. */
  readonly laserHero?: FigureName;
  readonly noAmmoLog?: string;
}

const SIDE_LASER_LEVELS = [4, 5, 6, 7, 8, 9];

/** The puller and gunner modes: the battle lies above the board, and a lift brings the balls up. */
const BATTLE_ABOVE = {
  randomDensity: true,
  collect: { on: 'touching', after: 0.03 },
  laneShift: 500,
  car: { x: -45, width: 400 },
  ammoInlet: { x: -245, y: 420 },
  heroBarLift: 0,
  loopPausesTakeTime: false,
  range: 600,
  firePace: () => 10,
  laserLevels: [5, 6, 7],
  skinFor: (gun, level) => (level <= 5 ? gun : undefined),
} satisfies Partial<BallMode>;

export const BALL_MODES: Readonly<Record<'side' | 'puller' | 'gunner', BallMode>> = {
  side: {
    mini: MINI_MODES.side,
    levelRow: () => GameConfig.getSideGameInfo(userData.curSideGameLevel),
    waves: userData.getSideGameRule,
    enemyHp: userData.getSideEmemyHP,
    fields: BALL_FIELDS.side,
    gateIgnores: () => false,
    cappedFactor: (factor) => Math.min(factor, 15),
    copyDelay: 0.05,
    cupSpread: () => 0,
    copySpread: 0,
    randomDensity: false,
    beltSpeed: 0,
    eatersSwallow: false,
    collect: { on: 'leaving', after: 0.1 },
    laneShift: -350,
    car: { x: -95, width: 560 },
    ammoInlet: { x: -220, y: -420 },
    heroBarLift: 10,
    loopPausesTakeTime: true,
    piercingLevel: 7,
    range: 650,
    firePace: (level) => (level === 2 ? 20 : 10),
    laserLevels: SIDE_LASER_LEVELS,
    skinFor: (gun, level) => (level === 3 ? gun : SIDE_LASER_LEVELS.includes(level) ? 4 : undefined),
    laserHero: 'marbles/laserHero/laserHero',
    noAmmoLog: '副玩法，子弹不足.',
  },

  puller: {
    ...BATTLE_ABOVE,
    mini: MINI_MODES.puller,
    levelRow: () => GameConfig.getPullerGameInfo(userData.curPullerGameLevel),
    waves: userData.getPullerGameRule,
    enemyHp: userData.getPullerEmemyHP,
    fields: BALL_FIELDS.puller,
    gateIgnores: (gate, source) => gate < source,
    cappedFactor: (factor) => Math.min(factor, 10),
    copyDelay: 0.05,
    cupSpread: (level) => (level === 6 ? 0 : 3),
    copySpread: 0,
    beltSpeed: 30,
    eatersSwallow: false,
  },

  gunner: {
    ...BATTLE_ABOVE,
    mini: MINI_MODES.gunner,
    levelRow: () => GameConfig.getGunerGameInfo(userData.curGunerGameLevel),
    waves: userData.getGunerGameRule,
    enemyHp: userData.getGunerEmemyHP,
    fields: BALL_FIELDS.guner,
    gateIgnores: (gate, source) => source !== 0 && gate > source,
    cappedFactor: (factor, level) => (factor < 10 ? factor : level === 4 ? 2 : 5),
    copyDelay: 0.03,
    cupSpread: () => 0,
    copySpread: 2,
    gravityScale: -1,
    beltSpeed: 50,
    eatersSwallow: true,
  },
};
