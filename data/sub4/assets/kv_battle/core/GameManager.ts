import { DESIGN_WIDTH, type Node, physics } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { EBattlerType, GameConfig } from '../../QoC/GameConfig';
import type { BattleInfo, HeroInfo, RoleInfo } from '../../QoC/rows/battleRows';
import type { BossDungeonInfo, TitanDungeonInfo, TitanInfo } from '../../QoC/rows/dungeonRows';
import { userData } from '../../QoC/UserData';
import { AdEvent } from '../../QoLibs/ads/AdProxy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import type { GameRecorder } from '../../QoLibs/platform/GameRecorder';
import { BaseEnemy } from '../enemies/BaseEnemy';
import type { BattleRules, SoldierInfo } from './BattleRules';
import { EnemyRoster } from './EnemyRoster';
import { BattleStatus, EBattleLayer, GameEvent } from './GameConst';
import { gameNodePool } from './GameNodePool';
import { COLLISION_MASKS } from './PhyGroup';

/** The manager of the running battle. Null while no battle layer exists, so do not read it in `onDestroy`. */
export let gameMgr: GameManager = null!;

type Slot = Node | null;

const INVINCIBLE_AFTER_VIDEO = 0.5;
const events = EventManager.instance;

/** The state of one battle, shared by all its components. Every battle gets a new manager. */
export class GameManager extends EnemyRoster {
  /** Set by `initGame`. */
  rules!: BattleRules;
  recorder: GameRecorder | null = null;
  battlerType: EBattlerType = EBattlerType.MAIN;

  // The rows are copied from `rules.setup`. A row that this kind of battle lacks stays null.
  battleInfo: BattleInfo | null = null;
  roleInfo: RoleInfo | null = null;
  dungeonBattlerInfo: BossDungeonInfo | null = null;
  dungeonBtTitanInfo: TitanDungeonInfo | null = null;
  titanInfo: TitanInfo | null = null;
  dungeonEnemyIds: readonly number[] = [];
  solderInfo: readonly SoldierInfo[] = [];
  heroList: HeroInfo[] = [];
  enemySum = 0;
  foodSpeed = 0;
  foodQuantum = 0;
  extraDamage = 0;
  extraHp = 0;
  extraRoleHp = 0;
  extraFoodSpeed = 0;
  extraCoin = 0;

  /** True from `startGame` on. */
  gameInit = false;
  pause = false;
  isEnd = false;
  /** Real seconds since the start, without pauses. */
  gameTime = 0;
  /** Seconds for which the cars still ignore damage. */
  invincible = 0;
  /** True once the enemy house is at its stop line: the road stops scrolling and the convoy moves instead. */
  lastRun = false;
  /**
   * The x where the road ends and the fortress stops: as far from the convoy's place as on a phone. A wide screen shows
   * what lies behind, but the battle stays the same.
   */
  roadEnd = DESIGN_WIDTH / 2;
  /** Degrees per second. */
  wheelSpeed = 0;
  coin = 0;
  enemyNum = 0;
  /** Enemies that got through. Call `checkWin` after raising it, unless that escape loses the battle. */
  escapeEnemyNum = 0;
  /** The best streak of quick kills. */
  dfMaxKill = 0;
  /** The number of living horde enemies, and the horde's last enemy, which the journey bar's marker follows. */
  enemyHordesSum = 0;
  enemyHordesNode: Node | null = null;

  private _status: BattleStatus = BattleStatus.RUNNING;
  private _gameSpeed = 1;
  private _gameSpeedTime = 0;
  private _runSpeed = 0;
  private _destSpeed = 0;
  private _blockNum = 0;
  private _foodNum = 0;
  private _killEnemyNum = 0;
  private _dungeonBossDie = false;
  private readonly carEquipNum = [0, 0, 0];
  private layers: readonly Slot[] = [];

  /** The result popup that both dungeons share asks this. All other shared code reads `rules` instead. */
  readonly isTitanDungeon = () => this.battlerType === EBattlerType.TITAN;

  // Not used by any screen yet: for code that must know which battle runs.
  readonly isMain = () => this.battlerType === EBattlerType.MAIN;
  readonly isBossDungeon = () => this.battlerType === EBattlerType.BOSS;
  readonly isDungeon = () => this.isBossDungeon() || this.isTitanDungeon();
  readonly isSideGame = () => this.battlerType === EBattlerType.SIDEGAME;
  readonly isDfGame = () => this.battlerType === EBattlerType.DEFENSEGAME;
  readonly isDropGame = () => this.battlerType === EBattlerType.DROPGAME;
  readonly isPullerGame = () => this.battlerType === EBattlerType.PULLERGAME;
  readonly isGunerGame = () => this.battlerType === EBattlerType.GUNERGAME;
  readonly isWaterGame = () => this.battlerType === EBattlerType.WATERGAME;
  readonly isBombardGame = () => this.battlerType === EBattlerType.BOMBARDGAME;

  override onLoad(): void {
    super.onLoad();
    this.hear(AdEvent.RV_START, this.pauseGame);
    this.hear(AdEvent.RV_END, this._rvEnd);
    this.hear(HomeEvent.SETUP_CLOSE, this.resumeGame);
    this.hear(HomeEvent.PAUSE_UI_CLOSE, this.resumeGame);
    physics.masks = COLLISION_MASKS;
    gameMgr = this;
  }

  override onDestroy(): void {
    if (gameMgr === this) gameMgr = null!;
    super.onDestroy();
  }

  override update(dt: number): void {
    if (!this.gameInit || this.pause || this.isEnd) return;
    this.gameTime += dt;
    if (this._gameSpeedTime >= dt) this._gameSpeedTime -= dt;
    else if (this._gameSpeedTime >= 0) this.gameSpeedTime = this._gameSpeedTime - dt;
    if (this.invincible > 0) this.invincible -= dt * this._gameSpeed;
    if (this._destSpeed !== this._runSpeed) this.runSpeed += Math.sign(this._destSpeed - this._runSpeed);
  }

  /** In the order of `EBattleLayer`; null for a slot that this kind of battle lacks. */
  initLayer(...layers: [Slot, Slot, Slot, Slot, Slot, Slot, Slot]): void {
    this.layers = layers;
  }

  /**
   * Returns null for an empty slot. The type omits that, because every battle fills the slots that its components use.
   */
  getLayer(slot: EBattleLayer): Node {
    if (!(slot in this.layers)) Logger.error('获取layer异常', slot);
    return this.layers[slot] ?? null!;
  }

  /** Emits `GAME_INIT` once the pools are filled. Rejects if a table row is missing or an asset fails to load. */
  async initGame(makeRules: () => BattleRules): Promise<void> {
    this.rules = makeRules();
    const { baseEnergy = 0, ...fields } = this.rules.setup;
    Object.assign(this, fields);
    this._foodNum = baseEnergy;
    const houseNode = this.layers[EBattleLayer.LayerEnemyBoss];
    if (houseNode && this.rules.road.houseHp > 0) this.house = houseNode.getComponent(BaseEnemy);
    await gameNodePool.init(this.rules.pools());
    if (!this.isValid) return;
    this.resumeGame();
    events.emit(GameEvent.GAME_INIT);
  }

  startGame(): void {
    this.gameInit = true;
    this.aimRunSpeed();
    this.recorder?.startRecord();
    if (this.rules.fastPlay && this.battleInfo) this.beginFastPlay(this.battleInfo);
    events.emit(GameEvent.GAME_START);
  }

  /** Pauses do not nest: one `resumeGame` ends them all. */
  pauseGame(): void {
    this.pause = true;
    physics.enabled = false;
  }

  resumeGame(): void {
    this.pause = false;
    physics.enabled = true;
  }

  gameWin(): void {
    this.status = BattleStatus.WON;
    this.stopGame();
  }

  gameFail(): void {
    this.status = BattleStatus.LOST;
    this.stopGame();
  }

  stopGame(): void {
    this.isEnd = true;
  }

  get status(): BattleStatus {
    return this._status;
  }
  set status(value: BattleStatus) {
    this._status = value;
    events.emit(GameEvent.GAME_STATUS, value);
  }

  /** The factor on frame time for everything that moves, fires or grows. */
  get gameSpeed(): number {
    return this._gameSpeed;
  }
  set gameSpeed(value: number) {
    this._gameSpeed = value;
    events.emit(GameEvent.GAME_SPEED_CHANGE, value);
  }

  /** Real seconds of fast play left; negative once spent. */
  get gameSpeedTime(): number {
    return this._gameSpeedTime;
  }
  set gameSpeedTime(seconds: number) {
    this._gameSpeedTime = seconds;
    const speed = seconds > 0 && this.battleInfo ? this.battleInfo.accelerationSpeed : 1;
    if (speed !== this._gameSpeed) this.gameSpeed = speed;
  }

  /** The convoy's speed over the road, in pixels per second. */
  get runSpeed(): number {
    return this._runSpeed;
  }
  set runSpeed(value: number) {
    this._runSpeed = Math.max(0, value);
    this.wheelSpeed = (this._runSpeed / this.getCfgRunSpeed()) * GameConfig.basic.wheelSpeed;
  }

  /** The total `blockWeight` of the enemies that press against the convoy and slow it down. */
  get blockNum(): number {
    return this._blockNum;
  }
  set blockNum(value: number) {
    this._blockNum = value;
    this.aimRunSpeed();
  }

  /** Fast play that a video has bought runs only in levels of earlier eras. */
  get runsFastPlay(): boolean {
    return this.rules.fastPlay && userData.selectLevel < userData.era;
  }

  getCfgRunSpeed(): number {
    return this.rules.road.runSpeed;
  }

  get killEnemyNum(): number {
    return this._killEnemyNum;
  }
  set killEnemyNum(value: number) {
    this._killEnemyNum = value;
    this.checkWin();
  }

  /**
   * The win test of `rules.winsBy`. It also runs after an escape: otherwise the battle would never end if the last
   * enemy escapes.
   */
  checkWin(): void {
    const { winsBy } = this.rules;
    if (this.isEnd || winsBy === 'nothingElse') return;
    this.rules.beforeWinTest?.();
    const countsEscapes = winsBy === 'killsAndEscapes';
    const gone = this._killEnemyNum + (countsEscapes ? this.escapeEnemyNum : 0);
    if (gone >= this.enemySum) {
      events.emit(GameEvent.GAME_END, true);
      this.gameWin();
    } else if (countsEscapes) {
      events.emit(GameEvent.SHOW_KILL_PRO, (gone / this.enemySum) * 100);
    }
  }

  /** The kinds of enemy in the boss dungeon's waves, in order of first appearance. */
  getDungeonEnemyIds(): readonly number[] {
    return this.dungeonEnemyIds;
  }

  /** The soldier kinds, in the order of their buttons. */
  getTitanSolders(): readonly SoldierInfo[] {
    return this.solderInfo;
  }

  setBossDie(flag = true): void {
    this._dungeonBossDie = flag;
  }

  /** Not used by any screen yet: for whatever changes in a dungeon once its boss is dead. */
  isBossDie(): boolean {
    return this._dungeonBossDie;
  }

  get foodNum(): number {
    return this._foodNum;
  }
  set foodNum(value: number) {
    this._foodNum = value;
    events.emit(GameEvent.FOOD_NUM);
  }

  getCarEquipNum(car: number): number {
    return this.carEquipNum[car] ?? 0;
  }

  /** Returns the car's new number of pieces. */
  updateCarEquipNum(car: number, delta = 1): number {
    this.carEquipNum[car] = this.getCarEquipNum(car) + delta;
    events.emit(GameEvent.BATTLE_COM_POW_CHANGE, delta);
    return this.carEquipNum[car];
  }

  private beginFastPlay({ accelerationSpeed, speedTime }: BattleInfo): void {
    this._gameSpeed = accelerationSpeed;
    // Fast play that was left over from an earlier battle goes on.
    if (this.runsFastPlay) this.gameSpeedTime = Math.max(speedTime, userData.gameSpeedTime);
    else this._gameSpeedTime = speedTime;
  }

  private aimRunSpeed(): void {
    this._destSpeed = Math.max(0, this.getCfgRunSpeed() - this._blockNum * GameConfig.basic.hindSpeed);
  }

  private _rvEnd(): void {
    this.invincible = INVINCIBLE_AFTER_VIDEO;
    this.resumeGame();
  }
}
