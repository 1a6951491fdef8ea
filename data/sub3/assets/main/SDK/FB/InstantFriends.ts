import { content, type Sprite } from '#engine';
import { App } from '../../Core/App';
import type { AdCallback } from '../AdAdapter';
import { type InstantApi, type InstantPlayer, type LeaderboardEntry, logAnd } from './instantApi';
import type { InstantRanks } from './InstantRanks';

/** Finds an opponent among the player's friends, and loads the players' photos. */
export class InstantFriends {
  /** The context in which the game was started; null when it runs alone. */
  contextID: string | null;
  /** The local player at first; the opponent once one is found. */
  playerData: InstantPlayer | null;
  otherPlayerData: LeaderboardEntry | null = null;

  constructor(
    private readonly sdk: InstantApi,
    private readonly ranks: InstantRanks,
  ) {
    this.contextID = sdk.context.getID();
    this.playerData = sdk.player;
  }

  /** Tries the context that the game was started in, then the first friend, then the player's own choice. */
  findOpponent(onSuccess?: AdCallback, onFail?: AdCallback): void {
    const start = () => {
      this.setOtherPlayer(() => this.preloadHeadImg(this.playerData!.getPhoto()));
      onSuccess?.();
    };
    const logged = (note: string, next?: AdCallback) => () => {
      console.log(note);
      next?.();
    };
    const choose = () =>
      this.contextChooseAsync(logged('success contextChooseAsync', start), logged('fail contextChooseAsync', onFail));
    if (this.contextID) return start();
    this.getConnectedPlayersAsync((friends) => {
      const friend = this.firstOther(friends);
      if (!friend) return logged('no friend', choose)();
      const [created, failed] = [
        logged('success contextCreateAsync', start),
        logged('fail contextCreateAsync', choose),
      ];
      this.contextCreateAsync(friend.getID(), created, failed);
    });
  }

  /** Takes the context's first other player as the opponent; `onScored` runs if the leaderboard knows that player. */
  setOtherPlayer(onFound?: AdCallback, onScored?: AdCallback): void {
    this.getPlayersAsync((players) => {
      const opponent = (this.playerData = this.firstOther(players));
      if (!opponent) return;
      onFound?.();
      this.ranks.getScore((entries) => {
        entries.forEach(rememberFriend);
        this.otherPlayerData = entries.find((entry) => entry.getPlayer().getID() === opponent.getID()) ?? null;
        if (this.otherPlayerData) onScored?.();
      });
    });
  }

  contextChooseAsync(onSuccess?: AdCallback, onFail?: AdCallback): void {
    this.sdk.context.chooseAsync().then(onSuccess, logAnd(onFail));
  }

  contextCreateAsync(playerId: string, onSuccess?: AdCallback, onFail?: AdCallback): void {
    if (this.playerData?.getID() !== playerId) {
      return void this.sdk.context.createAsync(playerId).then(onSuccess, logAnd(onFail));
    }
    console.log('挑战玩家是当前环境的玩家');
    onSuccess?.();
  }

  getConnectedPlayersAsync(onList: (players: InstantPlayer[]) => void): void {
    listPlayers(this.sdk.player.getConnectedPlayersAsync(), onList);
  }

  getPlayersAsync(onList: (players: InstantPlayer[]) => void): void {
    listPlayers(this.sdk.context.getPlayersAsync(), onList);
  }

  preloadHeadImg(url: string): void {
    if (content.picture(url)) return;
    console.log('preloadHeadImg:', url);
    content.loadRemotePicture(url).then(() => console.log('preloadHeadImg success:', url), logAnd());
  }

  // Not used by any screen yet: for showing an opponent.
  /** The id of the last friend in the saved record who has scored. */
  GetHightPlayerData(): string | null {
    return Object.entries(App.gameData.mapFriend).findLast(([, friend]) => friend.score > 0)?.[0] ?? null;
  }
  /** Shows a player's photo on the sprite. `content` caches loaded photos. */
  setHead(sprite: Sprite, url = this.sdk.player.getPhoto()): void {
    const show = ({ name }: { name: Sprite['frame'] }) => sprite.isValid && (sprite.frame = name);
    const known = content.picture(url);
    if (known) show(known);
    else content.loadRemotePicture(url).then(show, logAnd());
  }

  private firstOther(players: InstantPlayer[]): InstantPlayer | null {
    return players.find((player) => player.getID() !== this.sdk.player.getID()) ?? null;
  }
}

function rememberFriend(entry: LeaderboardEntry): void {
  const player = entry.getPlayer();
  const friend = { name: player.getName(), head: player.getPhoto(), score: entry.getScore(), rankIdx: 0 };
  App.gameData.mapFriend[player.getID()] = friend;
}

/** A failed request gives an empty list, so that the caller goes on. */
function listPlayers(request: Promise<InstantPlayer[]>, onList: (players: InstantPlayer[]) => void): void {
  void request.catch(logAnd()).then((players = []) => {
    console.log(players.map((player) => ({ id: player.getID(), name: player.getName() })));
    onList(players);
  });
}
