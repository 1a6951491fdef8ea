import { type Label, type Node, type ProgressBar, stopTweens, tween } from '#engine';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { preloadSounds } from '../../kv_battle/layer/preloadBattleSounds';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { MINI_MODES } from '../../QoC/miniModes';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { progressText } from '../shared/modeBars';
import { ModeBattleLayer } from '../shared/ModeBattleLayer';
import type { StreakSign } from '../shared/streak/StreakSign';
import { rowStep } from './boards';
import { BOSS_ESCAPE } from './EnemyWater';
import { initWaterGameBattle, waterRow, winIfNoneIsLeft } from './rules';
import type { WaterFailedEff } from './WaterFailedEff';
import { WaterModelBase } from './WaterModelBase';
import type { WaterSpawner } from './WaterSpawner';

const { ENTER_GAME, ENEMY_ATTACK, ROLE_ATTACK, SPLIT, STREAK_GRADE, ball, gulp, addition } = SoundsName;
const OWN_SOUNDS = [ENTER_GAME, ENEMY_ATTACK, ROLE_ATTACK, SPLIT, STREAK_GRADE, ball, gulp, addition];
/** The escape limit if the level's row has no `hp`. */
const USUAL_ESCAPES = 20;
const GLIDE_SECONDS = 0.25;

const events = EventManager.instance;

/** A level of the water mode: queues the rounds, and counts kill streaks and escapes. */
export class WaterGameLayer extends ModeBattleLayer {
  /** The board's parent. */
  sideGameNode!: Node;
  /** Offsets the pictures of the swimmers and organs while they glide down; their bodies are not affected. */
  camera!: Node;
  spawner!: WaterSpawner;
  streak!: StreakSign;
  /** Shows how many escapes are still allowed. */
  dfHpBar!: ProgressBar;
  dfHpLabel!: Label;
  killProLb!: Label;
  endEff!: WaterFailedEff;
  protected readonly mode = MINI_MODES.water;
  protected readonly logName = 'WTResultPopup';
  private _baseWaterModel!: WaterModelBase;
  private _createInit = false;
  private _killNums = 0;
  private _maxLossNums = USUAL_ESCAPES;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.SHOW_KILL_PRO, this.refKillProgress);
    this.hear(GameEvent.KILL_ENEMY, (streak) => this.streak.show(streak));
    this.hear(GameEvent.ESCAPE_WATER, this.waterLossEnemy);
    this.hear(GameEvent.GET_WEAPON, () => this._baseWaterModel.setNewWeaponId(1));
    this.hear(GameEvent.GET_BUFF, ({ value }) => this._baseWaterModel.addAttTimes(value));
    this.hear(GameEvent.ROUND_END, this.roundOver);
  }

  /** Counts the battle time: this mode never calls `gameMgr.startGame`, so the manager's own clock does not run. */
  override update(dt: number): void {
    if (this._createInit && !gameMgr.pause && !gameMgr.isEnd) gameMgr.gameTime += dt;
  }

  protected makeRules(): BattleRules {
    return initWaterGameBattle();
  }

  protected layOut(board: Node): void {
    this._baseWaterModel = this.sideGameNode.addChild(board).requireComponent(WaterModelBase);
    this._baseWaterModel.init();
    const { hp } = waterRow();
    if (hp > 0) this._maxLossNums = hp;
    this.showEscapes();
    preloadSounds(OWN_SOUNDS);
  }

  protected override begin(): void {
    this._createInit = true;
    GameAudio.instance.play(ENTER_GAME);
    this.spawner.queueNextRound();
  }

  protected override _gameEnd(isWin = false): void {
    super._gameEnd(isWin);
    if (!isWin) return this.endEff.showLoss();
    // The winning kill emits no `SHOW_KILL_PRO`, so the label is completed here.
    this.killProLb.text = progressText(100);
    this.endEff.showWin();
  }

  private roundOver(): void {
    this.spawner.queueNextRound();
    events.emit(GameEvent.KILL_ENEMY, { killNum: this._killNums, lastKill: true });
    this._killNums = 0;
    // The bodies step at once; their pictures glide after them.
    stopTweens(this.camera);
    tween(this.camera).set({ y: -rowStep() }).to(GLIDE_SECONDS, { y: 0 }, { easing: 'sineOut' }).start();
  }

  /** Called after every kill except the winning one. */
  private refKillProgress(percent: number): void {
    this.killProLb.text = progressText(percent);
    events.emit(GameEvent.KILL_ENEMY, { killNum: ++this._killNums, lastKill: false });
  }

  private waterLossEnemy({ value }: { value: number }): void {
    const escapes = (gameMgr.escapeEnemyNum += value);
    this.showEscapes();
    if (gameMgr.isEnd) return;
    GameAudio.instance.play(ENEMY_ATTACK);
    events.emit(GameEvent.SHAKE);
    if (escapes < this._maxLossNums) return winIfNoneIsLeft();
    ToastMgr.instance.showToast(value >= BOSS_ESCAPE ? '巨型僵尸冲破防守' : `已有${escapes}只僵尸冲破防守`);
    gameMgr.gameFail();
    events.emit(GameEvent.GAME_END, false);
  }

  private showEscapes(): void {
    const left = Math.max(0, this._maxLossNums - gameMgr.escapeEnemyNum);
    this.dfHpBar.progress = left / this._maxLossNums;
    this.dfHpLabel.text = left;
  }
}
