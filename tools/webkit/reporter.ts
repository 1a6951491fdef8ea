/** What a page reports: the names of events, with their values. */
export interface Reports {
  console: { type: string; text: string };
  thrown: string;
  load: null;
  /** An input event has reached the page. */
  input: string;
  called: { name: string; args: unknown[] };
}

declare global {
  interface Window {
    webkit: { messageHandlers: { tests: { postMessage(message: string): void } } };
  }
}

/** Runs first in every page of the view, sent as text: reports its log, its uncaught errors and the input that arrives. */
export function installReporter(pixelRatio: number): void {
  // Kept, since pages and tests put their own host in its place.
  const port = window.webkit.messageHandlers.tests;
  let leaving = false;
  addEventListener('beforeunload', () => (leaving = true));
  addEventListener('pageshow', () => (leaving = false));
  const report = <K extends keyof Reports>(name: K, value: Reports[K]) => {
    // A page that is being left gets no more files, and the player never sees what it says about them.
    if (!leaving || name === 'input') port.postMessage(JSON.stringify([name, value]));
  };
  const describe = (value: unknown): string => (value instanceof Error ? `${value}\n${value.stack}` : String(value));

  for (const type of ['log', 'info', 'debug', 'warn', 'error'] as const) {
    console[type] = (...values: unknown[]) => report('console', { type, text: values.map(describe).join(' ') });
  }
  addEventListener('load', () => report('load', null));
  addEventListener('error', ({ message, error }) => report('thrown', error ? describe(error) : message));
  addEventListener('unhandledrejection', ({ reason }) => report('thrown', describe(reason)));
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'keydown']) {
    addEventListener(type, () => report('input', type), true);
  }

  // As on a phone: the screen is no larger than the view.
  Object.defineProperty(window, 'devicePixelRatio', { value: pixelRatio });
  Object.defineProperties(screen, { width: { get: () => innerWidth }, height: { get: () => innerHeight } });
}

/** Makes a function of the tests callable from the page, sent as text. */
export function expose(name: string): void {
  const port = window.webkit.messageHandlers.tests;
  Object.assign(window, {
    [name]: (...args: unknown[]) => port.postMessage(JSON.stringify(['called', { name, args }])),
  });
}
