// Shortcuts that end the level in play.
import type { Session } from './Session';

export async function win({ board, stage }: Session): Promise<void> {
  await stage.until(() => board.ballCount > 0);
  board.downBall = 2 * board.ballCount;
  await stage.until(() => board.isWin);
}

export async function runOutOfTime({ board, stage }: Session): Promise<void> {
  await stage.until(() => board.isClockRunning);
  board.leftTime = 1.1;
  await stage.run(0.4);
}
