import { localError } from '../../QoLibs/core/CustomError';
import { Logger } from '../../QoLibs/core/Logger';
import { QoHttp } from '../../QoLibs/net/QoHttp';
import { StringUtil } from '../../QoLibs/text/StringUtil';
import { type BeyondTables, withBeyond } from '../record/beyondTables';
import { changeOf, type GameRecord, newGameRecord } from '../record/GameRecord';
import { isPlay } from '../record/isPlay';

export type Currency = 'coin' | 'diamond' | 'silver';

const TOO_LITTLE: Record<Currency, string> = { coin: '金币不足', diamond: '钻石不足', silver: '氪银不足' };

/** What one battle paid. Its `mayDouble` turns false once a video has paid it again. */
export type Income = Record<Currency, number> & { mayDouble: boolean };

/** Makes any key that the record lacks an error. `extends Partial<GameRecord>` alone would let it pass. */
type NoOtherKeys<Changes> = Readonly<Record<Exclude<keyof Changes, keyof GameRecord>, never>>;

const NO_INCOME: Income = { coin: 0, diamond: 0, silver: 0, mayDouble: false };

/** Aborts an operation with a message for the player. */
export function refuse(message: string): never {
  throw localError(message);
}

/**
 * Holds the player's record; `commit` is the only way to change it. An operation first computes all its changes and
 * then commits them together, so a refusal leaves nothing half done.
 */
export class Ledger {
  private _data = newGameRecord(0);
  /** The level of the main battle being played, 0 before the first. */
  selectLevel = 0;
  private _lastIncome = NO_INCOME;
  private _beyond: BeyondTables = {};

  get data(): Readonly<GameRecord> {
    return this._data;
  }

  /** What is `beyond` the tables is saved with the record's own, and otherwise ignored. */
  open(record: GameRecord, beyond: BeyondTables = {}): void {
    this._data = record;
    this._beyond = beyond;
    this.selectLevel = 0;
    this.forgetIncome();
  }

  /** The last battle's reward, until the next battle starts. Not saved. */
  get lastIncome(): Income {
    return this._lastIncome;
  }

  noteIncome(currency: Currency, amount: number, mayDouble = true): void {
    this._lastIncome = { ...NO_INCOME, [currency]: amount, mayDouble };
  }

  forgetIncome(): void {
    this._lastIncome = NO_INCOME;
  }

  /** A battle's reward, for a video to pay again. Refuses if there is none, or a second time. */
  incomeToDouble(currency: Currency, income = this._lastIncome): number {
    if (!income.mayDouble || income[currency] <= 0) refuse('奖励已领取');
    income.mayDouble = false;
    return income[currency];
  }

  /**
   * The changes that add `amount` to a currency and to its running total. A negative or non-finite amount counts as 0.
   */
  grant(currency: Currency, amount: number | undefined): Partial<GameRecord> {
    const granted = soundAmount(amount);
    const total = `${currency}Sum` as const;
    return {
      ...changeOf(currency, this._data[currency] + granted),
      ...changeOf(total, this._data[total] + granted),
    };
  }

  /** The balance after paying `price`. Refuses if the player cannot pay. */
  afterPaying(currency: Currency, price: number): number {
    if (!(price >= 0 && this._data[currency] >= price)) refuse(TOO_LITTLE[currency]);
    return this._data[currency] - price;
  }

  /**
   * Applies and saves exactly these keys. The record stores a deep copy, so `changes` may be returned to the caller.
   */
  commit<Changes extends Partial<GameRecord>>(changes: Changes & NoOtherKeys<Changes>, immediate = true): Changes {
    Object.assign(this._data, StringUtil.copyObj(changes));
    this._saveData(changes, immediate);
    return changes;
  }

  private _saveData(changes: Partial<GameRecord>, immediate: boolean): void {
    const archived = withBeyond(changes, this._beyond);
    // Only log a failure: the save layer sends the failed keys again with the next upload.
    QoHttp.instance
      .setUserData(archived, immediate, null, isPlay(changes))
      .catch((error: unknown) => Logger.warn('存档上传失败', error));
  }
}

export const soundAmount = (amount: number | undefined): number =>
  amount !== undefined && Number.isFinite(amount) && amount > 0 ? Math.round(amount) : 0;
