import { figureNamed, type Prefab, type PrefabEntry } from '#engine';
import { ERAS, SLOTS, slotIndex, UNIVERSES } from '../../QoC/rows/ids';
import { baseBoomPrefab, bulletPrefab, roleBulletPrefab } from '../bullets/bulletPrefabs';
import { AnimNode } from '../core/GameConst';
import { HEROES_WITH_HIT_EFFECT, PoolKey } from '../core/poolKeys';
import { dropPrefabs } from '../drops/dropPrefabs';
import { burningPrefab, oneShotPrefab, shotMarkPrefab } from '../effects/effectPrefabs';
import type { SkillItem } from '../skills/BaseSkill';
import { skillItemPrefabs } from '../skills/skillItemPrefabs';
import { weaponSupplyPopupPrefab } from '../supply/weaponSupplyPopupPrefab';
import { equipmentPrefab } from '../weapons/equipmentPrefab';
import { weaponFigure } from '../weapons/weaponArt';

const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);
const STAGES = upTo(UNIVERSES * ERAS);
const WEAPONS = upTo(STAGES.length * SLOTS.length);
const SHOOTING_WEAPONS = WEAPONS.filter((id) => slotIndex(id) > 0);
const CAR_EFFECTS = [AnimNode.CAR_SHOW, AnimNode.CAR_HIDE, AnimNode.WEAPON_SHOW, AnimNode.WEAPON_HIDE] as const;

type Path =
  | `entity/${PoolKey}`
  | `entity/skillItem/${SkillItem}`
  | `anim/${AnimNode}`
  | 'entity/baseBoom'
  | 'popup/WeaponSupplyPopup';
type Entry = [path: Path, prefab: PrefabEntry];

/** One bundle entry per id. A prefab is built only when a battle first asks for it. */
const family = (ids: readonly number[], keyOf: (id: number) => PoolKey, build: (id: number) => Prefab): Entry[] =>
  ids.map((id) => [`entity/${keyOf(id)}`, () => build(id)]);

const inFolder = (folder: 'anim' | 'entity/skillItem', prefabs: Prefab[]): Entry[] =>
  prefabs.map((prefab) => [`${folder}/${prefab.root.name}` as Path, prefab]);

/** The prefabs of the player's side that a battle pools or opens, by path in the bundle. */
export const playerPrefabs = Object.fromEntries([
  ...family(WEAPONS, PoolKey.carEquip, equipmentPrefab),
  ...family(SHOOTING_WEAPONS, PoolKey.bullet, bulletPrefab),
  // A gun has no splash in our tables. If a server's give it one, it borrows the blast of its era's lobber.
  ...family(SHOOTING_WEAPONS, PoolKey.boom, (id) =>
    oneShotPrefab(PoolKey.boom(id), weaponFigure('boom', id + 2 - slotIndex(id)), { y: 24, scale: 0.8 }),
  ),
  // For every hero: the small modes use some of their guns, even if a server's table lets the owner fight by hand.
  ...family(STAGES, PoolKey.roleBullet, roleBulletPrefab),
  ...family(HEROES_WITH_HIT_EFFECT, PoolKey.heroHit, (id) =>
    oneShotPrefab(PoolKey.heroHit(id), figureNamed(`battle/heroHit${id}`), { y: 50 }),
  ),
  ...family(STAGES, PoolKey.shotStop, shotMarkPrefab),
  ...family([2, 4], PoolKey.burning, burningPrefab),
  ...inFolder('entity/skillItem', skillItemPrefabs()),
  ...inFolder('anim', [...CAR_EFFECTS.map((key) => oneShotPrefab(key, `battle/${key}`)), ...dropPrefabs()]),
  ['entity/baseBoom', baseBoomPrefab] satisfies Entry,
  ['popup/WeaponSupplyPopup', weaponSupplyPopupPrefab] satisfies Entry,
]) as Record<Path, PrefabEntry>;
