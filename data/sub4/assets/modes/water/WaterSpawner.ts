import { Component, type Node, view, ViewEvent } from '#engine';
import { FrameCounter } from '../../kv_battle/core/FrameCounter';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { columnX, LAST_ROW, organEntryY, rowStep, swimmerEntryY } from './boards';
import { EnemyWater } from './EnemyWater';
import { enemyKey, getOrgenPrefabName } from './poolKeys';
import { enemiesOf, type EnemyEntry, type OrganEntry, organsOf } from './rounds';
import { winIfNoneIsLeft } from './rules';
import { WaterBaseSensor } from './WaterBaseSensor';

/** The frames of 1/60 s that pass between two swimmers. */
const ENEMY_PAUSE = 6;

/** Spawns each round's swimmers and organs at the top, one at a time, so that no frame has to create a whole row. */
export class WaterSpawner extends Component {
  enemyContainer!: Node;
  organGameNode!: Node;
  private readonly createEnemyData: EnemyEntry[] = [];
  private readonly createOrganData: OrganEntry[] = [];
  private _createRound = 0;
  private _curFrame = 0;
  private readonly frames = new FrameCounter();
  private step = rowStep();

  override onLoad(): void {
    view.on(ViewEvent.RESIZE, this.refit, this);
  }

  queueNextRound(): void {
    this.createEnemyData.push(...enemiesOf(userData.getWaterRule().at(this._createRound)));
    this.createOrganData.push(...organsOf(userData.getWaterOrganRule().at(this._createRound)));
    this._createRound++;
  }

  override update(dt: number): void {
    if (gameMgr.isEnd || gameMgr.pause) return;
    for (let frames = this.frames.advance(dt); frames > 0; frames--) this.sendNext();
    if (this.createOrganData.length > 0) this._createOrgan(this.createOrganData.shift()!);
  }

  private sendNext(): void {
    if (this.createEnemyData.length === 0 || this._curFrame-- > 0) return;
    this._curFrame = ENEMY_PAUSE;
    this._createEnemy(this.createEnemyData.shift()!);
  }

  /** Keeps everybody on their row when the phone is turned, which makes the basin higher or lower. */
  private refit(): void {
    const growth = rowStep() / this.step - 1;
    this.step = rowStep();
    const places = [
      [this.enemyContainer, LAST_ROW.swimmer],
      [this.organGameNode, LAST_ROW.organ],
    ] as const;
    for (const [{ children }, lastRow] of places) {
      for (const node of children) {
        const dy = growth * (node.y - lastRow);
        const swimmer = node.getComponent(EnemyWater);
        if (swimmer) swimmer.rise(dy);
        else node.y += dy;
      }
    }
  }

  private _createEnemy({ id, hp, posXIdx }: EnemyEntry): void {
    const enemy = id === 0 ? null : gameNodePool.take(enemyKey(id), EnemyWater);
    if (!enemy) {
      // `enemySum` includes this entry: without the correction the level could never be won.
      gameMgr.enemySum--;
      return winIfNoneIsLeft();
    }
    gameMgr.enemyNum++;
    // Draw the new swimmer behind the nearer rows.
    this.enemyContainer.insertChild(enemy.node, 0).setPosition(columnX(posXIdx), swimmerEntryY());
    enemy.init(hp);
    gameMgr.addEnemy(enemy);
  }

  private _createOrgan({ id, posXIdx }: OrganEntry): void {
    if (id === 0) return;
    Logger.log('创建机关::', id, posXIdx);
    const row = GameConfig.getWaterOrgan(id);
    const key = row && getOrgenPrefabName(row.type);
    const organ = key && gameNodePool.take(key, WaterBaseSensor);
    if (!organ) return Logger.warn('机关异常::', id);
    this.organGameNode.addChild(organ.node);
    const beginPos = { x: columnX(posXIdx), y: organEntryY() };
    organ.init({ funcTag: row.type, exParams: row.num, width: row.length, beginPos, angle: row.angle });
  }
}
