import type { PrefabPath, SceneName } from '../QoLibs/ui/assetPaths';
import { booked, type Booking } from './Booking';
import type { AdPos } from './enums/AdPos';
import type { EBattlerType } from './enums/EBattlerType';
import type { UserEvent } from './enums/UserEvent';
import { FuncOpenType, GameConfig } from './GameConfig';
import { USUAL_COOLDOWN } from './operations/miniGameOperations';
import type { GameRecord, RecordChange } from './record/GameRecord';
import { type UserData, userData } from './UserData';

export type MiniModeKey = 'side' | 'defense' | 'drop' | 'puller' | 'bombard' | 'water' | 'gunner';

export interface ModeVideo {
  readonly name: string;
  readonly pos: AdPos;
}

type EndReply = RecordChange & Partial<GameRecord> & { winCount: number };

/** Everything that differs between the small modes' entries, exits and reports. */
export interface MiniModeRow {
  readonly key: MiniModeKey;
  readonly id: EBattlerType;
  readonly name: string;
  /** Paths of the mode's scene and prefabs in the battle bundle. */
  readonly scene: SceneName<'kv_battle'>;
  readonly layer: PrefabPath<'kv_battle'>;
  readonly board: (level: number) => PrefabPath<'kv_battle'>;
  readonly popup: PrefabPath<'kv_battle'>;
  /** The event with which the result popup asks the scene for the next level or a replay. */
  readonly nextEvent: Extract<UserEvent, `USER_NEXT_${string}`>;
  readonly music: boolean;
  readonly onLeaving: 'stopMusic' | 'stopEffects' | 'nothing';

  /** Fields of `userData`: the level to play, and "opened by the launch option". */
  readonly levelField: Extract<keyof UserData, `cur${string}GameLevel`>;
  readonly launchFlag: Extract<keyof UserData, `bVideoEnter${string}`>;
  readonly maxLevel: () => number;
  /** A level to play instead of the saved one. A number that is no level of the mode is ignored. */
  readonly forcedLevel: () => number;
  /** Copies the values that the battle needs from the level's row into `userData`. */
  readonly copyRow?: () => void;

  readonly isFirstPlay: () => boolean;
  /** Whether a player who came by the launch option may play further levels. If absent, the result leads home. */
  readonly launchMayGoOn?: () => boolean;
  readonly entryVideo: ModeVideo;
  readonly replayVideo: ModeVideo;

  /** The mode's start and end operations of `ServerManager`. Quitting is reported as `reportEnd(false)`. */
  readonly reportStart: () => Promise<RecordChange>;
  readonly reportEnd: (isWin: boolean, cooldown?: number, reward?: number, level?: number) => Promise<EndReply>;
  /** Seconds until the next free entry; 300 if left out. */
  readonly cooldown?: number;
  /** The reward to report for a win of `level`. */
  readonly rewardFor?: (level: number) => number;
  /** Whether the saved level is taken after a loss too. If not, the one that was lost is played again. */
  readonly movesOnAfterLoss?: () => boolean;
}

/** One small mode's progress, and the operations that start and end a play. */
export class MiniMode {
  constructor(readonly row: MiniModeRow) {}

  get level(): number {
    return userData[this.row.levelField];
  }

  /** True if the result popup may only lead home, because the mode was opened by the launch option. */
  homeOnly(): boolean {
    return userData[this.row.launchFlag] && !this.row.launchMayGoOn?.();
  }

  clearLaunchFlag(): void {
    userData[this.row.launchFlag] = false;
  }

  /** Chooses the level, counts the play, and writes what the scene will read into `userData`. */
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

  /** Saves the result. The booking gives the played level's wins: 1 after a first win. */
  end(isWin: boolean, reward: number): Booking<number> {
    const { levelField, reportEnd, cooldown = USUAL_COOLDOWN, movesOnAfterLoss } = this.row;
    const played = this.level;
    return booked(reportEnd(isWin, cooldown, reward, played), (reply) => {
      userData.takeOver(reply);
      if (movesOnAfterLoss?.()) userData[levelField] = reply[levelField] ?? played;
      return reply.bombardGameWinCount ?? reply.winCount;
    });
  }

  async quit(): Promise<void> {
    userData.takeOver(await this.row.reportEnd(false));
  }
}

/** The unlock row that all small modes share. */
export const miniModesLock = () => GameConfig.funcOpen[FuncOpenType.SIDEGAME];
