import { App } from '../../Core/App';
import type { AdCallback } from '../AdAdapter';
import { type InstantApi, type InstantPlayer, type LeaderboardEntry, logAnd } from './instantApi';

export interface rankOne {
  isSelf: boolean;
  score: number;
  player: InstantPlayer;
}

const ENTRIES = 20;

/** The leaderboard of the current context. Each player's best score is also kept in the saved record. */
export class InstantRanks {
  private arrRankData: rankOne[] | null = null;

  constructor(private readonly sdk: InstantApi) {}

  private get name(): string {
    return `Test Leaderboard.${this.sdk.context.getID()}`;
  }

  getScore(onDone: (entries: LeaderboardEntry[]) => void, onFail?: AdCallback): void {
    this.readEntries().then(onDone, logAnd(onFail));
  }

  setScore(score: number, extra?: string): Promise<void> {
    console.log('setScore:', score);
    return this.sdk
      .getLeaderboardAsync(this.name)
      .then((board) => {
        console.log(board.getName());
        return board.setScoreAsync(score, extra);
      })
      .then(() => console.log('Score saved'), logAnd());
  }

  /** Posts the leaderboard into the context's chat. */
  sendScoreMess(): void {
    this.sdk.updateAsync({ action: 'LEADERBOARD', name: this.name }).then(() => console.log('Share Score'), logAnd());
  }

  // Not used by any screen yet: for a rank screen on Instant Games.
  /** The leaderboard's players and the player's friends, best first. */
  async getRankData(onList: (list: rankOne[]) => void): Promise<void> {
    const self = this.sdk.player;
    const entries = (await this.readEntries().catch(logAnd())) ?? [];
    const friends = (await self.getConnectedPlayersAsync().catch(logAnd())) ?? [];
    const players = [
      ...entries.map((entry) => entry.getPlayer()),
      ...(friends.some((friend) => friend.getID() === self.getID()) ? friends : [self, ...friends]),
    ];
    this.arrRankData = players
      .filter((player, index) => index === players.findIndex((other) => other.getID() === player.getID()))
      .map((player) => ({
        isSelf: player.getID() === self.getID(),
        score: App.gameData.playerRankData[player.getID()] ?? 0,
        player,
      }))
      .sort((first, second) => second.score - first.score);
    console.log('arrRankData:', this.arrRankData);
    onList(this.arrRankData);
  }
  /** Returns the cached list with the player's new score, not re-sorted, which saves a request. */
  getRankDataByLocal(score: number, onList: (list: rankOne[]) => void): void {
    if (!this.arrRankData) return void this.getRankData(onList);
    for (const row of this.arrRankData) if (row.isSelf) row.score = Math.max(row.score, score);
    onList(this.arrRankData);
  }

  private async readEntries(): Promise<LeaderboardEntry[]> {
    const board = await this.sdk.getLeaderboardAsync(this.name);
    const entries = await board.getEntriesAsync(ENTRIES, 0);
    const best = App.gameData.playerRankData;
    for (const entry of entries) {
      const [player, score] = [entry.getPlayer(), entry.getScore()];
      console.log(`${entry.getRank()}. ${player.getName()}: ${score}`);
      best[player.getID()] = Math.max(best[player.getID()] ?? score, score);
    }
    return entries;
  }
}
