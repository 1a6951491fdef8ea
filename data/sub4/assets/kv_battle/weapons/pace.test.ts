import { expect, test, vi } from 'vitest';
import { RigidBody } from '#engine';
import type { Headless } from '#engine/testing/headless';
import { GameConfig } from '../../QoC/GameConfig';
import { ESkillType } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { laneSelector } from '../core/lanes';
import { layerMgr } from '../core/LayerHelper';
import { PoolKey } from '../core/poolKeys';
import { LaneEnemy } from '../enemies/LaneEnemy';
import { arm, part, shootingRange, target } from '../testing/shootingRange';
import { WaveSpawner } from '../waves/WaveSpawner';
import { SuperRoleWeapon } from './SuperRoleWeapon';

interface Duel {
  stage: Headless;
  /** The seconds of battle time between two strikes. */
  period: number;
  /** Since the duel began. */
  strikes: () => number;
}

async function heroStrikes(era: number): Promise<Duel> {
  const { stage } = await shootingRange({ era, hero: true });
  const { hits } = target(150, { row: 2 });
  return { stage, period: gameMgr.roleInfo!.attackSpeed, strikes: () => hits.length };
}

async function summonedHeroStrikes(era: number): Promise<Duel> {
  const id = ESkillType.E_SuperHero;
  const { stage } = await shootingRange({ era, useSkills: [id, 0, 0], skills: { [id]: 0 }, skillLevel: { [id]: 1 } });
  const { hits } = target(150, { row: 2 });
  stage.step(30);
  part(SuperRoleWeapon).openAtk(1000);
  await stage.until(() => hits.length > 0);
  return { stage, period: 0.2, strikes: () => hits.length };
}

async function pieceStrikes(timeline: number): Promise<Duel> {
  const { stage } = await shootingRange({ timeline });
  const { hits } = target(150, { row: 2 });
  arm(0);
  return { stage, period: gameMgr.heroList[0].attackSpeed, strikes: () => hits.length };
}

async function enemyStrikes(type: number): Promise<Duel> {
  const { stage } = await shootingRange({ timeline: 2 });
  const info = GameConfig.getCurEnemyInfoList(1, 2).find((row) => row.type === type)!;
  const enemy = gameNodePool.take(PoolKey.enemy(info.id), LaneEnemy)!;
  part(WaveSpawner).lanes[1].addChild(enemy.node);
  enemy.init(info, layerMgr.car[0].worldX - layerMgr.node.worldX + 100, 0, 0, laneSelector(1));
  enemy.node.requireComponent(RigidBody).enabled = false;
  vi.spyOn(layerMgr.heroCar, 'attacked').mockReturnValue();
  const strikes = vi.spyOn(enemy, 'playAtkSound');
  return { stage, period: info.attackSpeed, strikes: () => strikes.mock.calls.length };
}

test.each([
  ['a hero who fights', () => heroStrikes(1)],
  ['a hero who shoots', () => heroStrikes(3)],
  ['a summoned hero who fights', () => summonedHeroStrikes(3)],
  ['a summoned hero who shoots', () => summonedHeroStrikes(1)],
  ['a spear', () => pieceStrikes(1)],
  ['a blade', () => pieceStrikes(3)],
  ['an enemy who fights', () => enemyStrikes(1)],
  ['an enemy who shoots', () => enemyStrikes(2)],
])('%s strikes as often at 10 frames a second as at 60, and twice as often in fast play', async (_, begin) => {
  const { stage, period, strikes } = await begin();
  const perPeriod = [];
  for (const speed of [1, 2]) {
    gameMgr.gameSpeedTime = speed > 1 ? 1000 : 0;
    for (const frames of [10, 30, 60]) {
      const before = strikes();
      stage.step((30 * period * frames) / speed, 1 / frames);
      perPeriod.push((strikes() - before) / 30);
    }
  }
  for (const share of perPeriod) expect(share, perPeriod.join()).toBeCloseTo(1, 1);
});
