import type { Label } from '#engine';
import { Colors } from '../../kv_res/kit/theme';
import { MINI_MODES } from '../../QoC/miniModes';
import { ServerManager } from '../../QoC/ServerManager';
import { AdPos, userData } from '../../QoC/UserData';
import { ModeResultPopup, type WayOn } from '../shared/ModeResultPopup';
import type { DropResult } from './dropReward';

/** Every win pays coins, and a video pays them again. No next level is offered: each entry picks a random one. */
export class DropResultPopup extends ModeResultPopup<DropResult> {
  lbObstacleNum!: Label;
  lbSodier!: Label;
  protected readonly mode = MINI_MODES.drop;

  protected showFigures({ isWin, reward, obstacleNum, sodierNum }: DropResult): void {
    if (isWin) console.log('当前关卡给的奖励：', reward);
    this.lbObstacleNum.text = obstacleNum;
    this.lbObstacleNum.color = obstacleNum > 0 ? '#24FF3E' : '#EE1300';
    // With the usual dark outline, the red can't be read on the violet panel.
    if (obstacleNum <= 0) this.lbObstacleNum.outlineColor = Colors.white;
    this.lbSodier.text = sodierNum;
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
        if (reply) userData.takeOver(reply);
        if (this.isValid) this._remove();
      },
    };
  }
}
