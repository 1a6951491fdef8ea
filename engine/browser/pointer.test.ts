import { expect, onTestFinished, test, vi } from 'vitest';
import { Button, ButtonEvent, director, Node, type TouchEvent, TouchType, view } from '#engine';
import { headless } from '#engine/testing/headless';
import { listenToPointer } from './pointer';

const BUTTON = { x: 300, y: 300 };

function addButton(): Node {
  const node = director.root.addChild(Object.assign(new Node(), BUTTON, { width: 100, height: 100 }));
  node.addComponent(Button);
  return node;
}

const EVENTS: Record<string, string> = { '-': 'pointerup', '>': 'pointermove' };

/** Steps such as "+1 _2 >2 -1": finger 1 comes down on the button, finger 2 beside it and moves onto it, finger 1 lifts. */
function touch(steps: string, millisecondsApart: number): void {
  const handlers = new Map<string, (event: object) => unknown>();
  listenToPointer({
    addEventListener: (type: string, handler: (event: object) => unknown) => handlers.set(type, handler),
    getBoundingClientRect: () => ({ left: 0, bottom: view.height, width: view.width, height: view.height }),
  } as unknown as HTMLCanvasElement);
  const down = new Set<string>();
  for (const [index, [act, pointerId]] of steps.split(' ').entries()) {
    handlers.get(EVENTS[act] ?? 'pointerdown')!({
      pointerId,
      isPrimary: down.size === 0,
      button: 0,
      timeStamp: 1000 + index * millisecondsApart,
      clientX: BUTTON.x + (act === '_' ? 200 : 0),
      clientY: view.height - BUTTON.y,
    });
    if (act === '-') down.delete(pointerId);
    else down.add(pointerId);
  }
}

test.each([
  ['taps beside a resting thumb', '_1 +2 -2 +2 -2', 60, 2],
  ['two thumbs in turn', '+1 +2 -1 +1 -2 -1', 60, 3],
  ['two thumbs at once', '+1 +2 -1 +1 -2 -1', 30, 3],
  ['two thumbs in a long frame, of which one taps on', '+1 +2 -2 +2 -2', 30, 3],
  ['three fingers at once', '+1 +2 +3', 30, 0],
  ['four fingers at once', '+1 +2 +3 +4 -1 -4', 30, 0],
])('%s (%s, %i ms apart) click a button %i times', async (_, steps, millisecondsApart, times) => {
  await headless();
  let clicks = 0;
  addButton().on(ButtonEvent.CLICK, () => clicks++);
  touch(steps, millisecondsApart);
  expect(clicks).toBe(times);
});

test('a game that wants the first finger only hears no other', async () => {
  await headless();
  onTestFinished(() => void (director.input.firstFingerOnly = false));
  director.input.firstFingerOnly = true;
  const clicked = vi.fn();
  addButton().on(ButtonEvent.CLICK, clicked);
  touch('_1 +2 -2 +2 -2 -1 +1 -1', 60);
  expect(clicked).toHaveBeenCalledOnce();
});

test.each([
  ['+1 +2 -2', 60],
  ['+1 +2 -2 -1', 30],
])('after %s, %i ms apart, a button that the first finger has brought up is not clicked', async (...steps) => {
  await headless();
  const clicked = vi.fn();
  addButton().on(ButtonEvent.CLICK, () => addButton().on(ButtonEvent.CLICK, clicked));
  touch(...steps);
  expect(clicked).not.toHaveBeenCalled();
});

test.each([
  ['does not press', false],
  ['still drags', true],
])('a second finger %s what the end of the first has covered after a wait', async (_, isDrag) => {
  await headless();
  const released = vi.fn();
  const node = addButton();
  node.on(TouchType.START, (event: TouchEvent) => (event.isDrag = isDrag));
  node.on(TouchType.END, released);
  touch('_1 +2', 60);
  addButton();
  director.input.end(BUTTON);
  expect(released).toHaveBeenCalledTimes(isDrag ? 1 : 0);
});

test('the second of two fingers that flick a list presses nothing when the first lifts', async () => {
  await headless();
  const [list, clicked] = [addButton(), vi.fn()];
  list.on(TouchType.START, (event: TouchEvent) => (event.isDrag = true));
  list.on(ButtonEvent.CLICK, clicked);
  touch('+1 +2 -2 -1', 10);
  expect(clicked).toHaveBeenCalledOnce();
});

test.each(['_1 _2 >2 -1', '_1 _2 -2 -1'])('in %s, the moves of a finger that waits are heard', async (steps) => {
  await headless();
  const moves: number[] = [];
  director.root
    .addChild(Object.assign(new Node(), BUTTON, { width: 500, height: 100 }))
    .on(TouchType.MOVE, ({ location, startLocation }: TouchEvent) => moves.push(location.x - startLocation.x));
  touch(steps, 10);
  expect(moves).toEqual([-200]);
});

test('a finger that waits begins nothing after an alert, which may have hidden its end', async () => {
  await headless();
  vi.useFakeTimers();
  touch('+1 +2', 30);
  director.input.cancel();
  const start = vi.spyOn(director.input, 'start');
  vi.runAllTimers();
  vi.useRealTimers();
  expect(start).not.toHaveBeenCalled();
});
