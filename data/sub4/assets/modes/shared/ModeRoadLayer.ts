import type { Node } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { EnemyHouse } from '../../kv_battle/enemies/EnemyHouse';
import { glideToConvoy } from '../../kv_battle/layer/glideToConvoy';
import { preloadBattleSounds } from '../../kv_battle/layer/preloadBattleSounds';
import type { WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import { SoundsName } from '../../QoC/SoundsName';
import { ModeBattleLayer } from './ModeBattleLayer';

/** The layer of a small mode whose enemies come in waves along three lanes. Its `layOut` calls `_initStatus`. */
export abstract class ModeRoadLayer extends ModeBattleLayer {
  declare selfNode: Node;
  declare enemyHouse: Node;
  /** The camera glides from its prefab position to x 0; then the battle starts. */
  camera!: Node;
  spawner!: WaveSpawner;
  /** The wall at which shooters stop; inactive until the battle starts. */
  safeXWall: Node | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_START, this._awakeSafeWall);
  }

  /** Puts the house at the road's distance from `roadStart`, by default the player's front, and starts the waves. */
  protected _initStatus(roadStart?: number): void {
    const { selfNode, enemyHouse } = this;
    const nearPos = selfNode.x + selfNode.width / 2;
    const house = enemyHouse.requireComponent(EnemyHouse);
    preloadBattleSounds();
    house.init();
    house.setHousePosition((roadStart ?? nearPos) + gameMgr.rules.road.distance + enemyHouse.width / 2, enemyHouse.y);
    this.spawner._initEnemy(nearPos);
  }

  protected override begin(): void {
    glideToConvoy(this.camera);
    this.spawner.admitEnemies();
    GameAudio.instance.play(SoundsName.ENTER_GAME);
  }

  private _awakeSafeWall(): void {
    if (this.safeXWall) this.safeXWall.active = true;
  }
}
