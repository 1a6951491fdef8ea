import { AFTER_THE_BOSS, assaults, big, type LevelScript, pause, shooters, small, trickle } from './LevelScript';

// oxfmt-ignore
export const SECOND_UNIVERSE: LevelScript[] = [
  // Packs to a steady beat, each bigger than the last and with a leader in front.
  {
    build: { small: 0.75 },
    opening: [
      small(3, 1.2), small(8, 0.82), trickle(6),
      ...assaults(7, (from) => [big(1), small(from(3, 14), from(38, 6) / 100), trickle(6)]),
      pause(1),
    ],
    horde: small(28, 0.06),
    rest: [
      trickle(4),
      ...assaults(3, (from) => [big(2), small(from(16, 19), 0.06), trickle(5)]),
      big(2), ...AFTER_THE_BOSS,
    ],
  },
  // The firing line: hardly anything but shooters.
  {
    build: { small: 0.6, shooters: 0.42, boss: 0.64 },
    opening: [
      small(3, 1.2), small(8, 0.82), trickle(6),
      ...assaults(10, (from) => [shooters(Math.max(1, from(-4, 8)), 0.35), small(from(7, 4), 0.6)]),
      pause(1),
    ],
    horde: shooters(14, 0.15),
    rest: [
      ...assaults(6, (from) => [small(4, 0.55), shooters(from(7, 9), 0.35)]), ...AFTER_THE_BOSS,
    ],
  },
  // The avalanche: a long calm, then everything at once.
  {
    opening: [
      small(3, 1.2), small(8, 0.82),
      ...assaults(9, (from) => [trickle(5), small(from(2, 4), 0.3), shooters(1, 0.8)]),
      trickle(2), pause(1),
    ],
    horde: small(80, 0.04),
    rest: [
      big(6, 0.1), small(30, 0.05), shooters(6, 0.1), trickle(6), trickle(6), ...AFTER_THE_BOSS,
    ],
  },
  // The stampede: the horde is a herd of big ones, and more herds follow.
  {
    build: { small: 0.65, big: 0.6 },
    opening: [
      small(3, 1.2), small(8, 0.82), trickle(7),
      ...assaults(10, (from) => [big(from(1, 4), 0.12), trickle(5)]),
      trickle(1),
    ],
    horde: big(14, 0.12),
    rest: [
      ...assaults(6, (from) => [trickle(from(5, 3)), big(from(3, 6), 0.12)]), ...AFTER_THE_BOSS,
    ],
  },
  // The eye of the storm: when the wind drops, the boss comes alone.
  {
    build: { small: 0.5, boss: 0.8 },
    opening: [
      small(3, 1.2), small(8, 0.82), trickle(8),
      ...assaults(9, (from) => [small(from(3, 7), from(6, 2) / 10), shooters(from(1, 2)), small(from(2, 5), 0.4)]),
      pause(1),
    ],
    horde: small(26, 0.1),
    rest: [
      shooters(4), small(30, 0.2), big(3, 0.7), small(35, 0.2), trickle(10), ...AFTER_THE_BOSS,
    ],
  },
  // The gate: a light road to a huge fortress, whose garrison pours out.
  {
    build: { small: 0.62, boss: 0.6, fortress: 2 },
    opening: [
      small(3, 1.2), small(8, 0.82),
      ...assaults(7, (from) => [trickle(6), small(from(2, 8), 0.2), shooters(from(1, 3))]),
      trickle(3), pause(1),
    ],
    horde: small(20, 0.1),
    rest: [
      ...assaults(3, () => [trickle(5), big(2), shooters(2)]),
      trickle(5), big(2), ...AFTER_THE_BOSS,
    ],
  },
];
