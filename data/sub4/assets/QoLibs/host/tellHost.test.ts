import { expect, test, vi } from 'vitest';
import { qo } from './qo';
import { tellHost } from './tellHost';

test('the game goes on when a report to the host fails, and says so in the log', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(qo, 'onEvent').mockImplementation(() => {
    throw new ReferenceError('analytics is not defined');
  });
  tellHost('onEvent', 'login', {});
  expect(log).toHaveBeenCalledOnce();
});

test('a report is a method of the host', () => {
  const report = vi.spyOn(qo, 'onPageStart').mockImplementation(() => {});
  tellHost('onPageStart', 'Load');
  expect(report.mock.contexts).toEqual([qo]);
});
