import { afterEach, expect, it, vi } from 'vitest';
import { Logger, LoggerLevel } from './Logger';

const CHANNELS = ['error', 'warn', 'info', 'debug', 'log'] as const;

afterEach(() => vi.restoreAllMocks());

it.each([
  ['OFF', []],
  ['WARN', ['error', 'warn']],
  ['DEBUG', ['error', 'warn', 'info', 'debug']],
  ['ALL', CHANNELS],
] as const)('at the level %s prints %j', (level, heard) => {
  const lines: string[] = [];
  Logger.setLoggerLevel(LoggerLevel[level]);
  for (const channel of CHANNELS) {
    vi.spyOn(console, channel).mockImplementation((...items) => void lines.push([channel, ...items].join(' ')));
    Logger[channel]('text');
  }
  expect(lines).toEqual(heard.map((channel) => `${channel} [Qo] text`));
});
