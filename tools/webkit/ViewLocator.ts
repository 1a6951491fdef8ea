import type { ViewPage } from './ViewPage';
import { withoutGaps } from './withoutGaps';

const WAIT_MS = 120_000;
const POLL_MS = 50;

/** Calls until the result is true. */
export async function poll(what: string, test: () => Promise<boolean>): Promise<void> {
  for (const end = Date.now() + WAIT_MS; !(await test());) {
    if (Date.now() > end) throw new Error(`Not within ${WAIT_MS / 1000} s: ${what}`);
    await new Promise((done) => setTimeout(done, POLL_MS));
  }
}

/** The first of some elements of the page, which need not be there yet. */
export class ViewLocator {
  /** `finder` is an expression that gives the elements. */
  constructor(
    private readonly page: ViewPage,
    private readonly finder: string,
  ) {}

  static byQuery = (page: ViewPage, query: string) =>
    withoutGaps(new ViewLocator(page, `[...document.querySelectorAll(${JSON.stringify(query)})]`));

  /** The innermost elements with that text. */
  static byText = (page: ViewPage, text: string, query = 'body *') =>
    withoutGaps(
      new ViewLocator(
        page,
        `[...document.querySelectorAll(${JSON.stringify(query)})]
          .filter((it) => !/^(SCRIPT|STYLE)$/.test(it.tagName) && it.textContent.includes(${JSON.stringify(text)}))
          .filter((it, index, all) => !it.contains(all[index + 1] ?? null))`,
      ),
    );

  count(): Promise<number> {
    return this.page.evaluate(`${this.finder}.length`);
  }

  isVisible(): Promise<boolean> {
    return this.ask(`!!it && it.getClientRects().length > 0 && getComputedStyle(it).visibility !== 'hidden'`);
  }

  async waitFor({ state = 'visible' }: { state?: 'visible' | 'hidden' } = {}): Promise<void> {
    // The page may be on its way to the next one.
    const visible = () => this.isVisible().catch(() => null);
    await poll(`${state}: ${this.finder}`, async () => (await visible()) === (state === 'visible'));
  }

  async boundingBox(): Promise<{ x: number; y: number; width: number; height: number }> {
    await this.waitFor();
    return this.ask(`(({ x, y, width, height }) => ({ x, y, width, height }))(it.getBoundingClientRect())`);
  }

  async textContent(): Promise<string> {
    await this.waitFor();
    return this.ask('it.textContent');
  }

  async tap(): Promise<void> {
    const { x, y, width, height } = await this.boundingBox();
    await this.page.touchscreen.tap(x + width / 2, y + height / 2);
  }

  private ask<T>(expression: string): Promise<T> {
    return this.page.evaluate<T>(`((it) => ${expression})(${this.finder}[0])`);
  }
}
