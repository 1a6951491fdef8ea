import type { Node } from '#engine';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { BattleStatus, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import type { ModeResultVo } from './KillsResultPopup';
import { ModeLayer } from './ModeLayer';

/** The layer of a small mode that carries a `GameManager` and its pools, and ends at `GAME_END`. */
export abstract class ModeBattleLayer extends ModeLayer<ModeResultVo> {
  // The layers handed to `gameMgr.initLayer`. A mode leaves those that it does not need null.
  bulletLayer: Node | null = null;
  enemyBulletLayer: Node | null = null;
  roleBulletLayer: Node | null = null;
  boomTargetLayer: Node | null = null;
  selfNode: Node | null = null;
  enemyHouse: Node | null = null;
  effectLayer: Node | null = null;
  /** The prefix of the log line at the end of a level. */
  protected abstract readonly logName: string;

  override onLoad(): void {
    super.onLoad();
    // `GAME_END` may come only after the collapse of the loser.
    this.hear(GameEvent.GAME_STATUS, (status) => this.decide(this.resultOf(status === BattleStatus.WON)));
    this.hear(GameEvent.GAME_END, this._gameEnd);
  }

  protected abstract makeRules(): BattleRules;

  protected override prepare(): Promise<void> {
    userData.roleHaveBullet = 0;
    gameMgr.battlerType = userData.selectBattleType;
    gameMgr.initLayer(
      this.bulletLayer,
      this.enemyBulletLayer,
      this.roleBulletLayer,
      this.boomTargetLayer,
      this.selfNode,
      this.enemyHouse,
      this.effectLayer,
    );
    return gameMgr.initGame(() => this.makeRules());
  }

  protected _gameEnd(isWin = false): void {
    Logger.log(`${this.logName} _genEnd..................游戏结束`, isWin);
    this.endLevel(this.resultOf(isWin));
  }

  protected resultOf(isWin: boolean): Omit<ModeResultVo, 'reward'> {
    const { enemySum, killEnemyNum, gameTime } = gameMgr;
    return { isWin, enemySum, killEnemyNum, gameTime };
  }
}
