declare global {
  interface Window {
    webkit: { messageHandlers: { tests: { postMessage(message: string): void } } };
  }
}

/** Runs first in every page of the view, sent as text: reports its log, its uncaught errors and the input that arrives. */
export function installReporter(pixelRatio: number): void {
  // Kept, since tests put a host of their own in its place.
  const port = window.webkit.messageHandlers.tests;
  const report = (event: string, value: unknown = null) => port.postMessage(JSON.stringify([event, value]));
  const describe = (value: unknown): string => (value instanceof Error ? `${value}\n${value.stack}` : String(value));

  for (const type of ['log', 'info', 'debug', 'warn', 'error'] as const) {
    console[type] = (...values: unknown[]) => report('console', { type, text: values.map(describe).join(' ') });
  }
  addEventListener('error', ({ message, error }) => report('pageerror', error ? describe(error) : message));
  addEventListener('unhandledrejection', ({ reason }) => report('pageerror', describe(reason)));
  for (const type of ['load', 'pointerdown', 'pointermove', 'pointerup', 'keydown']) {
    addEventListener(type, () => report(type), true);
  }

  // Going back ends the page's requests before any event tells of it.
  const back = history.back.bind(history);
  history.back = () => {
    if (history.length > 1) report('leaving');
    back();
  };
  addEventListener('beforeunload', () => report('leaving'));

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
