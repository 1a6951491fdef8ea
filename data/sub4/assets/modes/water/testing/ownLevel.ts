// A water level whose rows a test writes itself.
import { onTestFinished, vi } from 'vitest';
import { director, type Point } from '#engine';
import { type ModeVisit, startMode } from '../../../../testing/playMode';
import { EBattleLayer, GameEvent } from '../../../kv_battle/core/GameConst';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { gameNodePool } from '../../../kv_battle/core/GameNodePool';
import { GameConfig } from '../../../QoC/GameConfig';
import { MINI_MODES } from '../../../QoC/miniModes';
import type { WaterInfo, WaterOrganInfo, WaterRound } from '../../../QoC/rows/modeRows';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { BaseWaterBltPhy } from '../BaseWaterBltPhy';
import { BALL_KEY } from '../poolKeys';

interface OwnLevel extends Partial<WaterInfo> {
  level?: number;
  /** The texts of the rounds. */
  enemies?: string[];
  /** Organs that enter with the first round, in column 3. They get the ids from 1 on. */
  organs?: Partial<WaterOrganInfo>[];
}

/** Starts the level, and runs it until a whole first round has entered. */
export async function ownLevel({
  level = 1,
  enemies = [],
  organs = [],
  ...changes
}: OwnLevel = {}): Promise<ModeVisit> {
  const organRows = organs.map((organ, index) => ({
    id: index + 1,
    type: 1,
    num: 2,
    length: 96,
    speed: 0,
    angle: 0,
    ...organ,
  }));
  const row: WaterInfo = {
    ...GameConfig.waterGame[0],
    hp: 3,
    burstShots1: 5,
    initRule: enemies.map((text): WaterRound => [text]),
    organRule: [[organRows.map(({ id }) => `${id},3`).join(';') || '0']],
    ...changes,
  };
  vi.spyOn(GameConfig, 'getWaterInfo').mockReturnValue(row);
  vi.spyOn(GameConfig, 'getWaterOrgan').mockImplementation((id) => organRows[id - 1]);
  onTestFinished(() => void vi.restoreAllMocks());
  const visit = await startMode(MINI_MODES.water, { level });
  visit.war.stage.step(45);
  return visit;
}

export function endRounds(count: number): void {
  for (let round = 0; round < count; round++) EventManager.instance.emit(GameEvent.ROUND_END);
}

export const balls = () => director.root.getComponentsInChildren(BaseWaterBltPhy);

/** A ball that no cannon has fired. */
export function throwBall(place: Point, heading: Point = { x: 0, y: 1 }, damage = 1): BaseWaterBltPhy {
  const ball = gameNodePool.take(BALL_KEY, BaseWaterBltPhy)!;
  gameMgr.getLayer(EBattleLayer.LayerRoleBullet).addChild(ball.node).worldPosition = place;
  ball.setAtkValue(damage);
  ball.setSp(heading.x, heading.y);
  return ball;
}
