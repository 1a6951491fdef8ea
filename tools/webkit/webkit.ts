import type { Browser, BrowserContextOptions } from 'playwright-core';
import { Network } from './Network';
import { ViewPage } from './ViewPage';
import { ViewProcess } from './ViewProcess';
import { withoutGaps } from './withoutGaps';

const TOUCHES = { touchStart: 'down', touchMove: 'move', touchEnd: 'up' } as const;
interface Touch {
  type: keyof typeof TOUCHES;
  touchPoints: { x: number; y: number }[];
}

/** The pages of one player, who has a storage of his own. */
class ViewContext {
  private readonly pages: ViewPage[] = [];

  private constructor(
    private readonly options: BrowserContextOptions,
    private readonly network: Network,
    private readonly view: ViewProcess,
  ) {}

  static async open(options: BrowserContextOptions): Promise<ViewContext> {
    const { viewport, deviceScaleFactor = 1, locale = 'zh-CN', timezoneId = 'Asia/Shanghai' } = options;
    let context: ViewContext | null = null;
    const tellAll = (name: string, value: unknown) => context?.pages.forEach((page) => page.emit(name, value));
    const network = await Network.open({
      requested: (url) => tellAll('request', url),
      failed: (url, reason) => tellAll('console', { type: 'error', text: `Failed to load resource: ${reason}`, url }),
    });
    const view = await ViewProcess.start(
      {
        ...viewport!,
        pixelRatio: Math.ceil(deviceScaleFactor),
        language: locale,
        timezone: timezoneId,
        proxy: network.address,
      },
      (page, name, value) => context!.pages[page].hear(name, value),
    );
    return (context = new ViewContext(options, network, view));
  }

  setDefaultTimeout(): void {}

  async newPage(): Promise<ViewPage> {
    const { viewport, deviceScaleFactor = 1, storageState } = this.options;
    const page = new ViewPage(this.view, this.network, this.pages.length, withoutGaps(this));
    this.pages.push(page);
    await page.show(viewport!.width, viewport!.height, deviceScaleFactor);
    if (this.pages.length === 1 && typeof storageState === 'object') {
      const items = storageState.origins.flatMap(({ localStorage }) => localStorage);
      await page.presetStorage(Object.fromEntries(items.map(({ name, value }) => [name, value])));
    }
    return withoutGaps(page);
  }

  async newCDPSession(page: ViewPage) {
    let last = { x: 0, y: 0 };
    const send = async (method: string, { type, touchPoints }: Touch) => {
      if (method !== 'Input.dispatchTouchEvent') throw new Error(`The WebKit view has no "${method}"`);
      last = touchPoints[0] ?? last;
      await page.point(TOUCHES[type], last.x, last.y);
    };
    return { send };
  }

  async storageState() {
    const items = await this.pages[0].evaluate<[string, string][]>('Object.entries(localStorage)');
    return { origins: [{ localStorage: items.map(([name, value]) => ({ name, value })) }] };
  }

  async close(): Promise<void> {
    await this.view.close();
    this.network.close();
  }
}

/** Drives the web view that the host app has as if it were a browser. */
export function webkit(): Browser {
  const contexts: ViewContext[] = [];
  const browser = {
    async newContext(options: BrowserContextOptions) {
      const context = await ViewContext.open(options);
      contexts.push(context);
      return withoutGaps(context);
    },
    close: () => Promise.all(contexts.map((context) => context.close())),
  };
  return withoutGaps(browser) as unknown as Browser;
}
