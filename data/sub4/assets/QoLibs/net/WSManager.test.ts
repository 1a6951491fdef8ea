import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WSManager } from './WSManager';

const [CONNECTING, OPEN, CLOSED] = [0, 1, 3];
let sockets: Socket[];

/** Like a browser's socket, `send` throws while the socket is connecting. */
class Socket {
  readonly OPEN = OPEN;
  readyState = CONNECTING;
  readonly frames: string[] = [];
  onopen = () => {};
  onmessage = (_frame: { data: string }) => {};

  constructor() {
    sockets.push(this);
  }
  send(frame: string): void {
    if (this.readyState === CONNECTING) throw new Error('Still connecting');
    this.frames.push(frame);
  }
  close(): void {
    this.readyState = CLOSED;
  }
}

beforeEach(() => {
  sockets = [];
  vi.stubGlobal('WebSocket', Socket);
});
afterEach(() => vi.unstubAllGlobals());

it.each([
  { state: 'connecting', before: CONNECTING, isConnect: false, frames: [], after: CONNECTING },
  { state: 'open', before: OPEN, isConnect: true, frames: ['{"n":1}'], after: CLOSED },
  { state: 'closed', before: CLOSED, isConnect: false, frames: [], after: CLOSED },
])('sends on and closes only an open socket: $state', ({ before, isConnect, frames, after }) => {
  const manager = new WSManager();
  manager.connect('a');
  sockets[0].readyState = before;
  expect([manager.isConnect('a'), manager.isConnect('b')]).toEqual([isConnect, false]);
  for (const url of ['b', 'a']) {
    manager.send(url, { n: 1 });
    manager.close(url);
  }
  expect([sockets[0].frames, sockets[0].readyState]).toEqual([frames, after]);
});

it('replaces the socket of an address, and hands on the frames that are JSON', () => {
  const manager = new WSManager();
  const heard: unknown[] = [];
  manager.connect('a');
  manager.connect(
    'a',
    () => heard.push('open'),
    (record) => heard.push(record),
  );
  sockets[1].onopen();
  for (const data of ['{"n":', '{"n":2}']) sockets[1].onmessage({ data });
  expect([sockets[0].readyState, heard]).toEqual([CLOSED, ['open', { n: 2 }]]);
});
