import { type GameRecord, newDay } from './GameRecord';

/**
 * The keys that also change when nobody plays: at a start, at midnight, or when a page is merely looked at. Losing them
 * costs the player nothing. A battle's start is among them, since only its result is worth anything. So are the diamonds,
 * because midnight pays a finished task; all other diamonds come and go with another key.
 */
const IDLE_KEYS: readonly (keyof GameRecord)[] = [
  ...(Object.keys(newDay(0)) as (keyof ReturnType<typeof newDay>)[]),
  'diamond',
  'weakGuide',
  'funcGuide',
  'storeRefTime',
  'storeTimeGifts',
  'sevenSignTime',
  'sevenSignState',
  'gameStartCount',
  'weaponSupplyId',
];
const idleKeys = new Set<string>(IDLE_KEYS);
/** Whether the key counts a small mode's starts. */
const isModeStart = (key: string) => key.endsWith('GamePlayCount');

/**
 * Whether a save of `changes` is play: something was won, earned, spent or arranged. Of two devices' copies the one that
 * was played last wins, so that merely opening the game on one of them never undoes the other's progress.
 */
export const isPlay = (changes: Partial<GameRecord>): boolean =>
  Object.keys(changes).some((key) => !idleKeys.has(key) && !isModeStart(key));
