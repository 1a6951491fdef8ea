import { expect, test, vi } from 'vitest';
import { qo } from './qo';
import { reportToHost } from './reportToHost';

test('the game goes on when a report to the host fails, and says so in the log', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(qo, 'onEvent').mockImplementation(() => {
    throw new ReferenceError('analytics is not defined');
  });
  reportToHost('onEvent', 'login', {});
  expect(log).toHaveBeenCalledOnce();
});

test('a report is a method of the host', () => {
  const report = vi.spyOn(qo, 'onPageStart').mockImplementation(() => {});
  reportToHost('onPageStart', 'Load');
  expect(report.mock.contexts).toEqual([qo]);
});
