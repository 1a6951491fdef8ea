import type { Component, ComponentType, Node, Point } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import type { BltBoomVo, ComBoomVo, FollowEffVo, ShotDownVo } from '../core/payloads';
import type { PooledName } from '../core/poolContents';
import { PoolKey } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { BaseFollowEff } from './BaseFollowEff';
import { ShotMark } from './ShotMark';
import { SpAnimListener } from './SpAnimListener';

/** Turns the battle's effect events into pooled effects, and deals the damage of blasts. */
export class EffectLayer extends ComponentBase {
  /** The parent of effects in front of the enemies. This component's own node is behind them. */
  effectTopLayer!: Node;
  private readonly victims: BaseEnemy[] = [];

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.BATTLE_COM_BOOM, this.showComHeroEff);
    this.hear(GameEvent.BATTLE_COM_SHOT_DOWN, this.showShotDown);
    this.hear(GameEvent.BATTLE_COM_BLT_BOOM, this.showBltBoom);
    this.hear(GameEvent.BATTLE_EFF_FIRE, this.showFollowEff);
  }

  showComHeroEff({ wPos, roleId }: ComBoomVo): void {
    const heroId = roleId || gameMgr.roleInfo?.id;
    if (heroId) this.place(PoolKey.heroHit(heroId), SpAnimListener, wPos, true)?.play();
  }

  showShotDown({ wPos, isTop }: ShotDownVo): void {
    const { shotMarks } = gameMgr.rules;
    if (shotMarks !== null) this.place(PoolKey.shotStop(shotMarks), ShotMark, wPos, isTop)?.show(isTop);
  }

  showFollowEff({ wPos, isTop, isFollow, isAutoRm, isLoop, folTarget }: FollowEffVo): void {
    const { heroEra } = gameMgr.rules;
    const flames = heroEra && this.place(PoolKey.burning(heroEra.era), BaseFollowEff, wPos, isTop);
    flames?.init(isFollow, isAutoRm, isLoop, folTarget);
  }

  /**
   * Hurts only the enemies in range. The one that was hit directly takes the full damage; if a bomb hit nobody, the first
   * living one does.
   */
  showBltBoom(blast: BltBoomVo): void {
    const { victims } = this;
    this.place(PoolKey.boom(blast.id), SpAnimListener, blast.wPos, blast.isTop)?.play();
    gameMgr.getInManhattanRangeEnemies(blast.wPos, blast.dispatchWidth, blast.dispatchHeight, true, victims);
    const { mainEnemyUuid, damageValue, damageDispatch } = blast;
    const main = mainEnemyUuid ? victims.find((it) => it.node.uuid === mainEnemyUuid) : victims.find(isAlive);
    for (let i = 0; i < victims.length; i++) {
      const damage = victims[i] === main ? damageValue : damageDispatch;
      if (damage > 0) victims[i].attacked(damage, false, blast.id);
    }
  }

  protected place<T extends Component>(key: PooledName, type: ComponentType<T>, wPos: Point, isTop: boolean): T | null {
    const effect = gameNodePool.take(key, type);
    if (effect) (isTop ? this.effectTopLayer : this.node).addChild(effect.node).setWorldPosition(wPos.x, wPos.y);
    return effect;
  }
}

const isAlive = (enemy: BaseEnemy) => enemy.isAlive();
