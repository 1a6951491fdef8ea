import { Component, type Label, type Skeleton } from '#engine';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { DEFENSE_STREAKS } from './grades';

/** The result popup's row for the battle's best kill streak. The grade's animation freezes once it is stamped. */
export class BestStreak extends Component {
  lbMaxKillNums!: Label;
  spKill!: Skeleton;
  rating = DEFENSE_STREAKS;

  override onLoad(): void {
    const { spKill } = this;
    // `gameMgr` is gone if the player quits while the popup is loading.
    const kills = gameMgr?.dfMaxKill ?? 0;
    this.lbMaxKillNums.text = `最高击杀：${kills}`;
    const stamp = spKill.set(this.rating.scoreName(kills), true);
    if (!stamp) return;
    stamp.onEvent = (name) => {
      if (name === 'jiesuan') spKill.timeScale = 0;
    };
  }
}
