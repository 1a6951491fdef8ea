import { type BareEvent, EventManager } from '../../QoLibs/core/EventManager';
import { UserEvent } from '../enums/UserEvent';
import {
  type DailyTaskVo,
  type GameRecord,
  hasGuideBit,
  type LevelBoxState,
  type LevelWinsKey,
  lockedBoxes,
  newGameRecord,
  type RecordChange,
  type SignStates,
} from '../record/GameRecord';
import { addCopies } from '../record/ownedItems';
import { BattleChoice } from './BattleChoice';

/** Saved keys that screens read and write as plain fields of the same name. */
// oxfmt-ignore
const PLAIN_KEYS = [
  'era', 'passLevel', 'gameCount', 'gameStartCount', 'foodAdSum', 'weaponSupplyId', 'heroList', 'unlockHeroList',
  'funcOpen', 'weakGuide', 'doDoubleVideo', 'diamondAd', 'cards', 'drawCardLevel', 'drawCardNum', 'drawCardSum',
  'skills', 'useSkills', 'bossDungeonLv', 'bossDungeonWinTimes', 'dungeonLevels', 'dungeonChallengeNum',
  'dungeonVideoNum', 'curSideGameLevel', 'curDfGameLevel', 'curDropGameLevel', 'curPullerGameLevel',
  'curGunerGameLevel', 'curWaterGameLevel', 'curBombardGameLevel', 'dfGamePlayCount', 'dropGamePlayCount',
  'pullerGamePlayCount', 'gunerGamePlayCount', 'waterGamePlayCount', 'sideGameGMMode', 'pullerGameGMMode',
  'waterGameGMMode', 'storeTimeGifts', 'storeRefTime', 'storeFreeDiamondTime', 'storeDiamondAd', 'dailyTasks',
] as const;

/** Fields whose name differs from their saved key. */
const RENAMED = {
  sidePlayCount: 'sideGamePlayCount',
  bombardPlayCount: 'bombardGamePlayCount',
  bombardWinCount: 'bombardGameWinCount',
  miniFreePlayTime: 'miniGameFreeTime',
  sideFreePlayTime: 'sideGameFreeTime',
  dfFreePlayTime: 'dfGameFreeTime',
  dropFreePlayTime: 'dropGameFreeTime',
  pullerFreePlayTime: 'pullerGameFreeTime',
  dfGMMode: 'dfGameGMMode',
} as const;

/** Fields whose change emits an event, in the order in which `takeOver` emits them. */
const ANNOUNCED = {
  level: UserEvent.LEVEL_CHANGE,
  foodSpeedLv: UserEvent.FOOD_SPEED_LV,
  roleHpLv: UserEvent.ROLE_HP_LV,
  coin: UserEvent.COIN_CHANGE,
  diamond: UserEvent.DIAMOND_CHANGE,
  silver: UserEvent.SILVER_CHANGE,
} as const;
const ANNOUNCED_KEYS = Object.keys(ANNOUNCED) as (keyof typeof ANNOUNCED)[];

type MirroredFields = Pick<GameRecord, (typeof PLAIN_KEYS)[number] | keyof typeof ANNOUNCED> &
  Record<keyof typeof RENAMED, number>;

/** Declares the fields of the three lists above for the compiler; `mirrorField` below defines them at run time. */
const WithMirroredFields = BattleChoice as new () => BattleChoice & MirroredFields;

/**
 * The part of `userData` that mirrors the saved record. `ServerManager` holds the original: whoever calls an operation
 * passes the reply to `takeOver` as soon as the screens may show the change.
 */
export class RecordMirror extends WithMirroredFields {
  protected _mirror = newGameRecord(0);
  private _funcGuides = 0;
  private readonly _newCards = new Set<number>();
  private readonly _newSkills = new Set<number>();

  /** Adopts `record` without copying it, so pass a snapshot. Emits no events. */
  init(record: GameRecord): void {
    this._mirror = record;
    this._selectLevel = record.level;
    this._funcGuides = record.funcGuide;
    this._newCards.clear();
    this._newSkills.clear();
  }

  /** Takes over all that an operation has changed, and then emits the events of the changed keys. */
  takeOver({ changed }: RecordChange): void {
    this.write(changed);
    for (const key of ANNOUNCED_KEYS) if (key in changed) EventManager.instance.emit(ANNOUNCED[key]);
  }

  startDay(day: RecordChange): void {
    this.takeOver(day);
    EventManager.instance.emit(UserEvent.DAY_RENEWED);
  }

  /** Emits no events. */
  protected write({ heroList, unlockHeroList, ...others }: Partial<GameRecord>): void {
    Object.assign(this._mirror, others);
    // Change these lists in place: screens hold references to them.
    if (heroList) this.heroList.splice(0, Infinity, ...heroList);
    if (unlockHeroList) this.unlockHeroList.splice(0, Infinity, ...unlockHeroList);
  }

  isWeakGuide(id: number): boolean {
    return hasGuideBit(this.weakGuide, id);
  }

  /** Queues the first-use guides of newly opened `FuncType` bits. */
  addFuncGuide(flags: number): void {
    if (flags > 0) this._funcGuides |= flags;
  }
  isFuncGuide(flag: number): boolean {
    return (this._funcGuides & flag) === flag;
  }
  removeFuncGuide(flag: number): void {
    this._funcGuides &= ~flag;
  }

  getLevelBoxStates(level: number): LevelBoxState[] {
    return this._mirror.levelBoxStates[level] ?? lockedBoxes();
  }

  /** 0 for a card that is not owned. */
  getCardLevel(id: number): number {
    return this._mirror.cardLevel[id] ?? 0;
  }
  readonly hasNewCard = (id: number) => this._newCards.has(id);
  readonly addNewCard = (id: number) => void this._newCards.add(id);
  readonly removeNewCard = (id: number) => void this._newCards.delete(id);

  hasSkill(id: number): boolean {
    return id in this.skills;
  }
  getSkillLevel(id: number): number {
    return this._mirror.skillLevel[id] ?? 0;
  }
  readonly hasNewSkill = (id: number) => this._newSkills.has(id);
  readonly addNewSkill = (id: number) => void this._newSkills.add(id);
  readonly removeNewSkill = (id: number) => void this._newSkills.delete(id);

  getSevenSignState(): SignStates {
    return this._mirror.sevenSignState;
  }
  getSevenSignTime(): number {
    return this._mirror.sevenSignTime;
  }
  updateSevenSign(sevenSignTime: number, sevenSignState: SignStates): void {
    this.write({ sevenSignTime, sevenSignState });
  }
  updateDailyTask(task: DailyTaskVo): void {
    this.dailyTasks[task.id] = task;
  }

  // The defaults serve the dungeon tab's side-mode card, which has no counters.
  readonly getDungeonLevel = (id: number) => this.dungeonLevels[id] ?? 1;
  readonly getDungeonChallengeNum = (id: number) => this.dungeonChallengeNum[id] ?? 0;
  readonly getDungeonVideoNum = (id: number) => this.dungeonVideoNum[id] ?? 0;

  readonly getDfLevelCount = this._winsIn('dfGameLevelCount');
  readonly getSideGameLevelCount = this._winsIn('sideGameLevelCount');
  readonly getPullerGameLevelCount = this._winsIn('pullerGameLevelCount');
  readonly getGunerGameLevelCount = this._winsIn('gunerGameLevelCount');
  readonly getWaterGameLevelCount = this._winsIn('waterGameLevelCount');

  // Not used by any screen yet: `takeOver` does their work.
  addUnlockHero(weaponId: number): void {
    if (!this.unlockHeroList.includes(weaponId)) this.unlockHeroList.push(weaponId);
  }
  setLevelBoxData(level: number, boxIndex: number, state: LevelBoxState): void {
    (this._mirror.levelBoxStates[level] ??= lockedBoxes())[boxIndex] = state;
  }
  addCard(id: number, copies = 1): void {
    addCopies(this.cards, this._mirror.cardLevel, id, copies);
  }
  updateCard(id: number, level: number, spareCopies: number): void {
    this._mirror.cardLevel[id] = level;
    this.cards[id] = spareCopies;
  }
  setDrawCardLevel(level: number, draws: number): void {
    this.drawCardLevel = level;
    this.drawCardNum = draws;
  }
  addSkill(id: number, copies = 1): void {
    addCopies(this.skills, this._mirror.skillLevel, id, copies);
  }
  updateSkill(id: number, level: number, spareCopies: number): void {
    this._mirror.skillLevel[id] = level;
    this.skills[id] = spareCopies;
  }
  readonly setDfGameLevelCount = this._setWinsIn('dfGameLevelCount');
  readonly setSideGameLevelCount = this._setWinsIn('sideGameLevelCount');
  readonly setDropGameLevelCount = this._setWinsIn('dropGameLevelCount');
  readonly setPullerGameLevelCount = this._setWinsIn('pullerGameLevelCount');
  readonly setGunerGameLevelCount = this._setWinsIn('gunerGameLevelCount');
  readonly setWaterGameLevelCount = this._setWinsIn('waterGameLevelCount');

  private _winsIn(key: LevelWinsKey) {
    return (level: number): number => this._mirror[key][level] ?? 0;
  }

  private _setWinsIn(key: LevelWinsKey) {
    return (level: number, wins: number): void => {
      this._mirror[key][level] = wins;
    };
  }

  static {
    const mirrorField = (field: string, key: keyof GameRecord, event?: BareEvent) =>
      Object.defineProperty(this.prototype, field, {
        get(this: RecordMirror) {
          return this._mirror[key];
        },
        set(this: RecordMirror, value: never) {
          this._mirror[key] = value;
          if (event) EventManager.instance.emit(event);
        },
      });
    for (const key of PLAIN_KEYS) mirrorField(key, key);
    for (const [field, key] of Object.entries(RENAMED)) mirrorField(field, key);
    for (const key of ANNOUNCED_KEYS) mirrorField(key, key, ANNOUNCED[key]);
  }
}
