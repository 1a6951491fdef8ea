import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import type { Probe } from '#engine/browser/Probe';
import { seededRandom } from '#engine/math/seededRandom';
import type { Point } from '#engine/math/Vec2';
import { type FixedClock, installFixedClock } from './fixedClock';

declare global {
  /** In a page that a `GamePage` has opened. */
  const probe: Probe;
  const fixedClock: FixedClock;
}

export interface PageOptions {
  /** CSS pixels; 375 x 667 if left out. At the pixel ratio of 2 its pictures are then in design pixels. */
  width?: number;
  height?: number;
  pixelRatio?: number;
  seed?: number;
  /** "fixed", the default: time passes only in `run` and `until`, much faster than real time. */
  clock?: 'fixed' | 'real';
  /** Where the fixed clock starts, in milliseconds. */
  date?: number;
  language?: string;
  /** What local storage holds at the first opening. */
  storage?: Record<string, string>;
  /** Runs before the page is opened: for routes, init scripts and throttling. */
  before?: (page: Page) => Promise<unknown>;
}

/** A visible node by name, by the end of its path or by its text; or design pixels from the upper left. */
export type Target = string | Point;

/** The host's script and the games that are built elsewhere: their absence is in order. */
const NOT_OURS = /\/qo\.js|\/prebuilt\/game\.js/;
const NOON = Date.UTC(2026, 0, 15, 4);

/** A page of the box in a real browser, as on a phone: stepped, touched and photographed. */
export class GamePage {
  /** The alerts that it has answered, and the messages for the host. */
  readonly alerts: string[] = [];
  readonly hostMessages: unknown[] = [];
  readonly log: string[] = [];
  /** The names of all nodes that were visible when a step ended. */
  readonly shown = new Set<string>();

  private constructor(
    readonly page: Page,
    readonly devtools: CDPSession,
    private readonly fixed: boolean,
    /** Uncaught errors and the log's error lines, among them files that are missing and texts with "undefined" or "NaN". */
    readonly errors: string[],
  ) {
    page.on('dialog', (dialog) => {
      this.alerts.push(dialog.message());
      dialog.accept().catch(() => {});
    });
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
    page.on('console', (message) => {
      this.log.push(message.text());
      const { url } = message.location();
      if (message.type() === 'error' && !NOT_OURS.test(url)) this.errors.push(`${message.text()} (${url})`);
    });
  }

  static async open(browser: Browser, url: string, options: PageOptions = {}): Promise<GamePage> {
    const { width = 375, height = 667, pixelRatio = 2, storage = {} } = options;
    const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: pixelRatio,
      hasTouch: true,
      isMobile: true,
      locale: options.language ?? 'zh-CN',
      timezoneId: 'Asia/Shanghai',
      storageState: { cookies: [], origins: [{ origin: new URL(url).origin, localStorage }] },
    });
    context.setDefaultTimeout(120_000);
    return GamePage.openIn(context, url, options, []);
  }

  /** The same address in a second page, which shares this page's storage and list of errors. */
  openBeside(options: PageOptions = {}): Promise<GamePage> {
    return GamePage.openIn(this.page.context(), this.page.url(), options, this.errors);
  }

  private static async openIn(
    context: BrowserContext,
    url: string,
    options: PageOptions,
    errors: string[],
  ): Promise<GamePage> {
    const { seed = 1, clock = 'fixed', date = NOON } = options;
    const page = await context.newPage();
    const opened = new GamePage(page, await context.newCDPSession(page), clock === 'fixed', errors);
    await page.exposeFunction('postToHost', (message: unknown) => opened.hostMessages.push(message));
    await page.addInitScript(`
      window.probe = null;
      window.gameFailed = false;
      addEventListener('game-failed', () => (gameFailed = true));
      window.webkit = { messageHandlers: { Jt_ShortVibrate: { postMessage: (message) => void postToHost(message) } } };
      Math.random = (${seededRandom.toString()})(${seed});`);
    if (opened.fixed) await page.addInitScript(installFixedClock, date);
    await options.before?.(page);
    await page.goto(url);
    return opened;
  }

  /** Runs the page for so many seconds of its own time, which stands still while files are loading. */
  async run(seconds: number): Promise<void> {
    await this.advance('false', seconds);
  }

  /** Runs until a target shows, or until a function, which is sent into the page as text, gives something true. */
  async until(condition: string | (() => unknown), limitSeconds = 30): Promise<void> {
    const test =
      typeof condition === 'string'
        ? `probe.loop.shown && probe.find(${JSON.stringify(condition)})`
        : `(${condition.toString()})()`;
    if (await this.advance(test, limitSeconds)) return;
    const seen = [
      `Not within ${limitSeconds} s: ${test}`,
      `Texts: ${(await this.texts()).join(' | ')}`,
      ...this.errors,
    ];
    throw new Error(seen.join('\n'));
  }

  /** The errors since the last call, for tests that expect some. */
  takeErrors(): string[] {
    return this.errors.splice(0);
  }

  async shows(target: string): Promise<boolean> {
    return this.page.evaluate((what) => probe.find(what) !== null, target);
  }

  texts(): Promise<string[]> {
    return this.page.evaluate(() => probe.texts());
  }

  /** A real touch, held for so many seconds: whatever lies above the target gets it instead. */
  async tap(target: Target, holdSeconds = 0): Promise<void> {
    await this.touch('touchStart', await this.placeOf(target));
    if (holdSeconds > 0) await this.run(holdSeconds);
    await this.touch('touchEnd');
  }

  async drag(from: Target, to: Target, moves = 10): Promise<void> {
    const [start, end] = [await this.placeOf(from), await this.placeOf(to)];
    await this.touch('touchStart', start);
    for (let i = 1; i <= moves; i++) {
      await this.touch('touchMove', {
        x: start.x + ((end.x - start.x) * i) / moves,
        y: start.y + ((end.y - start.y) * i) / moves,
      });
      await this.run(1 / 60);
    }
    await this.touch('touchEnd');
  }

  /** A PNG of the page, saved too if a file is named. */
  async picture(path?: string): Promise<Buffer> {
    await this.page.evaluate(async () => {
      // Drawing asks for pictures that are not in memory yet.
      do probe?.loop.screen.draw();
      while (await probe?.awaitLoads());
    });
    return this.page.screenshot({ path });
  }

  async reload(): Promise<void> {
    await this.page.reload();
  }

  async close(): Promise<void> {
    await this.page.context().close();
  }

  /** True as soon as the expression holds. */
  private async advance(test: string, seconds: number): Promise<boolean> {
    await this.booted();
    const frames = Math.max(1, Math.round(seconds * 60));
    const steps = this.fixed
      ? `probe.loop.drawing = false;
         for (let frame = 0; ; frame++) {
           do await fixedClock.breathe(); while (await probe.awaitLoads());
           if (${test}) return true;
           if (frame === ${frames}) return false;
           await fixedClock.frame();
         }`
      : `for (const end = performance.now() + ${seconds * 1000}; !(${test}); await new Promise(requestAnimationFrame)) {
           if (performance.now() >= end) return false;
         }
         return true;`;
    const { holds, names } = await this.page.evaluate<{ holds: boolean; names: string[] }>(
      `(async () => ({ holds: await (async () => {${steps}})(), names: probe.newNames() }))()`,
    );
    for (const name of names) this.shown.add(name);
    return holds;
  }

  private async booted(): Promise<void> {
    for (let tries = 0; !(await this.page.evaluate('probe !== null')); tries++) {
      if (tries === 2400 || (await this.page.evaluate('gameFailed')))
        throw new Error(`No engine:\n${this.errors.join('\n')}`);
      await new Promise((done) => setTimeout(done, 50));
    }
  }

  private async placeOf(target: Target): Promise<Point> {
    const place = await this.page.evaluate((what) => {
      const node = typeof what === 'string' ? probe.find(what) : null;
      const point = typeof what === 'string' ? node && probe.placeOf(node) : what;
      const scale = innerWidth / probe.engine.view.width;
      return point && { x: point.x * scale, y: point.y * scale };
    }, target);
    if (!place)
      throw new Error(`Nothing shows as ${JSON.stringify(target)}. Texts: ${(await this.texts()).join(' | ')}`);
    return place;
  }

  private async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', at?: Point): Promise<void> {
    await this.devtools.send('Input.dispatchTouchEvent', { type, touchPoints: at ? [at] : [] });
  }
}
