// The key poses of all moves. A bare number is a turn in degrees, clockwise.
import type { Pose } from '../../core/bones';
import type { FaceName } from './faces';
import type { Bone } from './skeleton';

/** `at` runs from 0 to 1; `plank` is how far the plank leans towards the figure. */
export type KeyPose = Pose<Exclude<Bone, 'plank'>> & { at: number; face: FaceName; plank?: number };

// oxfmt-ignore
const STAND = { armN1: 12, armN2: -16, armF1: -10, armF2: -14, hairB: 0 };
// oxfmt-ignore
const BRACE = { hip: { x: -8, y: 2 }, torso: 16, head: -12, armF1: -100, armF2: -10, armN1: -78, armN2: -28,
  legF1: -30, legF2: 31, legN1: 44, legN2: 2, skirt: 10, hairB: -8, hat: -6 };
// oxfmt-ignore
const CROUCH = { torso: 10, head: 2, armN1: 40, armN2: -80, armF1: -30, armF2: -80,
  legN1: 36, legN2: -58, legF1: -40, legF2: 58, skirt: 4, hairB: -10 };

// oxfmt-ignore
const LEAN = { plank: 14, hip: { x: 4, y: 1 }, torso: 6, head: -4, armF1: -119, armF2: -13, armN1: -94, armN2: -11,
  legF1: -10, legF2: 12, legN1: 14, legN2: 2, hairB: 0 };
// oxfmt-ignore
const LIFT = { plank: 20, hip: { x: 0, y: 3 }, torso: 12, head: -14, armF1: -136, armF2: -14, armN1: -103, armN2: -11,
  legF1: -26, legF2: 30, legN1: 38, legN2: 2, skirt: 8, hairB: -6, hat: -6 };
// oxfmt-ignore
const SINK = { plank: 37, hip: { x: -12, y: 18 }, torso: -3, head: -18, armF1: -108, armF2: -41, armN1: -94, armN2: -11,
  legF1: -70, legF2: 84, legN1: 34, legN2: 44, skirt: 4, hairB: -16, hat: -16 };

// oxfmt-ignore
const CHEER: KeyPose[] = [
  { at: 0, face: 'happy', ...CROUCH },
  { at: .2, face: 'joy', root: { y: -24 }, torso: -4, head: -6, armN1: 112, armN2: 32, armF1: -116, armF2: -30,
    legN1: 14, legN2: 16, legF1: -16, legF2: 8, hairB: 26, hat: { y: 3 } },
  { at: .42, face: 'joy', root: { y: -48 }, torso: -8, head: -4, armN1: 132, armN2: 4, armF1: -134, armF2: -4,
    legN1: 40, legN2: 50, legF1: -36, legF2: 18, skirt: -4, hairB: 8, hat: { y: -16, turn: 8 } },
  { at: .62, face: 'happy', root: { y: -20 }, torso: 3, head: 6, armN1: 108, armN2: 40, armF1: -112, armF2: -38,
    legN1: 12, legN2: 10, legF1: -14, legF2: 10, hairB: -26, hat: { y: -12, turn: -8 } },
  { at: .8, face: 'happy', torso: 10, head: 6, armN1: 84, armN2: 50, armF1: -88, armF2: -46,
    legN1: 36, legN2: -56, legF1: -40, legF2: 56, skirt: 4, hairB: -14, hat: { y: 2 } },
  { at: 1, face: 'happy', ...CROUCH }];

// oxfmt-ignore
export const MOVES: Record<string, { seconds: number; keys: KeyPose[] }> = {
  idle: { seconds: 1.6, keys: [
    { at: 0, face: 'calm', ...STAND },
    { at: .5, face: 'calm', hip: { y: 3 }, torso: 1, head: { turn: -2, y: 1.5 }, armN1: 17, armN2: -24, armF1: -15, armF2: -18,
      hairB: 6, hat: { y: 1 }, legN1: 4, legN2: -6, legF1: -6, legF2: 7, skirt: 0 },
    { at: .8, face: 'blink', hip: { y: 1 }, torso: 0, head: 2, armN1: 13, armN2: -18, armF1: -11, armF2: -15,
      hairB: 2, legN1: 1, legN2: -2, legF1: -2, legF2: 2 },
    { at: 1, face: 'calm', ...STAND }] },

  push5: { seconds: .8, keys: [
    { at: 0, face: 'push', ...BRACE },
    { at: .25, face: 'strain', hip: { x: -13, y: 7 }, torso: 23, head: -20, armF1: -72, armF2: -46, armN1: -46, armN2: -70,
      legF1: -46, legF2: 52, legN1: 52, legN2: 6, skirt: 14, hairB: -22, hat: -10 },
    { at: .5, face: 'push', hip: { x: -9, y: 1 }, torso: 13, head: -8, armF1: -101, armF2: -7, armN1: -82, armN2: -20,
      legN1: -20, legN2: 26, legF1: 36, legF2: 6, skirt: 6, hairB: 4, hat: -2 },
    { at: .75, face: 'scared', hip: { x: -13, y: 7 }, torso: 22, head: -18, armF1: -74, armF2: -44, armN1: -48, armN2: -66,
      legN1: -44, legN2: 50, legF1: 50, legF2: 8, skirt: 14, hairB: -18, hat: -10 },
    { at: 1, face: 'push', ...BRACE }] },

  push1: { seconds: .35, keys: [
    { at: 0, face: 'calm', ...STAND },
    { at: .45, face: 'scared', hip: { x: -10, y: 3 }, torso: -6, head: -10, armF1: -112, armF2: -24, armN1: -84, armN2: -40,
      legF1: -34, legF2: 26, legN1: 30, legN2: 10, skirt: 6, hairB: 16, hat: { y: -8, turn: -8 } },
    { at: 1, face: 'push', ...BRACE }] },

  push3: { seconds: 1, keys: [
    { at: 0, face: 'push', ...BRACE },
    { at: .3, face: 'strain', ...BRACE, hip: { x: -11, y: 5 }, torso: 20, head: -17, armF1: -86, armF2: -30, armN1: -60, armN2: -52, legF1: -37, legF2: 42, legN1: 48, hairB: -16, hat: -9 },
    { at: .65, face: 'push', ...BRACE, hip: { x: -9, y: 3 }, torso: 17, head: -10, hairB: -2, hat: -4 },
    { at: 1, face: 'push', ...BRACE }] },

  victory: { seconds: 1, keys: CHEER },

  die: { seconds: 1.4, keys: [
    { at: 0, face: 'scared', hip: { x: -6 }, torso: 18, head: -14, armF1: -80, armF2: -40, armN1: -56, armN2: -60,
      legF1: -40, legF2: 46, legN1: 48, legN2: 4, skirt: 12, hairB: -14 },
    { at: .16, face: 'scared', root: { x: 8, y: -30, turn: 8 }, torso: -14, head: -12, armF1: -128, armF2: -30, armN1: 118, armN2: 36,
      legN1: 34, legN2: 20, legF1: -40, legF2: 10, skirt: -8, hairB: 40, hat: { y: -26, turn: -14 } },
    { at: .36, face: 'scared', root: { x: 18, y: -52, turn: -34 }, torso: -10, head: -6, armF1: -136, armF2: -10, armN1: 126, armN2: 10,
      legN1: -20, legN2: 26, legF1: -56, legF2: 30, hairB: 60, hat: { x: 34, y: -58, turn: -70 } },
    { at: .56, face: 'dead', root: { x: 66, y: -54, turn: -86 }, torso: -2, head: 8, armF1: -110, armF2: -20, armN1: -70, armN2: -10,
      legN1: -50, legN2: 34, legF1: -70, legF2: 40, skirt: -12, hairB: { turn: 150, x: 20 }, hat: { x: 108, y: 10, turn: -160 } },
    { at: .74, face: 'dead', root: { x: 66, y: -66, turn: -92 }, torso: 2, head: -6, armF1: -60, armF2: -30, armN1: -30, armN2: -30,
      legN1: -40, legN2: 50, legF1: -56, legF2: 60, skirt: -8, hairB: { turn: 186, x: 34 }, hat: { x: 88, y: 100, turn: -240 } },
    { at: 1, face: 'dead', root: { x: 66, y: -52, turn: -90 }, head: 4, armF1: 24, armF2: 10, armN1: 10, armN2: -24,
      legN1: -12, legN2: 16, legF1: -20, legF2: 24, skirt: -4, hairB: { turn: 176, x: 34 }, hat: { x: 42, y: 148, turn: -270 } }] },

  // On the win screen the figure dances, on the lose screen it lies there and waves for help.
  victory_jiesuan: { seconds: 1.2, keys: CHEER },

  die_jiesuan: { seconds: 1.8, keys: [0, .25, .5, .75, 1].map((at, i) => ({
  at, face: 'plead', root: { x: 66, y: -50, turn: -90 }, torso: i % 2 ? 44 : 38, head: i % 2 ? -6 : 2, armF1: i % 2 ? 64 : 70, armF2: -20,
  armN1: [-96, -76, -96, -76, -96][i], armN2: [-16, 20, -16, 20, -16][i], legN1: i % 2 ? -30 : -24, legN2: i % 2 ? 56 : 48, legF1: -10, legF2: 14,
  skirt: -4, hairB: i % 2 ? 66 : 56, hat: { x: -10, y: 6, turn: -26 } })) },


  // Holding up the plank.
  banzi_idle: { seconds: 1.6, keys: [
  { at: 0, face: 'calm', ...LEAN },
  { at: .5, face: 'calm', ...LEAN, plank: 15, hip: { x: 3, y: 4 }, torso: 8, head: { turn: -8, y: 1 }, armF1: -123, armN1: -96, legF1: -16, legF2: 22, legN1: 18, hairB: 6, hat: { y: 1 } },
  { at: .8, face: 'blink', ...LEAN },
  { at: 1, face: 'calm', ...LEAN }] },

  banzi_push1: { seconds: .5, keys: [
  { at: 0, face: 'scared', ...LEAN },
  { at: .35, face: 'scared', plank: 34, hip: { x: -12, y: 14 }, torso: -2, head: -14, armF1: -103, armF2: -36, armN1: -90, armN2: -11,
    legF1: -60, legF2: 74, legN1: 32, legN2: 36, skirt: 4, hairB: 24, hat: { turn: -14, y: -10 } },
  { at: 1, face: 'push', ...LIFT }] },

  banzi_push2: { seconds: 1, keys: [
  { at: 0, face: 'push', ...LIFT },
  { at: .25, face: 'strain', plank: 31, hip: { x: -8, y: 12 }, torso: 4, head: -18, armF1: -116, armF2: -37, armN1: -98, armN2: -11,
    legF1: -56, legF2: 68, legN1: 40, legN2: 22, skirt: 8, hairB: -12, hat: -12 },
  { at: .5, face: 'push', plank: 18, hip: { x: 2, y: 2 }, torso: 14, head: -16, armF1: -141, armF2: -13, armN1: -107, armN2: -11,
    legF1: -20, legF2: 22, legN1: 42, legN2: 2, skirt: 8, hairB: 2, hat: -4 },
  { at: .75, face: 'scared', ...SINK },
  { at: 1, face: 'push', ...LIFT }] },

  banzi_victory: { seconds: 1, keys: CHEER },

  // The plank stands still for half a second, then it falls in one blow.
  banzi_die: { seconds: 1.3, keys: [
  { at: 0, face: 'scared', ...SINK, plank: 33, root: { y: -5.3 } },
  { at: .13, face: 'scared', plank: 33, root: { x: 4, y: -26, turn: -16 }, torso: -14, head: -12, armF1: -138, armF2: -24, armN1: -150, armN2: 20,
    legF1: -44, legF2: 26, legN1: 6, legN2: 40, skirt: -4, hairB: 46, hat: { y: -22, turn: -10 } },
  { at: .28, face: 'scared', plank: 33, root: { x: 50, y: -58, turn: -82 }, torso: -6, head: -4, armF1: -112, armF2: -20, armN1: -96, armN2: -16,
    legF1: -58, legF2: 30, legN1: -30, legN2: 24, skirt: -10, hairB: { turn: 150, x: 24 }, hat: { x: 70, y: 0, turn: -80 } },
  { at: .384, face: 'scared', plank: 33, root: { x: 52, y: -52, turn: -90 }, head: 4, armF1: -104, armF2: -10, armN1: -88, armN2: -12,
    legF1: -30, legF2: 40, legN1: -14, legN2: 30, skirt: -4, hairB: { turn: 180, x: 34 }, hat: { x: 100, y: 60, turn: -170 } },
  { at: .386, face: 'dead', plank: 90, root: { x: 52, y: -50, turn: -90 }, head: -4, armF1: -206, armF2: 10, armN1: -196, armN2: -8,
    legF1: 6, legF2: 0, legN1: -6, legN2: 4, skirt: -4, hairB: { turn: 190, x: 34 }, hat: { x: 104, y: 64, turn: -176 } },
  { at: .58, face: 'dead', plank: 90, root: { x: 52, y: -52, turn: -90 }, head: 5, armF1: -190, armF2: 4, armN1: -184, armN2: -4,
    legF1: 2, legF2: 2, legN1: -2, legN2: 4, skirt: -4, hairB: { turn: 176, x: 34 }, hat: { x: 74, y: 118, turn: -262 } },
  { at: 1, face: 'dead', plank: 90, root: { x: 52, y: -52, turn: -90 }, head: 2, armF1: -194, armF2: 4, armN1: -188, armN2: -4,
    legF1: 2, legF2: 2, legN1: -2, legN2: 4, skirt: -4, hairB: { turn: 176, x: 34 }, hat: { x: 38, y: 122, turn: -270 } }] },
};
