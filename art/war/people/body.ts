// The one body of all soldiers, zombies, heroes and bosses: feet at 0,0, 114 high without a hat.
import { BONE, dark } from '../ink/light';
import { posed, type Puppet } from '../ink/puppet';
import { facing, solid, type Drawing } from '../ink/shapes';
import { CLOTHES } from './clothes';
import type { Costume } from './costume';
import { FACES, MOODS, type Mood } from './faces';
import { HAND_WEAPONS } from './handWeapons';
import { HATS, MASKS } from './hats/hats';
import { bonesOf, poseOf, type Stance } from './stance';

const HAIR =
  '-29,2,4 -30,-16,7 -24,-28,2 -12,-26,2 -8,-38,2 4,-30,2 14,-37,2 18,-27,3 27,-20,3 8,-19,4 -10,-17,4 -19,-6,4 -22,4,3';
const SCARF = '#ff4a3d';

export function headOf(costume: Costume, mood: Mood): Drawing {
  const { skin, hat, hair, hero, head } = costume;
  const m = facing(costume.looks);
  if (head) return head(m, mood);
  const face = FACES[mood === 'dead' ? 'dead' : hero ? 'hero' : 'zombie'];
  return [
    solid(m.blob('-30,-3 -24,-24 0,-33 24,-25 32,-3 29,17 14,27 -8,25 -23,17'), skin, 'ball'),
    hat && MASKS.includes(hat[0]) ? [] : face(m, costume, mood),
    solid(m.ball(-20, 2, 6.5, 8.5), skin, 'ball'),
    hair ? solid(m.poly(HAIR), hair, 'ball') : [],
  ];
}

export const hatOf = ({ hat, looks }: Costume): Drawing =>
  hat ? HATS[hat[0]](facing(looks), hat[1] ?? '#6b4a8e', hat[2] ?? BONE) : [];

export function bodyOf(costume: Costume, rim = 5): Puppet {
  const { skin, hero, weapon, shoots, limbs: thickness = 1, width } = costume;
  const { trousers = dark(skin, 0.15), shoes = dark(skin, 0.1), sleeves = skin } = costume;
  const [clothes, main = skin, second = dark(main, 0.4)] = costume.clothes;
  const m = facing(costume.looks);
  const leg = (shade: number) => [
    solid(m.limb(0, 0, 0, 13, 15 * thickness, 13 * thickness), dark(trousers, shade), 'standing'),
    solid(m.poly('-9,11,5 7,11 16,17,5 15,25,3 -9,25'), dark(shoes, shade)),
  ];
  const arm = (shade: number) => [
    solid(m.limb(0, 0, 0, 17, 14 * thickness, 12 * thickness), dark(sleeves, shade), 'standing'),
    solid(m.ball(0, 22, 8.6 * thickness), dark(skin, shade), 'ball'),
  ];
  const held = weapon && [HAND_WEAPONS[weapon[0]](m, weapon[1], weapon[2])];
  const knot = hero ? solid(m.poly('-14,-36 14,-36 16,-28 -14,-26', 5), SCARF) : [];
  const limbs: Record<string, Drawing[] | undefined> = {
    farLeg: [leg(0.25)],
    nearLeg: [leg(0)],
    melee: shoots ? undefined : held,
    farArm: [arm(0.25)],
    scarf: hero ? [solid(m.poly('0,-4,4 -26,-2,6 -50,8,3 -38,12,3 -46,22,3 -18,14,8 2,6,4'), SCARF)] : undefined,
    body: [[CLOTHES[clothes](m, main, second, width), knot]],
    head: MOODS.filter((mood) => hero || mood !== 'sad').map((mood) => headOf(costume, mood)),
    hat: costume.hat && [hatOf(costume)],
    gun: shoots ? held : undefined,
    nearArm: [arm(0)],
    dropped: held,
  };
  return {
    limbs: Object.entries(limbs).flatMap(([bone, looks]) => (looks ? { bone, looks } : [])),
    rim,
    thin: rim * 0.48,
  };
}

/** A figure in one fixed stance. */
export const still = (costume: Costume, stance: Partial<Stance>, rim = 5) =>
  posed(bodyOf(costume, rim), bonesOf(costume), poseOf(costume, stance));
