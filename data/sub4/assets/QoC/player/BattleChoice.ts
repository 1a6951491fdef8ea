import { EventManager } from '../../QoLibs/core/EventManager';
import { EBattlerType } from '../enums/EBattlerType';
import { UserEvent } from '../enums/UserEvent';

/** For each ball board, the fields to which the level's row is copied before its scene runs. */
export const BALL_FIELDS = {
  side: { timeline: 'sideUseTimeline', era: 'sideUseEra', level: 'sideUseLevel', roleHp: 'sideRoleHp' },
  puller: { timeline: 'pullerUseTimeline', era: 'pullerUseEra', level: 'pullerUseLevel', roleHp: 'pullerRoleHp' },
  guner: { timeline: 'gunerUseTimeline', era: 'gunerUseEra', level: 'gunerUseLevel', roleHp: 'gunerRoleHp' },
} as const satisfies Record<string, Record<string, keyof BattleChoice>>;

export type BallFields = (typeof BALL_FIELDS)[keyof typeof BALL_FIELDS];

/** The unsaved part of `userData`: values that the home passes to a battle, and flags that screens share. */
export class BattleChoice {
  selectBattleType: EBattlerType = EBattlerType.MAIN;
  selectDungeonID = 1;
  selectDungeonLv = 1;
  /** The level grants an extra energy video. */
  extraFoodAd = false;
  /** Seconds of fast play still owed from a video; carried from one main battle to the next. */
  gameSpeedTime = 0;
  /** Set by the GM panel. Above 0 it replaces a dungeon's energy speed. */
  GMdungeonEnegenLv = 0;

  // True if the mode was entered straight from the launch option, perhaps before it is unlocked.
  bVideoEnterSide = false;
  bVideoEnterDf = false;
  bVideoEnterDrop = false;
  bVideoEnterPuller = false;
  bVideoEnterGuner = false;
  bVideoEnterWater = false;
  bVideoEnterBombard = false;

  // See `BALL_FIELDS`.
  sideUseTimeline = 1;
  sideUseEra = 1;
  sideUseLevel = 1;
  sideRoleHp = 0;
  pullerUseTimeline = 1;
  pullerUseEra = 1;
  pullerUseLevel = 1;
  pullerRoleHp = 0;
  gunerUseTimeline = 1;
  gunerUseEra = 1;
  gunerUseLevel = 1;
  gunerRoleHp = 0;
  /** Index into the level's `bulletDamage`. */
  curWeaponOrder = 0;
  roleHaveBullet = 0;

  obstacleNum = 0;
  dropFallPause = false;
  bombardUseBullet = 0;
  bombardMaxBullet = 0;
  bombardKillEmeney = 0;
  bombardMaxEmeney = 0;

  /** True once the launch option has opened its small mode in this run. */
  TAG_ENTER_URLGAME = false;
  /** Cards whose tiles must refresh when the card page shows again. */
  TAG_REF_CARDIDS: number[] = [];
  reportLoadComplete = true;
  /** Not used by any screen yet: for a home that greets whoever has just started the game. */
  enterFromloading = false;

  protected _selectLevel = 1;
  private _dropGameRoleNum = 0;

  /** The main level chosen on the home page. */
  get selectLevel(): number {
    return this._selectLevel;
  }
  set selectLevel(value: number) {
    this._selectLevel = value;
    EventManager.instance.emit(UserEvent.SELECT_LEVEL_CHANGE);
  }

  /** Soldiers left in the drop mode. */
  get dropGameRoleNum(): number {
    return this._dropGameRoleNum;
  }
  set dropGameRoleNum(value: number) {
    this._dropGameRoleNum = value;
    EventManager.instance.emit(UserEvent.DROP_REFRESH_ROLE_NUM);
  }
}
