import { EventEmitter, once } from 'node:events';
import { writeFileSync } from 'node:fs';
import type { Network, Route } from './Network';
import { expose, installReporter } from './reporter';
import { poll, ViewLocator } from './ViewLocator';
import type { ViewProcess } from './ViewProcess';

const INPUT_EVENTS = { down: 'pointerdown', move: 'pointermove', up: 'pointerup' };
/** WebKit breaks off a physics step now and then, and the game goes on: see `rebuild` in `engine/physics/Simulation.ts`. */
const BROKEN_STEP = /physics: Out of bounds memory access/;
/** What the browser driver hands to its listeners, where that is more than a plain value. */
const DRIVER_EVENTS: Record<string, ((value: never) => unknown) | undefined> = {
  console: ({ type, text, url = '' }: { type: string; text: string; url?: string }) => ({
    type: () => (BROKEN_STEP.test(text) ? 'warning' : type),
    text: () => text,
    location: () => ({ url }),
  }),
  dialog: (message: string) => ({ message: () => message, accept: async () => {} }),
  pageerror: (stack: string) => Object.assign(new Error(stack), { stack }),
  request: (url: string) => ({ url: () => url }),
};
/** A page that is being left gets no more files, and what it says about them doesn't count. */
const COMPLAINTS = new Set(['console', 'pageerror']);
const PATIENCE_MS = 120_000;

/** The part of the browser driver's `Page` that `GamePage` and the browser tests use, for a WebKit view. */
export class ViewPage {
  private readonly events = new EventEmitter();
  private leaving = false;
  private address = 'about:blank';
  private pictures = 0;

  constructor(
    private readonly view: ViewProcess,
    private readonly network: Network,
    private readonly id: number,
    private readonly owner: unknown,
  ) {}

  async show(width: number, height: number, pixelRatio: number): Promise<void> {
    await this.view.call(this.id, 'show', width, height);
    await this.addInitScript(installReporter, pixelRatio);
  }

  /** Takes an event of the page or of `view.py`. */
  hear(name: string, value: unknown): void {
    if (name === 'leaving') this.leaving = true;
    if (name === 'navigated') {
      this.leaving = false;
      this.address = value as string;
    }
    if (!this.leaving || !COMPLAINTS.has(name)) this.emit(name, value);
  }

  emit(name: string, value: unknown): void {
    this.events.emit(name, DRIVER_EVENTS[name]?.(value as never) ?? value);
  }

  on(name: string, listener: (value: unknown) => void): this {
    this.events.on(name, listener);
    return this;
  }

  async waitForEvent(name: string): Promise<unknown> {
    return ((await once(this.events, name)) as unknown[])[0];
  }

  context(): unknown {
    return this.owner;
  }

  url(): string {
    return this.address;
  }

  async waitForURL(url: string): Promise<void> {
    await poll(`the address ${url}`, async () => this.address === url);
  }

  async goto(url: string): Promise<void> {
    await this.arriveBy('open', url);
  }

  async reload(): Promise<void> {
    await this.arriveBy('reload');
  }

  async addInitScript(script: string | ((arg: never) => unknown), arg?: unknown): Promise<void> {
    await this.view.call(this.id, 'start_with', sourceOf(script, arg), false);
  }

  /** Fills the storage of the first page that opens. */
  async presetStorage(items: Record<string, string>): Promise<void> {
    const fill = (all: Record<string, string>) => Object.assign(localStorage, all);
    await this.view.call(this.id, 'start_with', sourceOf(fill, items), true);
  }

  async exposeFunction(name: string, called: (...args: unknown[]) => unknown): Promise<void> {
    this.events.on('called', (call: { name: string; args: unknown[] }) => call.name === name && called(...call.args));
    await this.addInitScript(expose, name);
  }

  async evaluate<T>(script: string | ((arg: never) => unknown), arg?: unknown): Promise<T> {
    const source = typeof script === 'string' ? `(0, eval)(${JSON.stringify(script)})` : sourceOf(script, arg);
    const body = `const value = await ${source}; return JSON.stringify(value) ?? '';`;
    const text = await this.view.call<string>(this.id, 'evaluate', body);
    return (text ? JSON.parse(text) : undefined) as T;
  }

  async route(pattern: RegExp, handler: (route: Route) => unknown, { times }: { times?: number } = {}): Promise<void> {
    this.network.route(pattern, handler, times);
  }

  async unrouteAll(): Promise<void> {
    this.network.unroute();
  }

  locator = (query: string) => ViewLocator.byQuery(this, query);
  getByText = (text: string) => ViewLocator.byText(this, text);
  getByRole = (role: 'button' | 'link', { name = '' } = {}) =>
    ViewLocator.byText(this, name, role === 'link' ? 'a' : role);
  isVisible = (query: string) => this.locator(query).isVisible();
  textContent = (query: string) => this.locator(query).textContent();
  tap = (query: string) => this.locator(query).tap();
  click = this.tap;

  readonly touchscreen = {
    tap: async (x: number, y: number) => {
      await this.point('down', x, y);
      await this.point('up', x, y);
    },
  };

  readonly keyboard = {
    type: async (text: string) => {
      for (const letter of text) await this.press(letter);
    },
  };

  /** A finger, which the view takes for a mouse. */
  async point(kind: keyof typeof INPUT_EVENTS, x: number, y: number): Promise<void> {
    await this.input(INPUT_EVENTS[kind], 'point', kind, x, y);
  }

  async setViewportSize({ width, height }: { width: number; height: number }): Promise<void> {
    await this.view.call(this.id, 'resize', width, height);
    await poll('the new size', () => this.evaluate(`innerWidth === ${width} && innerHeight === ${height}`));
  }

  async screenshot({ path }: { path?: string } = {}): Promise<Buffer> {
    // The view shows what a page draws only a moment later: when it shows this pixel, it shows the rest too.
    const colour = [1, 2, ++this.pictures % 256];
    await this.evaluate((rgb: number[]) => {
      const mark = Object.assign(document.createElement('i'), { id: 'mark' });
      mark.style.cssText = `position: fixed; left: 0; top: 0; width: 1px; height: 1px; z-index: 999; background: rgb(${rgb.join()})`;
      document.body.append(mark);
    }, colour);
    let png: string | null = null;
    await poll('the picture', async () => !!(png = await this.view.call<string | null>(this.id, 'picture', colour)));
    await this.evaluate(`document.getElementById('mark').remove()`);
    const picture = Buffer.from(png!, 'base64');
    if (path) writeFileSync(path, picture);
    return picture;
  }

  private async arriveBy(command: string, ...values: unknown[]): Promise<void> {
    const arrived = once(this.events, 'navigated', { signal: AbortSignal.timeout(PATIENCE_MS) });
    this.leaving = true;
    await Promise.all([arrived, this.view.call(this.id, command, ...values)]);
    await this.evaluate(async () => {
      if (document.readyState === 'loading') await new Promise((done) => addEventListener('DOMContentLoaded', done));
    });
  }

  private async press(letter: string): Promise<void> {
    let arrived = false;
    this.events.once('keydown', () => (arrived = true));
    await poll(`the key ${JSON.stringify(letter)}`, async () => {
      await this.view.call(this.id, 'press_key', letter);
      // The page takes events and questions in turn, and gets the key's release once it has taken the press. So after two
      // answers a press that has not arrived is lost, not late.
      for (let answers = 0; answers < 2; answers++) await this.evaluate('0');
      return arrived;
    });
  }

  /** Sends an input event, and waits until it has reached the page. */
  private async input(event: string, ...command: [name: string, ...values: unknown[]]): Promise<void> {
    const arrived = once(this.events, event, { signal: AbortSignal.timeout(PATIENCE_MS) });
    await Promise.all([arrived, this.view.call(this.id, ...command)]);
  }
}

const sourceOf = (script: string | ((arg: never) => unknown), arg?: unknown): string =>
  typeof script === 'string' ? script : `(${script.toString()})(${JSON.stringify(arg) ?? ''})`;
