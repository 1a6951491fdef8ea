/** The collision groups of all battles and boards. */
export const PhyGroup = {
  DEFAULT: 1 << 0,
  Self: 1 << 1,
  Enemy0: 1 << 2,
  Enemy1: 1 << 3,
  Enemy2: 1 << 4,
  Wall0: 1 << 5,
  Wall1: 1 << 6,
  Wall2: 1 << 7,
  EnemyDie: 1 << 8,
  WallTop: 1 << 9,
  WeaponCheck: 1 << 10,
  /** Enemy shooters: sensors that only touch the stop wall and the ceiling. */
  OnlyWall: 1 << 11,
  SafeXWall: 1 << 12,
  sideBullet: 1 << 13,
  sidePlank1: 1 << 14,
  sidePlank2: 1 << 15,
} as const;

type GroupName = keyof typeof PhyGroup;

/** Which groups collide. Each pair is listed once. */
const MEETINGS: Partial<Record<GroupName, readonly GroupName[]>> = {
  DEFAULT: ['Enemy0', 'Enemy1', 'Enemy2', 'Wall1', 'WallTop', 'sidePlank1', 'sidePlank2'],
  Enemy0: ['Enemy0', 'Wall0', 'WallTop', 'WeaponCheck'],
  Enemy1: ['Enemy1', 'Wall1', 'WallTop', 'WeaponCheck'],
  Enemy2: ['Enemy2', 'Wall2', 'WallTop', 'WeaponCheck'],
  EnemyDie: ['Wall0', 'Wall1', 'Wall2'],
  OnlyWall: ['WallTop', 'SafeXWall'],
  sideBullet: ['sideBullet', 'sidePlank1', 'sidePlank2'],
};

const NAMES = Object.keys(PhyGroup) as GroupName[];
const meet = (a: GroupName, b: GroupName) => MEETINGS[a]?.includes(b) || MEETINGS[b]?.includes(a);

/** For each group index, the bit mask of the groups that it collides with. */
export const COLLISION_MASKS = NAMES.map((a) => NAMES.reduce((mask, b) => (meet(a, b) ? mask | PhyGroup[b] : mask), 0));
