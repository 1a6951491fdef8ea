import { DESIGN_WIDTH, inTime, type Node, view, ViewEvent } from '#engine';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import type { Booking, Outcome } from '../../QoC/Booking';
import { GameConfig } from '../../QoC/GameConfig';
import { SoundsName } from '../../QoC/SoundsName';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import type { AssetAddress } from '../../QoLibs/ui/assetPaths';
import { LayerBase } from '../../QoLibs/ui/LayerBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import type { BattleRules } from '../core/BattleRules';
import { GameAudio } from '../core/GameAudio';
import { BATTLE_BUNDLE, BattleStatus, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { BattleResultVo } from '../core/payloads';
import type { EnemyHouse } from '../enemies/EnemyHouse';
import type { FireButtons } from '../hud/FireButtons';
import type { WaveSpawner } from '../waves/WaveSpawner';
import { giveUpBattle } from './giveUpBattle';
import { glideToConvoy } from './glideToConvoy';
import { preloadBattleSounds } from './preloadBattleSounds';

/** Runs a battle from the closed curtain to the result popup. The HUD, the cars and the waves run by themselves. */
export abstract class BattleLayer extends LayerBase {
  camera!: Node;
  selfNode!: Node;
  enemyHouse!: EnemyHouse;
  bulletLayer!: Node;
  enemyBulletLayer!: Node;
  roleBulletLayer!: Node;
  boomTargetLayer!: Node;
  effectLayer!: Node;
  /** The wall at which enemy shooters stop; inactive until the battle starts. */
  safeXWall!: Node;
  spawner!: WaveSpawner;
  fireButtons!: FireButtons;
  protected readonly resultPopup: AssetAddress<'kv_battle'> = { bundleName: BATTLE_BUNDLE, path: 'popup/ResultPopup' };
  private _outcome: Outcome<BattleResultVo> | null = null;
  private _ended = false;

  /** Null until the battle is decided. */
  get result(): BattleResultVo | null {
    return this._outcome?.result ?? null;
  }

  override onLoad(): void {
    super.onLoad();
    // Without the way home, the player would be stuck behind the closed curtain.
    this.hear(GameEvent.GAME_INIT, () => this._gameInit().catch((error: unknown) => giveUpBattle(this, error)));
    this.hear(GameEvent.GAME_START, this._awakeSafeWall);
    this.hear(GameEvent.GAME_STATUS, (status) => this.decide(status === BattleStatus.WON));
    this.hear(GameEvent.GAME_END, this._gameEnd);
  }

  override start(): void {
    super.start();
    gameMgr.initLayer(
      this.bulletLayer,
      this.enemyBulletLayer,
      this.roleBulletLayer,
      this.boomTargetLayer,
      this.selfNode,
      this.enemyHouse.node,
      this.effectLayer,
    );
    gameMgr.initGame(() => this.makeRules()).catch((error: unknown) => giveUpBattle(this, error));
  }

  override onDestroy(): void {
    // The player may have left without the popup.
    this._outcome?.booking().catch(Logger.warn);
    super.onDestroy();
  }

  protected abstract makeRules(): BattleRules;

  /** Saves the result at once. Calling the returned booking later shows it on the screens. */
  protected abstract book(result: BattleResultVo): Booking;

  protected async _gameInit(): Promise<void> {
    preloadBattleSounds();
    this._initStatus();
    this.placeCamera();
    await this._hideLoading();
    if (!this.isValid) return;
    this._moveBattleScene();
    this.spawner.admitEnemies();
    GameAudio.instance.play(SoundsName.ENTER_GAME);
    // Preload the result popup so that it opens without a wait. If that fails, showing the popup loads it again.
    ResUtil.preloadAsset(this.resultPopup).catch(() => {});
  }

  protected _initStatus(): void {
    const { selfNode, enemyHouse } = this;
    const gap = (selfNode.width + enemyHouse.node.width) / 2 + gameMgr.rules.road.distance;
    enemyHouse.init();
    enemyHouse.setHousePosition(selfNode.x + gap, enemyHouse.node.y);
    this.fitView();
    layerMgr._updateCarPosition();
    this.spawner._initEnemy(selfNode.x + selfNode.width / 2);
    view.on(ViewEvent.RESIZE, this.fitView, this);
  }

  /** Points the camera at the fortress, where it is when the curtain opens. */
  protected placeCamera(): void {
    const house = this.enemyHouse.node;
    this.camera.x = Math.max(0, house.x + (house.width - view.width) / 2);
  }

  protected async _hideLoading(): Promise<boolean> {
    await BattleCurtain.open();
    return true;
  }

  /** Pans from the fortress to the convoy, which shows the player the way ahead. */
  protected _moveBattleScene(): void {
    glideToConvoy(this.camera);
  }

  protected _gameEnd(isWin = false): void {
    if (this._ended) return;
    this._ended = true;
    // Giving up in the pause popup only emits `GAME_END`. End the battle too, or a video would resume it under the
    // result.
    if (!isWin && !gameMgr.isEnd) {
      gameMgr.gameFail();
      layerMgr.groundHero();
    }
    // Any other battle leaves the time alone, or the player would lose what a video has bought.
    if (gameMgr.runsFastPlay) userData.gameSpeedTime = gameMgr.gameSpeedTime;
    this.decide(isWin || gameMgr.status === BattleStatus.WON);
    PopupManager.instance.show({ ...this.resultPopup, params: this._outcome });
    // Only the popup leads out of an ended battle.
    inTime(ResUtil.loadAsset(this.resultPopup)).catch((error: unknown) => giveUpBattle(this, error));
  }

  protected resultOf(isWin: boolean): BattleResultVo {
    const { coin, extraCoin, enemySum, killEnemyNum, gameTime, heroList } = gameMgr;
    const income = coin + Math.floor(coin * extraCoin);
    return {
      isWin,
      income: income > 0 ? income : GameConfig.basic.gameEndCoin,
      // A fallen fortress sends nobody else, and a win that reads 65 % looks unfinished.
      enemySum: isWin ? Math.min(enemySum, killEnemyNum) : enemySum,
      killEnemyNum: Math.min(enemySum, killEnemyNum),
      gameTime,
      wpCountArr: [...this.fireButtons.wpCountArr],
      bUnlockAllWeapon: heroList.length >= 3,
    };
  }

  /** Saves the result. `GAME_END` comes only after the collapse of the loser, and the app may be closed before. */
  protected decide(isWin: boolean): void {
    if (this._outcome) return;
    const result = this.resultOf(isWin);
    this._outcome = { result, booking: this.book(result) };
    EventManager.instance.emit(UserEvent.DAILY_TASK_SAVE);
  }

  /**
   * Places the battle in the view: the convoy at the left edge, or further right in its last run. The way between convoy
   * and fortress stays as it is, so that turning the phone neither shortens nor draws out the battle.
   */
  private fitView(): void {
    const { enemyHouse, selfNode } = this;
    const house = enemyHouse.node;
    // A battle needs no more than a phone's road. What a wide view shows beyond it lies behind the player's enemy.
    const roadStart = gameMgr.rules.sidesSwapped ? view.width / 2 - DESIGN_WIDTH : -view.width / 2;
    const leftmost = roadStart + selfNode.width / 2;
    enemyHouse.viewEnd = view.width / 2;
    gameMgr.roadEnd = roadStart + DESIGN_WIDTH;
    const x = Math.max(leftmost, enemyHouse.stopLine - (house.x - selfNode.x));
    const dx = x - selfNode.x;
    gameMgr.lastRun = x > leftmost;
    selfNode.x = x;
    this.spawner.shift(dx);
    enemyHouse.setHousePosition(house.x + dx, house.y);
    enemyHouse.dieSp.node.x += dx;
  }

  private _awakeSafeWall(): void {
    this.safeXWall.active = true;
  }
}
