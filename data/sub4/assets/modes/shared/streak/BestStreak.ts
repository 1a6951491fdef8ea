import { Component, type Label, type Skeleton } from '#engine';
import { gameMgr } from '../../../kv_battle_js/core/GameManager';
import { DEFENSE_STREAKS, gradeOf } from './grades';

/** The row of a result popup that shows the battle's best kill streak. Its grade is stamped, and stays. */
export class BestStreak extends Component {
  lbMaxKillNums!: Label;
  spKill!: Skeleton;
  scale = DEFENSE_STREAKS;

  override onLoad(): void {
    const { spKill } = this;
    // The popup may outlive its battle, when the player quits while it is loading.
    const kills = gameMgr?.dfMaxKill ?? 0;
    this.lbMaxKillNums.text = `最高击杀：${kills}`;
    const stamp = spKill.set(gradeOf(kills, this.scale), true);
    if (!stamp) return;
    stamp.onEvent = (name) => {
      if (name === 'jiesuan') spKill.timeScale = 0;
    };
  }
}
