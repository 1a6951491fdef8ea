import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { VarnManage } from './VarnManage';

function start(globals: string[], answer: object) {
  const init = vi.fn();
  vi.stubGlobal('varn', { init, getUserData: (callback: (answer: object) => void) => callback(answer) });
  for (const name of globals) vi.stubGlobal(name, {});
  VarnManage.init();
  return init;
}

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => void vi.unstubAllGlobals());

it('prefers the short-video platform', () => {
  expect(start(['wx', 'tt'], {})).toHaveBeenCalledWith(expect.objectContaining({ gid: 'tt_wudra2', loggerLevel: 5 }));
});

it.each([
  [['wx'], { errCode: 0, data: { coin: 3 } }, { coin: 3 }],
  [['wx'], { errCode: -1, data: { coin: 3 } }, null],
  [['tt'], {}, null],
  [[], { data: { coin: 3 } }, null],
])('with %j, the cloud answer %j reaches the game as %j', (globals, answer, record) => {
  start(globals, answer);
  const callback = vi.fn();
  VarnManage.getUserData(callback);
  expect(callback).toHaveBeenCalledExactlyOnceWith(record);
});
