import { localError } from '../../QoLibs/core/CustomError';
import { Logger } from '../../QoLibs/core/Logger';
import { QoHttp } from '../../QoLibs/net/QoHttp';
import { StringUtil } from '../../QoLibs/text/StringUtil';
import { type GameRecord, newGameRecord } from '../record/GameRecord';

export type Currency = 'coin' | 'diamond' | 'silver';

const TOO_LITTLE: Record<Currency, string> = { coin: '金币不足', diamond: '钻石不足', silver: '氪银不足' };

/** Ends an operation with a message for the player. */
export function refuse(message: string): never {
  throw localError(message);
}

/**
 * The player's record and the one way to change it. An operation works out its changes without touching the record
 * and commits them in one go, so a refusal on the way leaves nothing half done.
 */
export class Ledger {
  private _data = newGameRecord(0);
  /** The level of the main battle being played, 0 before the first. */
  selectLevel = 0;
  /** What the last battle paid, for as long as it can be doubled. Not saved. */
  lastIncome = { coin: 0, diamond: 0, silver: 0 };

  get data(): Readonly<GameRecord> {
    return this._data;
  }

  open(record: GameRecord): void {
    this._data = record;
    this.selectLevel = 0;
    this.forgetIncome();
  }

  forgetIncome(): void {
    this.lastIncome = { coin: 0, diamond: 0, silver: 0 };
  }

  /** The changes that grant an amount, with the running total. What is no sound amount counts as 0. */
  grant(currency: Currency, amount: number | undefined): Partial<GameRecord> {
    const granted = soundAmount(amount);
    const total = `${currency}Sum` as const;
    return { [currency]: this._data[currency] + granted, [total]: this._data[total] + granted };
  }

  /** What would be left after paying; refuses a price that the player cannot pay. */
  afterPaying(currency: Currency, price: number): number {
    if (!(price >= 0 && this._data[currency] >= price)) refuse(TOO_LITTLE[currency]);
    return this._data[currency] - price;
  }

  /** Changes and saves exactly these keys. The record keeps a copy, so `changes` may be handed on to the caller. */
  commit<Changes extends Partial<GameRecord>>(changes: Changes, immediate = true): Changes {
    Object.assign(this._data, StringUtil.copyObj(changes));
    this._saveData(changes, immediate);
    return changes;
  }

  private _saveData(changes: Partial<GameRecord>, immediate: boolean): void {
    // The keys of a failed upload are held and go up with the next one.
    QoHttp.instance.setUserData(changes, immediate).catch((error: unknown) => Logger.warn('存档上传失败', error));
  }
}

export const soundAmount = (amount: number | undefined): number =>
  amount !== undefined && Number.isFinite(amount) && amount > 0 ? Math.round(amount) : 0;
