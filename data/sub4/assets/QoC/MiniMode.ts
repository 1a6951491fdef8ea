import type { AdPos } from './enums/AdPos';
import type { EBattlerType } from './enums/EBattlerType';
import type { UserEvent } from './enums/UserEvent';
import { FuncOpenType, GameConfig } from './GameConfig';
import type { GameRecord } from './record/GameRecord';
import { type UserData, userData } from './UserData';

export type MiniModeKey = 'side' | 'defense' | 'drop' | 'puller' | 'bombard' | 'water' | 'gunner';

export interface ModeVideo {
  readonly name: string;
  readonly pos: AdPos;
}

type EndReply = Partial<GameRecord> & { coin: number; diamond: number; winCount: number };

/** All in which the ways into and out of one small mode differ from another's. */
export interface MiniModeRow {
  readonly key: MiniModeKey;
  readonly id: EBattlerType;
  readonly name: string;
  /** Paths in the battle bundle. */
  readonly scene: string;
  readonly layer: string;
  readonly board: (level: number) => string;
  readonly popup: string;
  /** The result popup asks the scene for the next level, or the same one again. */
  readonly nextEvent: Extract<UserEvent, `USER_NEXT_${string}`>;
  readonly music: boolean;
  readonly onLeaving: 'stopMusic' | 'stopEffects' | 'nothing';

  /** Fields of `userData`: the level to play, and "opened by the launch option". */
  readonly levelField: Extract<keyof UserData, `cur${string}GameLevel`>;
  readonly launchFlag: Extract<keyof UserData, `bVideoEnter${string}`>;
  readonly maxLevel: () => number;
  /** A level that is played in place of the saved one. Anything but a level of the mode is ignored. */
  readonly forcedLevel: () => number;
  /** Copies into `userData` what the battle reads of the level's row. */
  readonly copyRow?: () => void;

  readonly isFirstPlay: () => boolean;
  /** Whether a visit by the launch option may go on to further levels. Without it such a visit ends at home. */
  readonly launchMayGoOn?: () => boolean;
  readonly entryVideo: ModeVideo;
  readonly replayVideo: ModeVideo;

  /** The operations of `ServerManager`. A player who quits is reported with `false` alone. */
  readonly reportStart: () => Promise<Partial<GameRecord>>;
  readonly reportEnd: (isWin: boolean, cooldown?: number, reward?: number, level?: number) => Promise<EndReply>;
  /** Seconds until the next free entry; 300 if left out. */
  readonly cooldown?: number;
  readonly currency?: 'coin';
  /** What the end report offers for a win of that level. */
  readonly rewardFor?: (level: number) => number;
  /** Keeps the level's win count. A mode without it has one count, which comes with the reply. */
  readonly setWins?: (level: number, wins: number) => void;
  /** Whether the reply's next level is taken after a loss too. */
  readonly movesOnAfterLoss?: () => boolean;
}

const COOLDOWN = 300;

/** The player's standing in one small mode, and the start and the end of a visit. */
export class MiniMode {
  constructor(readonly row: MiniModeRow) {}

  get level(): number {
    return userData[this.row.levelField];
  }

  /** True during a visit that may not go on to further levels. */
  homeOnly(): boolean {
    return userData[this.row.launchFlag] && !this.row.launchMayGoOn?.();
  }

  clearLaunchFlag(): void {
    userData[this.row.launchFlag] = false;
  }

  /** Chooses the level, counts the play, and leaves in `userData` what the scene will read. */
  async start(byLaunchOption = false): Promise<void> {
    const { id, launchFlag, levelField, maxLevel, forcedLevel, reportStart, copyRow } = this.row;
    const exists = (level: number) => Number.isInteger(level) && level >= 1 && level <= maxLevel();
    userData.selectBattleType = id;
    userData[launchFlag] = byLaunchOption;
    userData[levelField] = [forcedLevel(), this.level].find(exists) ?? 1;
    userData.takeOver(await reportStart());
    copyRow?.();
  }

  /** The reward that the current level offers now. */
  reward(): number {
    return this.row.rewardFor?.(this.level) ?? 0;
  }

  /** Books the result and mirrors the reply. Returns the wins of the level that was played: 1 after a first win. */
  async end(isWin: boolean, reward = this.reward()): Promise<number> {
    const { levelField, reportEnd, cooldown = COOLDOWN, currency = 'diamond', setWins, movesOnAfterLoss } = this.row;
    const played = this.level;
    const reply = await reportEnd(isWin, cooldown, reward, played);
    this.keepCounters(reply);
    if (isWin) {
      userData[currency] = reply[currency];
      setWins?.(played, reply.winCount);
    }
    if (isWin || movesOnAfterLoss?.()) userData[levelField] = reply[levelField] ?? played;
    return reply.bombardGameWinCount ?? reply.winCount;
  }

  async quit(): Promise<void> {
    this.keepCounters(await this.row.reportEnd(false));
  }

  /** Takes the free-play times and a mode-wide win count: the part of a reply that holds whatever the outcome. */
  private keepCounters(reply: EndReply): void {
    const counters = Object.entries(reply).filter(([key]) => /Game(FreeTime|WinCount)$/.test(key));
    userData.takeOver(Object.fromEntries(counters));
  }
}

/** The unlock row that all small modes share. */
export const miniModesLock = () => GameConfig.funcOpen[FuncOpenType.SIDEGAME];
