import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';
import { fileURLToPath } from 'node:url';

export interface ViewOptions {
  /** CSS pixels. */
  width: number;
  height: number;
  /** A whole number. */
  pixelRatio: number;
  language: string;
  timezone: string;
  /** The address of the HTTP proxy for all its requests. */
  proxy: string;
}

type Message = [command: number, ...rest: unknown[]];

interface OpenCall {
  line: string;
  resolve: (result: unknown) => void;
  reject: (error: Error) => void;
}

/** The system's own Python: the packages that `packages.txt` names are made for it. */
export const PYTHON = '/usr/bin/python3';
/** A screen must hold its window also after a test has enlarged that. */
const LEAST_SIDE = 1100;

/** `view.py` on a screen of its own. */
export class ViewProcess {
  private commands = 0;
  private ended = false;
  private lastWords = '';
  private readonly open = new Map<number, OpenCall>();

  private constructor(
    private readonly process: ChildProcess,
    private readonly onEvent: (page: number, name: string, value: unknown) => void,
  ) {
    const messages = createInterface({ input: process.stdio[3] as Readable });
    messages.on('line', (line) => this.hear(JSON.parse(line) as Message));
    process.stderr!.on('data', (text: Buffer) => (this.lastWords = text.toString()));
    process.on('exit', () => {
      this.ended = true;
      for (const { reject } of this.open.values()) reject(this.end());
      this.open.clear();
    });
  }

  static async start(options: ViewOptions, onEvent: ViewProcess['onEvent']): Promise<ViewProcess> {
    const { pixelRatio } = options;
    const side = Math.max(LEAST_SIDE, options.width, options.height) * pixelRatio;
    const screenSize = ['-screen', '0', `${side}x${side}x24`];
    // It picks a free number, and ends with its last client.
    const display = spawn('Xvfb', ['-displayfd', '3', '-terminate', '-nolisten', 'tcp', ...screenSize], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    });
    const failed = once(display, 'exit').then(() => {
      throw new Error('Xvfb has not started');
    });
    const [number] = await Promise.race([once(display.stdio[3] as Readable, 'data') as Promise<[Buffer]>, failed]);
    failed.catch(() => {});
    const view = spawn(PYTHON, [fileURLToPath(new URL('view.py', import.meta.url)), options.proxy, options.language], {
      stdio: ['pipe', 'ignore', 'pipe', 'pipe'],
      env: {
        ...process.env,
        DISPLAY: `:${number.toString().trim()}`,
        GDK_BACKEND: 'x11',
        GDK_SCALE: String(pixelRatio),
        LIBGL_ALWAYS_SOFTWARE: '1',
        NO_AT_BRIDGE: '1',
        // Without a desktop there is none, and each part of GTK would start its own.
        DBUS_SESSION_BUS_ADDRESS: 'disabled:',
        GTK_IM_MODULE: 'gtk-im-context-simple',
        TZ: options.timezone,
        // It shows nothing but our own pages, and as root there is no sandbox.
        WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      },
    });
    return new ViewProcess(view, onEvent);
  }

  /** Runs a command of `view.py`. */
  call<T = void>(page: number, name: string, ...values: unknown[]): Promise<T> {
    if (this.ended) return Promise.reject(this.end());
    const command = ++this.commands;
    const line = JSON.stringify([command, page, name, ...values]);
    return new Promise<T>((resolve, reject) => {
      this.open.set(command, { line, resolve: resolve as (result: unknown) => void, reject });
      this.process.stdin!.write(`${line}\n`);
    });
  }

  async close(): Promise<void> {
    if (this.ended) return;
    // A test that has hung shows here where.
    for (const { line } of this.open.values()) console.warn(`The WebKit view was closed during ${line}`);
    this.process.stdin!.end();
    await once(this.process, 'exit');
  }

  private end(): Error {
    return new Error(`The WebKit view has ended: ${this.lastWords}`);
  }

  private hear([command, ...rest]: Message): void {
    if (command === 0) return this.onEvent(...(rest as [number, string, unknown]));
    const [result, error] = rest as [unknown, string | null];
    const caller = this.open.get(command);
    this.open.delete(command);
    if (error === null) caller?.resolve(result);
    else caller?.reject(new Error(error));
  }
}
