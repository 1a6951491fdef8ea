import { game, GameLifeEvent } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { ProxyBase } from '../core/ProxyBase';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import { TimeUtil } from '../time/TimeUtil';
import { BasicsRecord, type DayCount, repairBasics } from './BasicsRecord';
import { daySlot } from './daySlot';

const ONLINE_KEY = 'qo_report_online';
const ONLINE_COPY_SECONDS = 5;
const NAMED_VIDEOS = 10;

/** The framework's saved data: volumes, one-time timestamps, video counters and daily counters. */
class BasicsProxy extends ProxyBase<BasicsRecord> {
  /** The time of the registration; 0 until the login. */
  regTime = 0;
  /** Injected by `QoHttp`, to avoid an import cycle. */
  save: ((changes: Partial<BasicsRecord>, now: boolean) => Promise<unknown>) | null = null;
  private _regDay = 0;
  private _dayStartTime = 0;
  private _dayEndTime = 0;
  /** False until the saved part has loaded. Saving the zeroed counters before then would overwrite the player's. */
  private _isLoaded = false;

  get bgmVolume(): number {
    return this._data.bgm_volume;
  }
  set bgmVolume(volume: number) {
    this._change({ bgm_volume: volume });
  }
  get effectVolume(): number {
    return this._data.effect_volume;
  }
  set effectVolume(volume: number) {
    this._change({ effect_volume: volume });
  }
  get pushOpenTime(): number {
    return this._data.push_open_time;
  }
  set pushOpenTime(time: number) {
    this._change({ push_open_time: time });
  }

  get followTime(): number {
    return this._data.follow_time;
  }
  set followTime(time: number) {
    EventManager.instance.emit(AppEvent.FOLLOW_GAME, this._markOnce('follow_time', time) ? time : -1);
  }
  get shortcutTime(): number {
    return this._data.shortcut_time;
  }
  set shortcutTime(time: number) {
    EventManager.instance.emit(AppEvent.ADD_SHORTCUT, time, this._markOnce('shortcut_time', time));
  }
  get favoriteGuideTime(): number {
    return this._data.favorite_guide_time;
  }
  set favoriteGuideTime(time: number) {
    if (this._markOnce('favorite_guide_time', time)) EventManager.instance.emit(AppEvent.ADD_SHORTCUT, time);
  }

  addPushIds(ids: readonly string[]): void {
    this._change({ push_id: [...new Set([...(this._data.push_id ?? []), ...ids])] });
  }

  addCustomAdNum(): void {
    this._change({ custom_ad_num: this._data.custom_ad_num + 1 });
  }

  get rewardAdSum(): number {
    return this._data.rv_sum;
  }
  get rvList(): readonly string[] {
    const names = this._data.rv_list;
    if (typeof names !== 'string') return names;
    return names ? names.split(',') : [];
  }
  getAdNum(key: keyof BasicsRecord): number {
    return TypeUtil.toAmount(this._data[key]);
  }

  /** Adds `count` watched videos to the counter `key`. `name` is the reward's name. */
  addAdNum(key: `rv_${string}`, name: string, count = 1): void {
    const changes: Partial<BasicsRecord> = { [key]: this.getAdNum(key) + count, rv_sum: this.rewardAdSum + count };
    if (this.rvList.length < NAMED_VIDEOS) changes.rv_list = [...this.rvList, name];
    const slot = daySlot(this._regDay);
    if (slot >= 0) {
      const dayKey = `rv_sum_${this._regDay}` as const;
      const perDay = (changes.rv_list_day = [...this._data.rv_list_day]);
      changes[dayKey] = this.getAdNum(dayKey) + count;
      perDay[slot] = (perDay[slot] ?? 0) + 1;
    }
    this._change(changes, true);
  }

  get todayNum(): Readonly<BasicsRecord['today_num']> {
    return this._data.today_num;
  }

  getTodayNum(name: DayCount): number {
    this._checkSameDay();
    return this._data.today_num[name] ?? 0;
  }

  updateTodayNum(name: DayCount, add: number, now = false): number {
    const value = this.getTodayNum(name) + add;
    this._data.today_num[name] = value;
    this._change({ today_num: this._data.today_num, sync_time: this._data.sync_time }, now);
    return value;
  }

  /** Counts one second of play. With `save`, the per-day counters join the next upload. */
  updateOnline(save = false): void {
    if (!this.regTime || !this._isLoaded) return;
    const seconds = this.updateTodayNum('online', 1);
    if (seconds % ONLINE_COPY_SECONDS === 0) this._setTempOnline();
    const slot = daySlot(this._regDay);
    if (slot < 0) return;
    const dayKey = `online_${this._regDay}` as const;
    const { online_day, today_num } = this._data;
    this._data[dayKey] = online_day[slot] = seconds;
    if (save) this._change({ [dayKey]: seconds, online_day, today_num });
  }

  // Not used by any screen yet: for a vibration switch, the host's feed, and offers that depend on watched videos.
  get vibrateEnable(): boolean {
    return this._data.vibrate_enable;
  }
  set vibrateEnable(enabled: boolean) {
    this._change({ vibrate_enable: enabled });
  }
  setFeedTime(time: number): void {
    if (!this._data.feed_time) this._change({ feed_time: time });
  }
  getAdSum(): number {
    return this.rewardAdSum;
  }
  getRewardAdNum(position: number): number {
    return this.getAdNum(`rv_${position}`);
  }

  protected override initData(): void {
    repairBasics(this._data);
    this._checkSameDay();
    const [seconds, startedAt] = (qo.getStorageSync(ONLINE_KEY) || '').split('_').map(TypeUtil.toAmount);
    if (startedAt > this._dayStartTime) {
      const today = this._data.today_num;
      today.online = Math.max(today.online ?? 0, seconds) + Math.ceil(TimeUtil.runningTime / 1000);
    }
    game.on(GameLifeEvent.HIDE, this._setTempOnline, this);
    this._isLoaded = true;
  }

  /** The run's first check fixes the day: a run that passes midnight keeps counting on the same day. */
  private _checkSameDay(): void {
    const now = TimeUtil.nowTime;
    if (!this._dayStartTime) this._enterDay(now);
    this._regDay = TimeUtil.getDiffDayNum(now, this.regTime);
    const { sync_time, today_num } = this._data;
    if (sync_time >= this._dayStartTime && sync_time <= this._dayEndTime) return;
    for (const name of Object.keys(today_num)) today_num[name] = 0;
    this._data.sync_time = now;
    this._enterDay(now);
  }

  private _enterDay(now: number): void {
    this._dayStartTime = TimeUtil.getDayStartTime(now);
    this._dayEndTime = TimeUtil.getDayEndTime(now);
  }

  private _setTempOnline(): void {
    qo.setStorage({ key: ONLINE_KEY, data: `${this._data.today_num.online ?? 0}_${this._data.sync_time}` });
  }

  /** Stores `time` unless the key is already set. Returns whether it was stored. */
  private _markOnce(key: 'follow_time' | 'shortcut_time' | 'favorite_guide_time', time: number): boolean {
    const isFirst = this._data[key] <= 0;
    if (isFirst) this._change({ [key]: time }, true);
    return isFirst;
  }

  private _change(changes: Partial<BasicsRecord>, now = false): void {
    Object.assign(this._data, changes);
    // A failed upload is already logged, and its keys are resent with the next one.
    this.save?.(changes, now).catch(() => {});
  }
}

export const basicsProxy = new BasicsProxy(BasicsRecord);
