import type { Label } from '#engine';
import { Colors } from '../../kv_res/kit/theme';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData } from '../../QoC/UserData';
import { ModeResultPopup, type WayOn } from '../shared/ModeResultPopup';
import { dropLevel } from './dropLevel';

export interface DropResult {
  isWin: boolean;
  /** Stars won at lock gates. */
  obstacleNum: number;
  /** Soldiers left. */
  sodierNum: number;
  /** Seconds since the fall began. */
  gameTime: number;
}

const USUAL_COINS = 100;
/** This many stars are worth as much as the base reward. */
const STARS_PER_WIN = 15;

/** The coins for a win. They scale with the player's main level and energy speed, so the reward stays worthwhile. */
export function dropReward({ sodierNum, obstacleNum }: DropResult, enemyNum: number): number {
  const row = GameConfig.getBattleInfo(userData.level, userData.timeline);
  const base = row?.rewardCoin || USUAL_COINS;
  const energy = row?.energyLevel ? Math.max(1, userData.foodSpeedLv) / row.energyLevel : 1;
  const survivors = enemyNum > 0 ? sodierNum / enemyNum : 0;
  return Math.floor(base * energy * (1 + survivors)) + Math.floor((obstacleNum * base * energy) / STARS_PER_WIN);
}

/** Every win pays coins, and a video pays them again. No next level is offered: each entry picks a random one. */
export class DropResultPopup extends ModeResultPopup<DropResult> {
  lbObstacleNum!: Label;
  lbSodier!: Label;
  protected readonly mode = MINI_MODES.drop;

  protected showFigures({ obstacleNum, sodierNum }: DropResult): void {
    this.lbObstacleNum.text = obstacleNum;
    this.lbObstacleNum.color = obstacleNum > 0 ? '#24FF3E' : '#EE1300';
    // With the usual dark outline, the red can't be read on the violet panel.
    if (obstacleNum <= 0) this.lbObstacleNum.outlineColor = Colors.white;
    this.lbSodier.text = sodierNum;
  }

  protected override rewardOf(result: DropResult): number {
    if (!result.isWin) return 0;
    const reward = dropReward(result, dropLevel().enemyNum);
    console.log(`当前关卡给的奖励：${reward}`);
    return reward;
  }

  protected override hasPaid(): boolean {
    return true;
  }

  protected override wayAfterWin(reward: number): WayOn {
    return {
      caption: '奖励翻倍',
      video: { name: '副玩法3奖励翻倍', pos: AdPos.DROP_GAME_VIDEO_REWARD },
      go: async () => {
        const reply = await ServerManager.instance.endDropVideoReward(true, reward);
        if (reply) userData.coin = reply.coin;
        if (this.isValid) this._remove();
      },
    };
  }
}
