import { Component, type Node, type Skeleton, stopTweens, tween } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { SoundsName } from '../../QoC/SoundsName';
import ToolUtil from '../../QoC/ToolUtil';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { bdBombardMgr } from './bdBombardMgr';

export const DEATH_SOUND = `${SoundsName.ENEMY_HURT_SHOT}1`;
/** The death animations. The boulder always causes the first. */
export const DEATHS = ['siwang', 'siwang2', 'siwang3', 'siwang4'];

/** On every level but the first, one kill wins. */
export const areEnemiesBeaten = (): boolean =>
  userData.bombardKillEmeney >= (bdBombardMgr.ins.isLineMode() ? 1 : userData.bombardMaxEmeney);

/** An enemy figure. The kill counts when the death animation starts; the level ends when it ends. */
export class bdEmemyItem extends Component {
  objSpine!: Skeleton;
  /** The balloons of an enemy that hangs in the air. */
  balloons: Node | null = null;
  private bIsDie = false;

  playDie(animName = DEATHS[ToolUtil.randomNumber(0, DEATHS.length - 1)]): void {
    if (this.bIsDie) return;
    this.bIsDie = true;
    stopTweens(this.node);
    userData.bombardKillEmeney++;
    if (this.balloons) this.letGo(this.balloons);
    this.objSpine.timeScale = 0.6 + 0.8 * Math.random();
    this.objSpine.playThen(animName, () => {
      GameAudio.instance.play(DEATH_SOUND);
      this.checkEmenyState();
      this.node.destroy();
    });
  }

  private checkEmenyState(): void {
    Logger.log('当前击杀数量:', userData.bombardKillEmeney);
    if (areEnemiesBeaten()) EventManager.instance.emit(UserEvent.BOMBARD_END_GAME, { isWin: true });
  }

  /**
   * Sends the balloons up and the figure down. The collider stays, so that the falling figure blocks no other shell.
   */
  private letGo(balloons: Node): void {
    balloons.setParent(this.node.parent, true);
    tween(balloons).by(2.5, { x: 60, y: 1000 }, { easing: 'sineIn' }).set({ active: false }).start();
    tween(this.objSpine.node).by(1.3, { x: -60, y: -900 }, { easing: 'quadIn' }).start();
  }
}
