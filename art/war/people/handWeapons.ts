import { dark, pale } from '../ink/light';
import { flat, solid, stroke, type Drawing, type Pen } from '../ink/shapes';

const wood = '#b9753a';

/** Hand weapons: grip at 0,0, pointing up; the arm turns them. `a` and `b` are a weapon's colours. */
export const HAND_WEAPONS: Record<string, (m: Pen, a?: string, b?: string) => Drawing> = {
  none: () => [],
  club: (m, a = wood) => [
    solid(m.poly('-4,10 -10,-32,6 -6,-52,9 8,-52,9 13,-32,6 5,10', 3), a, 'standing'),
    solid(m.poly('-9,-38 -18,-42 -9,-45', 1), '#fff1d6'),
    solid(m.poly('11,-30 20,-34 11,-38', 1), '#fff1d6'),
  ],
  axe: (m, a = '#9fb0c4') => [
    solid(m.rect(-4, -50, 8, 64, 3), wood, 'standing'),
    solid(m.poly('-8,-52 10,-54 25,-46,2 23,-24,2 8,-32 -8,-32', 3), a),
  ],
  spear: (m, a = '#dfe8f4', b = '#e8413c') => [
    solid(m.rect(-3.5, -52, 7, 78, 3), wood, 'standing'),
    solid(m.poly('-9,-50 0,-78,1 9,-50 0,-43', 2), a),
    solid(m.rect(-6, -48, 12, 6, 2), b),
  ],
  cutlass: (m, a = '#dfe8f4', b = '#ffc22e') => [
    solid(m.poly('-5,-6 -4,-34,6 4,-58 12,-36,8 7,-6', 1), a, 'standing'),
    solid(m.rect(-10, -9, 21, 7, 3), b),
    solid(m.rect(-3.5, -4, 7, 16, 3), '#7a4526'),
  ],
  bomb: (m, a = '#4a4560', b = '#ff9a2e') => [
    solid(m.rect(-5, -36, 10, 9, 2), dark(a, 0.1)),
    solid(m.ball(0, -14, 17), a, 'glossy'),
    stroke(m.arc(0, -36, 3, -46, 12, -46), '#e6d2a8', 4, { rim: true }),
    solid(m.poly('13,-58 16,-50 24,-50 18,-45 20,-37 13,-41 6,-37 8,-45 3,-50 10,-50', 1), b),
  ],
  wrench: (m, a = '#a7b7c9') => [
    solid(
      m.poly('-5,14,4 -5,-32 -13,-42,3 -11,-57,2 -4,-57 -4,-46 4,-46 4,-57 11,-57,2 13,-42,3 5,-32 5,14,4', 1),
      a,
      'standing',
    ),
  ],
  pick: (m, a = '#9fb0c4') => [
    solid(m.rect(-4, -52, 8, 66, 3), wood, 'standing'),
    solid(m.poly('-30,-34,1 -14,-54 0,-58 14,-54 30,-34,1 12,-45,5 -12,-45,5', 6), a),
  ],
  sabre: (m, a = '#5df2ff', b = '#3a3560') => [
    flat(m.rect(-8, -66, 16, 62, 8), a, 0.35),
    solid(m.rect(-4, -62, 8, 58, 4), '#f2ffff'),
    solid(m.rect(-5, -6, 10, 20, 3), b, 'standing'),
  ],
  trident: (m, a = '#ff8a2e', b = '#4a3048') => [
    solid(m.rect(-3.5, -44, 7, 70, 3), b, 'standing'),
    solid(m.poly('-18,-70,1 -12,-50 -4,-48 0,-76,1 4,-48 12,-50 18,-70,1 18,-44,6 0,-36,4 -18,-44,6', 2), a),
  ],
  sword: (m, a = '#e6eef8', b = '#e8413c') => [
    solid(m.poly('-5,-8 -5,-58 0,-68 5,-58 5,-8', 1), a, 'standing'),
    solid(m.rect(-10, -10, 20, 6, 3), '#ffc22e'),
    solid(m.rect(-3.5, -5, 7, 16, 3), b),
    stroke(m.arc(0, 12, -3, 20, -10, 22), b, 3.5, { rim: true }),
  ],
  fan: (m, a = '#ff6a5a', b = '#fff1d6') => [
    solid(m.poly('0,4,3 -26,-30 -10,-44,6 10,-44,6 26,-30'), b),
    stroke(m.line('0,0 -17,-34') + m.line('0,0 0,-40') + m.line('0,0 17,-34'), a, 3),
  ],
  musket: (m, a = '#8f9db2', b = '#9a5a30') => [
    solid(m.rect(-4, -62, 9, 50, 2), a, 'standing'),
    solid(m.poly('-7,20 -5,-34,3 5,-34,3 6,4,2 9,22'), b, 'standing'),
    solid(m.rect(-7, -40, 14, 6, 2), '#ffc22e'),
  ],
  rifle: (m, a = '#59637a', b = '#7c8a56') => [
    solid(m.rect(-3, -60, 6, 26, 2), a, 'standing'),
    solid(m.poly('-7,-38 7,-38 8,4 11,22,3 0,22,3 -7,2', 2), b, 'standing'),
    solid(m.rect(4, -26, 13, 9, 2), a),
  ],
  ray: (m, a = '#ff5fb0', b = '#e8f0ff') => [
    solid(m.ball(0, -50, 6), a, 'glossy'),
    solid(m.rect(-3, -46, 6, 14, 2), '#8a94b8'),
    solid(m.rect(-12, -36, 24, 5, 2), a),
    solid(m.rect(-10, -29, 20, 5, 2), a),
    solid(m.poly('-8,-24 8,-24 9,2 3,16,3 -6,16,3 -8,0,3'), b, 'standing'),
  ],
  smg: (m, a = '#3f3a68', b = '#5df2ff') => [
    solid(m.rect(-3, -50, 6, 20, 2), '#9aa6c8', 'standing'),
    solid(m.poly('-9,-34 8,-34 8,4 2,16 -7,14', 3), a, 'standing'),
    flat(m.rect(-4, -28, 4, 24, 2), b),
    solid(m.rect(6, -22, 14, 8, 2), a),
  ],
  pipe: (m, a = '#8d9ab5', b = '#ff7a4a') => [
    solid(m.rect(-4, -50, 9, 64, 3), a, 'standing'),
    solid(m.poly('-6,-58 20,-58 20,-44 -6,-44', 3), a),
    solid(m.rect(16, -61, 7, 20, 2), pale(a, 0.3)),
    solid(m.rect(-8, -36, 17, 6, 2), b),
  ],
  hammer: (m, a = '#8fa0c8', b = '#ffe04a') => [
    solid(m.rect(-4, -46, 8, 60, 3), wood, 'standing'),
    solid(m.poly('-21,-66 21,-66 21,-40 -21,-40', 5), a),
    solid(m.rect(-24, -67, 8, 28, 3), pale(a, 0.3), 'standing'),
    solid(m.rect(16, -67, 8, 28, 3), pale(a, 0.3), 'standing'),
    flat(m.poly('3,-63 -6,-52 0,-52 -3,-43 7,-55 1,-55', 1), b),
  ],
  icicle: (m, a = '#9ae4ff', b = '#5a5a90') => [
    solid(m.poly('-8,-8,2 -11,-40 -2,-72,1 9,-44 8,-8,2'), a, 'standing'),
    solid(m.rect(-5, -9, 10, 22, 4), b, 'standing'),
    solid(m.rect(-10, -12, 20, 7, 3), '#fff'),
  ],
  scythe: (m, a = '#4affd0', b = '#8a6ad0') => [
    solid(m.rect(-4, -56, 8, 76, 3), b, 'standing'),
    solid(m.poly('-8,-62 10,-64 38,-50,8 46,-22,1 24,-42,8 -6,-48', 3), a),
  ],
  paddle: (m, a = '#e8b06a', b = '#ff7a4a') => [
    solid(m.rect(-3.5, -40, 7, 62, 3), wood, 'standing'),
    solid(m.poly('-4,-32 -13,-46,6 -11,-76,7 11,-76,7 13,-46,6 4,-32', 2), a),
    flat(m.rect(-11, -64, 22, 7), b),
  ],
  halberd: (m, a = '#e6eef8', b = '#ff5a4a') => [
    solid(m.rect(-3.5, -56, 7, 78, 3), '#8a3a48', 'standing'),
    solid(m.poly('-6,-52 0,-82,1 6,-52', 2), a),
    solid(m.poly('3,-58 24,-66,3 28,-50,8 22,-34,3 3,-42', 2), a),
    solid(m.poly('-5,-46 6,-46 10,-30 0,-25 -9,-30', 2), b),
  ],
  staff: (m, a = '#5df2ff', b = '#8a6a4a') => [
    solid(m.rect(-4, -46, 8, 68, 3), b, 'standing'),
    solid(m.poly('-14,-46 -17,-66 -9,-60 0,-48 9,-60 17,-66 14,-46 4,-36 -4,-36', 3), b),
    solid(m.ball(0, -64, 11), a, 'glossy'),
  ],
  flute: (m, a = '#7af0e0', b = '#ff7a9a') => [
    solid(m.rect(-5, -56, 10, 70, 5), a, 'standing'),
    [-44, -32, -20].map((y) => flat(m.ball(1, y, 2.4), dark(a, 0.6))),
    stroke(m.arc(0, 10, 6, 20, 16, 20), b, 4, { rim: true }),
  ],
  crossbow: (m, a = '#c8d4e4', b = '#9a5a30') => [
    solid(m.poly('-30,-30,3 -22,-45 0,-52,8 22,-45 30,-30,3 18,-38 0,-43,8 -18,-38', 6), a),
    solid(m.poly('-6,-46,2 6,-46,2 7,2,3 10,20 -4,20 -7,2,3'), b, 'standing'),
    solid(m.poly('-5,-54 0,-68 5,-54', 1), '#ff5a4a'),
  ],
  blowpipe: (m, a = '#a8c85a', b = '#ff7ac0') => [
    solid(m.rect(-5, -60, 10, 76, 4), a, 'standing'),
    stroke(m.line('-4,-36 5,-36') + m.line('-4,-12 5,-12'), dark(a, 0.4), 3),
    solid(m.rect(-7, -64, 14, 8, 3), b),
  ],
};
