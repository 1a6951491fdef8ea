import { type Label, type Node, type Skeleton, tween, view } from '#engine';
import { preloadSounds } from '../../kv_battle/layer/preloadBattleSounds';
import { MINI_MODES } from '../../QoC/miniModes';
import { SoundsName } from '../../QoC/SoundsName';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { ModeLayer } from '../shared/ModeLayer';
import { dropLevel } from './dropLevel';
import { type DropResult, dropReward } from './dropReward';
import { DropModelBase } from './fall/DropModelBase';
import type { FallingSky } from './fall/FallingSky';
import type { GroundFight } from './fight/GroundFight';
import { LoopSound } from './LoopSound';

const FLIGHT_SECONDS = 3;

/** One run of the drop mode: the helicopter, the fall past the planks, the landing, the ground fight, the result. */
export class DropGameLayer extends ModeLayer<DropResult> {
  sky!: FallingSky;
  fight!: GroundFight;
  dropGameNode!: Node;
  lbRoleNum!: Label;
  /** The star counter of the top bar. */
  targetStar!: Node;
  spAirplane!: Skeleton;
  airplaneStop!: Node;
  /** The fight starts when the first of these fog animations ends. */
  spineFogArr: Skeleton[] = [];
  protected readonly mode = MINI_MODES.drop;
  private readonly rotor = new LoopSound(SoundsName.helicopter);
  private ememyNum = 0;
  /** The soldiers that the result will name; 0 until the fight begins. */
  private survivors = 0;
  private startGameTime = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.DROP_REFRESH_ROLE_NUM, this.onRefeshRole);
    this.hear(UserEvent.DROP_GAME_STOP_FALL, this.onStopFall);
    this.hear(UserEvent.DROP_GAME_END, this.onCrowdLost);
  }

  override onDestroy(): void {
    this.rotor.stop();
    super.onDestroy();
  }

  protected layOut(board: Node): void {
    const { helicopter, glide, addition, subtraction, eliminate, destroy, portals, battle } = SoundsName;
    preloadSounds([helicopter, glide, addition, subtraction, eliminate, destroy, portals, battle]);
    this.ememyNum = dropLevel().enemyNum;
    userData.dropFallPause = false;
    const model = board.requireComponent(DropModelBase);
    this.dropGameNode.addChild(board);
    model.init(this.targetStar);
  }

  protected override rewardFor(figures: Omit<DropResult, 'reward'>): number {
    return figures.isWin ? dropReward(figures, this.ememyNum) : 0;
  }

  protected override begin(): void {
    this.enterAirplane();
  }

  private enterAirplane(): void {
    this.rotor.start();
    tween(this.spAirplane.node)
      .to(FLIGHT_SECONDS, { position: this.airplaneStop.position })
      .call(() => this.startGame())
      .start();
  }

  /** One soldier jumps at the end of each pass of "taoji1". */
  private startGame(): void {
    this.rotor.stop();
    let waiting = dropLevel().roleNum || 1;
    this.spAirplane.set('taoji1', true);
    this.spAirplane.onComplete(() => {
      EventManager.instance.emit(UserEvent.DROP_INIT_ONE_ROLE);
      if (--waiting <= 0) this.startFall();
    });
  }

  private startFall(): void {
    this.spAirplane.onComplete(null);
    // The helicopter moves up and out with the sky.
    tween(this.spAirplane.node)
      .by(0.6, { y: view.height / 2 }, { easing: 'quadIn' })
      .set({ active: false })
      .start();
    EventManager.instance.emit(UserEvent.DROP_GAME_START_FALL);
    this.sky.startFall(() => this.onBeginFight(), dropLevel().fallSpeed);
    this.startGameTime = TimeUtil.runningTime;
  }

  /** Shields that go unused cost more soldiers than the result counts, so the label stops at the result's number. */
  private onRefeshRole(): void {
    this.lbRoleNum.text = Math.max(userData.dropGameRoleNum, this.survivors);
  }

  private onStopFall(): void {
    this.fight.initBattle(userData.dropGameRoleNum, this.ememyNum);
  }

  private onBeginFight(): void {
    const result = this.resultOfFight();
    this.decide(result);
    this.survivors = result.sodierNum;
    for (const fog of this.spineFogArr) {
      fog.node.active = true;
      fog.set('animation');
    }
    this.spineFogArr[0].onComplete(() => this.fight.beginFight(() => this.endLevel(result)));
  }

  private onCrowdLost(): void {
    const result = { isWin: false, obstacleNum: userData.obstacleNum, sodierNum: 0, gameTime: 0 };
    this.endLevel(result, 0);
  }

  /** Each contact costs both armies one life, so the survivors are the difference between the starting counts. */
  private resultOfFight() {
    const soldiers = userData.dropGameRoleNum;
    return {
      isWin: this.fight.willWin,
      obstacleNum: userData.obstacleNum,
      sodierNum: Math.max(0, soldiers - this.ememyNum),
      gameTime: (TimeUtil.runningTime - this.startGameTime) / 1000,
    };
  }
}
