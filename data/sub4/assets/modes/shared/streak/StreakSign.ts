import { Component, type Label, type Node, type Skeleton, stopTweens, tween } from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import type { KillEnemyVo } from '../../../kv_battle/core/payloads';
import { SoundsName } from '../../../QoC/SoundsName';
import { DEFENSE_STREAKS } from './grades';

const PULSE = tween<Node>().parallel(
  tween<Node>().to(0.2, { scale: 1.5 }, { easing: 'sineOut' }).to(1.2, { scale: 1 }),
  tween<Node>().to(1.4, { opacity: 0 }, { easing: 'quadIn' }),
);

/** Shows a kill streak as it grows, stamps its grade when it closes, and records the battle's best one. */
export class StreakSign extends Component {
  killLabel!: Label;
  /** The grade's figure. If null, a streak ends without a grade or a sound. */
  killSpine: Skeleton | null = null;
  rating = DEFENSE_STREAKS;

  show({ killNum, lastKill }: KillEnemyVo): void {
    if (killNum < this.rating.shownFrom) return;
    const { killLabel, killSpine } = this;
    gameMgr.dfMaxKill = Math.max(gameMgr.dfMaxKill, killNum);
    killLabel.text = `击杀:${killNum}`;
    killLabel.node.opacity = 255;
    stopTweens(killLabel.node);
    PULSE.clone(killLabel.node).start();
    if (!killSpine || !lastKill) return;
    killSpine.node.active = true;
    killSpine.set(this.rating.scoreName(killNum), false);
    GameAudio.instance.play(SoundsName.STREAK_GRADE);
  }
}
