import { AFTER_THE_BOSS, assaults, big, type LevelScript, pause, shooters, small, trickle } from './LevelScript';

// oxfmt-ignore
export const FIRST_UNIVERSE: LevelScript[] = [
  // The tutorial: one kind of enemy at a time. When the convoy nears the fortress its garrison storms out, so that even the
  // fastest win fills the third box.
  {
    build: { small: 1.44 },
    opening: [
      small(1, 1), pause(5.5), small(1, 0.5), pause(5), small(3, 0.5), small(9, 0.85), small(4, 0.6), small(5, 0.85),
      shooters(1, 1), small(5, 0.85), shooters(2, 1), small(4, 0.85),
      big(1, 0.8), small(6, 0.9), shooters(2, 1), small(4, 0.85), big(1, 0.8), small(5, 0.85), shooters(2, 1), small(3, 0.8),
      small(10, 0.5), pause(0.9),
    ],
    horde: small(10, 0.1),
    rest: [
      small(5, 0.7),
      ...assaults(2, (from) => [big(from(1, 2), 1), small(from(6, 9), 0.25), shooters(from(2, 3), 0.6), small(3, 1.2)]),
      ...assaults(2, () => [small(13, 0.2), shooters(2), small(13, 0.2), big(1, 0.3)]),
      small(6, 1.4), big(1, 1), shooters(1, 1), small(7, 1.3), big(1, 1), shooters(1, 1), small(16, 1.2), big(2, 1), small(60, 0.5),
    ],
  },
  // A trickle that becomes a flood.
  {
    lobberInTheMiddle: true,
    build: { small: 0.64, fortress: 2.4 },
    opening: [
      small(3, 1.2), small(7, 1.21),
      ...assaults(7, (from) => [small(from(3, 8), from(10, 3) / 10), small(from(2, 16), 0.3), small(from(2, 6), from(10, 3) / 10)]),
      shooters(4), small(8, 0.4), pause(1.6),
    ],
    horde: small(48, 0.1),
    rest: [
      ...assaults(3, (from) => [small(from(10, 12), 0.25), small(from(14, 16), 0.12), shooters(from(2, 3))]),
      small(10, 0.3), ...AFTER_THE_BOSS,
    ],
  },
  // Shooters behind a wall of big ones. Counts that start below one keep the first four assaults small.
  {
    build: { small: 0.8 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(6),
      ...assaults(7, (from) => [big(from(0.6, 3), 0.25), shooters(from(0.6, 5), 0.25), trickle(6)]),
      pause(1.6),
    ],
    horde: small(24, 0.1),
    rest: [
      trickle(3),
      ...assaults(3, (from) => [big(from(3, 4), 0.2), shooters(from(5, 6), 0.2), trickle(5)]),
      big(4, 0.2), ...AFTER_THE_BOSS,
    ],
  },
  // Two hordes: the second, twice the size, comes when the first seems to be the worst.
  {
    build: { small: 0.68 },
    opening: [
      small(3, 1.2), small(11, 0.8),
      ...assaults(7, (from) => [trickle(3), small(from(2, 4), 0.3), shooters(from(1, 2), 0.6)]),
      trickle(3), pause(1.6),
    ],
    horde: small(34, 0.08),
    rest: [
      big(2), trickle(12), shooters(3), trickle(9), big(2), trickle(6), trickle(4),
      small(34, 0.06), big(3, 0.1), small(34, 0.06), shooters(4), ...AFTER_THE_BOSS,
    ],
  },
  // Skirmishers first, then the army, and the boss behind it.
  {
    build: { small: 0.72, boss: 0.7 },
    opening: [
      small(3, 1.2), small(11, 0.8),
      ...assaults(14, (from) => [small(from(2, 4), 0.7), pause(0.7)]),
    ],
    horde: small(10, 0.3),
    rest: [
      trickle(8), shooters(8, 0.8), small(30, 0.3), big(6, 1), small(34, 0.25), shooters(8, 0.6), ...AFTER_THE_BOSS,
    ],
  },
  // The march of the giants: big ones one by one, then in ranks.
  {
    build: { small: 0.75, big: 1.3 },
    opening: [
      small(3, 1.2), small(11, 0.8), trickle(8),
      ...assaults(10, (from) => [big(from(1, 2), 0.8), trickle(from(5, 3))]),
      pause(1.6),
    ],
    horde: small(16, 0.1),
    rest: [
      ...assaults(6, (from) => [trickle(4), big(from(3, 4), 0.3)]), ...AFTER_THE_BOSS,
    ],
  },
];
