// The organ kinds and the water mode's pool keys. A ball identifies what it has touched by the node's name.
import type { After } from '../../kv_res/kit/Picture';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';

export const OrganKind = { COPY: 1, COPY_AND_BOUNCE: 2, BOUNCE: 3, EAT: 4, BUFF: 5, BOSS: 6, WEAPON: 10 } as const;

export const BALL_KEY = 'BaseWaterBltPhy';

export const enemyKey = (kind: number) => `EnemyWater${kind}` as const;

type OrganKey = After<PrefabPath<'kv_battle'>, 'waterGame/'>;

/** The weapon organ has no key: it is part of the board. */
export const ORGAN_KEYS: Record<number, OrganKey> = {
  [OrganKind.COPY]: 'wAddSensor',
  [OrganKind.COPY_AND_BOUNCE]: 'wAddReflectSensor',
  [OrganKind.BOUNCE]: 'wReflectSensor',
  [OrganKind.EAT]: 'wEatSensor',
  [OrganKind.BUFF]: 'wBuffSensor',
  [OrganKind.BOSS]: 'wBossSensor',
};

export const getOrgenPrefabName = (kind: number): OrganKey | undefined => ORGAN_KEYS[kind];
