import { afterEach, expect, it, vi } from 'vitest';
import { Component, director, Node, onFault } from '#engine';
import { TimerManager } from './TimerManager';

const timers = TimerManager.instance;
const frames = (count: number, milliseconds = 10) => {
  for (let i = 0; i < count; i++) director.step(milliseconds / 1000);
};

afterEach(() => timers.unscheduleAll());

it.each([
  { interval: 30, repeat: 0, delay: 0, runs: [3, 6, 9] },
  { interval: 25, repeat: 2, delay: 20, runs: [5, 8] },
  { interval: 1, repeat: 3, delay: 0, runs: [1, 2, 3] },
  { interval: 0, repeat: 1, delay: -5, runs: [0] },
  { interval: 0, repeat: 3, delay: -5, runs: [0, 1, 2] },
])(
  'runs every $interval ms, $repeat times, after $delay ms in the frames $runs',
  ({ interval, repeat, delay, runs }) => {
    const first = director.frame;
    const seen: number[] = [];
    timers.schedule(() => seen.push(director.frame - first), null, interval, repeat, delay);
    frames(10);
    expect(seen).toEqual(runs);
  },
);

it('knows a timer by its callback alone', () => {
  const receivers: unknown[] = [];
  function shared(this: unknown) {
    receivers.push(this);
  }
  timers.scheduleOnce(shared, 'first', -5);
  timers.scheduleOnce(shared, 'second', -5);
  expect(receivers).toEqual([]);
  frames(2);
  expect(receivers).toEqual(['second']);
});

it('walks newest first and once each, whatever the callbacks remove or add', () => {
  const order: string[] = [];
  const removed = () => order.push('removed');
  timers.schedule(removed, null);
  timers.schedule(() => order.push('old'), null);
  timers.scheduleOnce(() => {
    order.push('new');
    timers.unschedule(removed);
    timers.scheduleOnce(() => order.push('added'), null);
  }, null);
  frames(1);
  expect(order).toEqual(['new', 'old']);
  frames(1);
  expect(order).toEqual(['new', 'old', 'added', 'old']);
});

it('keeps the time that a paused timer has left', () => {
  const run = vi.fn();
  timers.scheduleOnce(run, null, 30);
  frames(2);
  timers.pause(run);
  frames(5);
  timers.resume(run);
  timers.pauseAll();
  frames(5);
  timers.resumeAll();
  expect(run).not.toHaveBeenCalled();
  frames(1);
  expect(run).toHaveBeenCalledOnce();
});

it('drops the timer of a destroyed component', () => {
  const node = director.root.addChild(new Node());
  const run = vi.fn();
  timers.schedule(run, node.addComponent(class extends Component {}), 30);
  node.destroy();
  frames(5);
  expect(run).not.toHaveBeenCalled();
  expect(timers.hasSchedule(run)).toBe(false);
});

it('does not let a throwing timer starve the older ones', () => {
  onFault(() => {});
  const save = vi.fn();
  timers.scheduleOnce(save, null, 100);
  timers.schedule(() => JSON.parse('{'), null, 50);
  frames(15);
  onFault(null);
  expect(save).toHaveBeenCalledOnce();
});
