import { loadLater, type Node, physics, type Skeleton } from '#engine';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { LevelBoxState } from '../../QoC/record/GameRecord';
import { userData, UserEvent } from '../../QoC/UserData';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { enterBattle, MAIN_BATTLE } from '../enterBattle';
import type { MiniGameButtons } from '../miniGames/MiniGameButtons';
import { homeArt, PRELOAD_DELAY } from './homeArt';
import type { HomeConvoy } from './HomeConvoy';
import type { Landscape } from './Landscape';

const LEVELS = [1, 2, 3, 4, 5, 6];

const hasWaitingBox = (level: number) => userData.getLevelBoxStates(level).includes(LevelBoxState.CLAIMABLE);

/**
 * The battle tab: shows the war car facing the selected level's fortress, with the level arrows and the start button.
 */
export class BattleFragment extends FragmentBase {
  landscape!: Landscape;
  convoy!: HomeConvoy;
  miniGames!: MiniGameButtons;
  /** The thunderstorm over the tower of universe 2, level 5. */
  exBossEffect!: Skeleton;
  leftBtn!: Node;
  rightBtn!: Node;
  leftRed!: Node;
  rightRed!: Node;
  /** The hand that points a new player at the start button. */
  startHint!: Node;

  override onLoad(): void {
    super.onLoad();
    userData.selectLevel ||= userData.level;
    this.hear(UserEvent.ERA_CHANGE, this._initStatus);
    this.hear(UserEvent.LEVEL_CHANGE, this._initStatus);
  }

  override onEnable(): void {
    super.onEnable();
    this._initStatus();
  }

  onBtnLeft(): void {
    userData.selectLevel--;
    this._initStatus();
  }

  onBtnRight(): void {
    userData.selectLevel++;
    this._initStatus();
  }

  onBtnGame(): Promise<void> {
    return enterBattle(MAIN_BATTLE);
  }

  /** Puts a red dot on an arrow if a level in that direction has a claimable box. */
  checkLevelBoxRed(): void {
    const { selectLevel } = userData;
    this.leftRed.active = LEVELS.some((other) => other < selectLevel && hasWaitingBox(other));
    this.rightRed.active = LEVELS.some((other) => other > selectLevel && hasWaitingBox(other));
  }

  private _initStatus(): void {
    if (userData.selectLevel > userData.level) userData.selectLevel = userData.level;
    const { timeline, level, selectLevel } = userData;
    const stormy = timeline === 2 && selectLevel === 5;
    this.exBossEffect.node.active = stormy;
    if (stormy) {
      this.exBossEffect.figure = 'battle/storm';
      this.exBossEffect.set('animation', true);
    }
    this.leftBtn.active = selectLevel > 1;
    this.rightBtn.active = selectLevel < level;
    this.checkLevelBoxRed();
    this.startHint.active = userData.gameCount === 0;
    this.convoy.refresh();
    this.landscape.show(timeline, selectLevel);
    this.schedule(this._preload, PRELOAD_DELAY, 1);
    this.miniGames.checkUrlEnterGame();
  }

  /** Preloads the selected level's battle and the curtain before it. What fails is loaded again on entering. */
  private _preload(): void {
    void homeArt.loadRest();
    ResUtil.preloadAsset(BattleCurtain.ADDRESS).catch(() => {});
    // The largest file, and the last that a battle would have to wait for.
    loadLater(() => physics.load()).catch(() => {});
    for (const folder of MAIN_BATTLE.folders) ResUtil.preloadDir(folder);
  }
}
