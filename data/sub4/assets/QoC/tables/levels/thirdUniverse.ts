import { AFTER_THE_BOSS, assaults, big, type LevelScript, pause, shooters, small, trickle } from './LevelScript';

// oxfmt-ignore
export const THIRD_UNIVERSE: LevelScript[] = [
  // Duels: the masters step forward one at a time; at the end they come in pairs.
  {
    build: { small: 0.65, big: 3.6 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(6),
      ...assaults(9, () => [big(1, 0.6), small(5, 0.65)]),
      pause(1.6),
    ],
    horde: small(20, 0.1),
    rest: [
      ...assaults(6, () => [big(1, 0.8), small(4, 0.8)]),
      trickle(6), big(2, 1.5), ...AFTER_THE_BOSS,
    ],
  },
  // The sandstorm: paper-thin small ones without a break, in gusts.
  {
    lobberInTheMiddle: true,
    build: { small: 0.49 },
    opening: [
      small(3, 1.2), small(12, 0.71),
      ...assaults(12, (from) => [small(from(5, 9), from(65, 35) / 100), small(from(3, 13), from(50, 7) / 100)]),
    ],
    horde: small(30, 0.06),
    rest: [
      ...assaults(3, () => [small(12, 0.3), small(16, 0.07), shooters(4)]),
      small(12, 0.3), ...AFTER_THE_BOSS,
    ],
  },
  // Three trials: only small ones, only shooters, only big ones.
  {
    build: { small: 0.7, boss: 1.5 },
    opening: [
      small(3, 1.2), small(11, 0.8),
      ...assaults(10, (from) => [small(3, from(80, 60) / 100), small(from(3, 6), 0.45)]),
    ],
    horde: small(22, 0.1),
    rest: [
      trickle(2),
      ...assaults(3, (from) => [shooters(from(4, 5), 0.8), shooters(from(4, 8), from(30, 20) / 100)]),
      // The big ones are slow, so the last small ones cover their way.
      small(12, 0.4), big(2, 1.1), trickle(3),
      ...assaults(2, (from) => [big(from(2, 3), 1.1), big(from(2, 3), 0.6)]), ...AFTER_THE_BOSS,
    ],
  },
  // Tides: swells that rise and ebb, each higher.
  {
    build: { small: 0.42 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(6),
      ...assaults(2, (from) => [
        small(6, 0.6), small(from(4, 10), from(45, 30) / 100), shooters(from(1, 5), 0.1), big(from(1, 2), 0.2), small(from(5, 20), from(45, 12) / 100),
        shooters(from(1, 5), 0.1), small(from(4, 10), 0.3), small(6, 0.6), trickle(6),
      ]),
      small(6, 0.6), big(2, 0.2), small(12, 0.4), shooters(4, 0.1),
    ],
    horde: small(22, 0.14),
    rest: [
      shooters(4, 0.1), big(1, 0.2), small(12, 0.4), shooters(2, 0.2), small(6, 0.6),
      ...assaults(3, () => [trickle(2.5), shooters(1, 0.1)]), ...AFTER_THE_BOSS,
    ],
  },
  // The emperor's guard: a mighty boss, and the horde and his guards come with him.
  {
    build: { small: 0.62, boss: 1.4 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(4),
      ...assaults(9, (from) => [trickle(6), small(from(2, 8), from(46, 20) / 100), shooters(from(1, 3))]),
      trickle(2), pause(1.6),
    ],
    horde: small(30, 0.1),
    rest: [
      big(2, 0.4), shooters(3), big(2, 0.4), shooters(3), ...AFTER_THE_BOSS,
    ],
  },
  // The heavenly host: all kinds shoulder to shoulder in one unbroken column.
  {
    build: { small: 0.55 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(8),
      ...assaults(8, (from) => [small(from(5, 9), from(9, 4) / 10), shooters(from(1, 3), 0.7), big(from(1, 2), 0.8)]),
    ],
    horde: small(30, 0.12),
    rest: [
      ...assaults(3, (from) => [small(from(10, 12), 0.35), shooters(from(3, 4), 0.5), big(from(2, 3), 0.7)]),
      ...AFTER_THE_BOSS,
    ],
  },
];
