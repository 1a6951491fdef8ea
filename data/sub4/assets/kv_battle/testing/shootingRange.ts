// The real main battle as a shooting range: no waves, a convoy that stands, and targets that hold still.
import { onTestFinished } from 'vitest';
import { audio, AudioEvent, type ComponentType, director, type Emitter, type Node, RigidBody } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { GameConfig } from '../../QoC/GameConfig';
import type { GameRecord } from '../../QoC/record/GameRecord';
import { SLOTS, unitId } from '../../QoC/rows/ids';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { SelfCar } from '../convoy/SelfCar';
import { addPiece } from '../convoy/weaponCars';
import { BATTLE_BUNDLE } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { laneSelector } from '../core/lanes';
import { layerMgr } from '../core/LayerHelper';
import { PoolKey } from '../core/poolKeys';
import { EffectLayer } from '../effects/EffectLayer';
import { LaneEnemy } from '../enemies/LaneEnemy';
import { WaveSpawner } from '../waves/WaveSpawner';
import { RoleWeapon } from '../weapons/RoleWeapon';

const ALL_GUIDES = 2 ** 30 - 1;
export const TARGET_HP = 1e9;

interface RangeOptions extends Partial<GameRecord> {
  /** Whether the hero attacks. Off by default. */
  hero?: boolean;
  /** Runs on the home page, just before the battle is entered. */
  before?: () => void;
}

export interface Target {
  enemy: LaneEnemy;
  /** The damage of each hit that the enemy has taken. */
  hits: number[];
}

/** Starts a battle with the era's three weapons, and returns when it runs. */
export async function shootingRange({ hero = false, before, ...record }: RangeOptions = {}) {
  const heroList = SLOTS.map((slot) => unitId(record.timeline ?? 1, record.era ?? 1, slot));
  const war = await bootWar({ record: { heroList, unlockHeroList: heroList, weakGuide: ALL_GUIDES, ...record } });
  fixReaches();
  before?.();
  SceneManager.instance.runScene('Battle', BATTLE_BUNDLE);
  await war.stage.until(() => gameMgr?.gameInit);
  const spawner = part(WaveSpawner);
  spawner.enabled = false;
  spawner.unscheduleAllCallbacks();
  for (const enemy of layerMgr.node.getComponentsInChildren(LaneEnemy)) {
    gameMgr.removeEnemy(enemy);
    enemy.enemyClear();
  }
  gameMgr.blockNum = 50;
  part(RoleWeapon).enabled = hero;
  // A battle's first frame runs at double speed: get past it.
  war.stage.step();
  return war;
}

/** Gives weapons and heroes fixed ranges, so that the tests do not depend on the game's balance. */
function fixReaches(): void {
  const { hero, role } = GameConfig;
  const reach = { attackRange: 600, dispatchWidth: 110, dispatchHeight: 110 };
  Object.assign(GameConfig, {
    hero: hero.map((row) => ({ ...row, ...reach, ...(row.type === 1 && { attackRange: 60 }) })),
    role: role.map((row) => ({ ...row, attackRange: 500 })),
  });
  onTestFinished(() => void Object.assign(GameConfig, { hero, role }));
}

export function part<T>(type: ComponentType<T>): T {
  const found = director.root.getComponentInChildren(type);
  if (!found) throw new Error(`The battle has no ${type.name}`);
  return found;
}

export const car = (slot: number): SelfCar => layerMgr.car[slot].requireComponent(SelfCar);

/** Gives the car in `slot` that many more pieces. */
export function arm(slot: number, pieces = 1): SelfCar {
  for (let i = 0; i < pieces; i++) addPiece(slot);
  return car(slot);
}

/** A real enemy that neither moves nor attacks, `ahead` pixels in front of the cars' centre. */
export function target(ahead: number, { row = 1, hp = TARGET_HP } = {}): Target {
  const [info] = GameConfig.getCurEnemyInfoList(userData.selectLevel, userData.timeline);
  const enemy = gameNodePool.take(PoolKey.enemy(info.id), LaneEnemy)!;
  const lane = part(WaveSpawner).lanes[row];
  lane.addChild(enemy.node);
  enemy.init({ ...info, hp }, lane.toLocal(layerMgr.car[0].worldPosition).x + ahead, 0, 0, laneSelector(row));
  enemy.enabled = enemy.node.requireComponent(RigidBody).enabled = false;
  gameMgr.addEnemy(enemy);
  const hits: number[] = [];
  const attacked = enemy.attacked.bind(enemy);
  enemy.attacked = (damage, ...rest) => attacked(damage, ...rest) && hits.push(damage) > 0;
  return { enemy, hits };
}

/** The nodes with that pool key in the upper effect layer. */
export const effectsNamed = (key: string): Node[] =>
  part(EffectLayer).effectTopLayer.children.filter((node) => node.name === key);

/** Makes this battle's pools return null for that key. */
export function withoutPool(missing: string): void {
  const pools = gameNodePool;
  const getNode = pools.getNode.bind(pools);
  pools.getNode = (key) => (key === missing ? null : getNode(key));
}

/** The arguments of each emit from now to the end of the test. */
export function heard(event: string, emitter = EventManager.instance as Emitter): unknown[][] {
  const emits: unknown[][] = [];
  const note = (...args: unknown[]) => emits.push(args);
  emitter.on(event, note);
  onTestFinished(() => emitter.off(event, note));
  return emits;
}

export const heardSounds = (): unknown[][] => heard(AudioEvent.REQUESTED, audio);
