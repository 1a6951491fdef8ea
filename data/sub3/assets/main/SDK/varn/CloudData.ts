import type { VarnError } from './host/hostApi';
import { logger } from './logger';
import { PARTS, type QoHttp, type UserData, type Values } from './QoHttp';
import { TimeUtil } from './TimeUtil';

export type DataCallback = (answer: { errCode: number; errMsg?: string; data?: Values }) => void;
type Part = keyof UserData;

const UPLOAD_PERIOD_MS = 60_000;
const USUAL_WRITES = { most: 6, withinMs: 60_000 };

/** The copy of the player's cloud data: one download, then uploads of the keys that have changed. */
export class CloudData {
  private parts: UserData | null = null;
  private readonly changed: Record<Part, Set<string>> = { base: new Set(), game: new Set(), report: new Set() };
  private readonly waiters: DataCallback[] = [];
  private isDownloading = false;
  private writes = { since: -Infinity, count: 0 };

  constructor(private readonly http: QoHttp) {}

  /** Calls back with the `game` part: at once if it is downloaded, else after the next download or `fail`. */
  whenRead(callback: DataCallback): void {
    if (this.parts) callback({ errCode: 0, data: this.parts.game });
    else this.waiters.push(callback);
  }

  /** Downloads the player's data once. Call it only after the login. */
  async download(): Promise<void> {
    if (this.parts || this.isDownloading) return;
    this.isDownloading = true;
    try {
      this.parts = await this.http.getUserData();
    } catch (error) {
      this.isDownloading = false;
      return this.fail(error);
    }
    setInterval(() => this.upload(), UPLOAD_PERIOD_MS);
    for (const waiter of this.waiters.splice(0)) this.whenRead(waiter);
  }

  fail(error?: unknown): void {
    const errCode = (error as Partial<VarnError> | undefined)?.errCode || -1;
    for (const waiter of this.waiters.splice(0)) waiter({ errCode, errMsg: '获取数据失败' });
  }

  /** Writes values of the game part and uploads them at once. Before the download they are dropped. */
  save(values: object): void {
    if (!this.parts) return;
    const now = TimeUtil.getTime();
    if (now - this.writes.since > USUAL_WRITES.withinMs) this.writes = { since: now, count: 0 };
    if (++this.writes.count > USUAL_WRITES.most) logger.debug('一分钟内请求该接口超过6次，请注意检查逻辑');
    for (const [key, value] of Object.entries(values)) this.set('game', key, value);
    this.upload();
  }

  set(part: Part, key: string, value: unknown): void {
    if (!this.parts) return;
    this.parts[part][key] = value;
    this.changed[part].add(key);
  }

  add(part: Part, key: string, amount: number): void {
    this.set(part, key, Number(this.parts?.[part][key] ?? 0) + amount);
  }

  upload(): void {
    if (PARTS.every((part) => this.changed[part].size === 0)) return;
    const sent = PARTS.map((part) => [...this.changed[part]]);
    const [base, game, report] = PARTS.map((part) => this.takeChanges(part));
    // The keys of a failed upload go out with the next one, which reads their values anew.
    const markAgain = () => PARTS.forEach((part, index) => sent[index].forEach((key) => this.changed[part].add(key)));
    this.http.setUserData(base, game, report).catch(markAgain);
  }

  private takeChanges(part: Part): Values {
    const changes = Object.fromEntries([...this.changed[part]].map((key) => [key, this.parts![part][key]]));
    if (part !== 'report' && this.changed[part].size > 0) changes._saveTime = TimeUtil.getTime();
    this.changed[part].clear();
    return changes;
  }
}
