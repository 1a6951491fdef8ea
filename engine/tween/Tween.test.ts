import { beforeEach, expect, test } from 'vitest';
import { Color, director, type Easing, EASINGS, Node, Sprite, stopTweens, tween, type Tween } from '#engine';
import { type Headless, headless } from '#engine/testing/headless';

let stage: Headless;
let node: Node;
beforeEach(async () => {
  stage = await headless();
  node = director.root.addChild(new Node());
});

const part = () => tween<Node>();

test.each<[string, (it: Tween<Node>) => Tween<Node>, frames: number, x: number]>([
  ['halfway', (it) => it.to(1, { position: { x: 100 } }), 30, 50],
  ['to the place of a node', (it) => it.to(1, { position: Object.assign(new Node(), { x: 100 }) }), 30, 50],
  ['time left over goes to the next step', (it) => it.delay(0.01).by(1, { x: 600 }), 1, 4],
  ['repeated', (it) => it.by(0.1, { x: 10 }).repeat(3), 60, 30],
  [
    'after the longer of two parallel steps',
    (it) => it.parallel(part().delay(0.5), part().delay(0.1)).by(1, { x: 60 }),
    40,
    10,
  ],
  ['a duration that is no number', (it) => it.to(NaN, { x: 5 }).by(0, { x: 1 }), 1, 6],
  ['an endless round without time runs once a frame', (it) => it.repeatForever(part().by(0, { x: 1 })), 7, 7],
  ['600 legs', (it) => it.sequence(...Array.from({ length: 600 }, () => part().by(0.001, { x: 1 }))), 36, 600],
  ['eased', (it) => it.to(1, { x: 100 }, { easing: 'backOut' }), 30, 108.77],
])('%s', (_, steps, frames, x) => {
  steps(tween(node)).start();
  stage.step(frames);
  expect(node.x).toBeCloseTo(x, 1);
});

test('every easing runs from 0 to 1, and an unknown one is an error at once', () => {
  for (const ease of Object.values(EASINGS))
    expect([ease(0) + 1, ease(1)]).toEqual([expect.closeTo(1), expect.closeTo(1)]);
  expect(() => tween(node).to(1, {}, { easing: 'bouncy' as Easing })).toThrow('bouncy');
});

test('two relative tweens add up, also on a hidden node', () => {
  const template = part().by(0.5, { x: 100 }, { easing: 'sineOut' });
  template.clone(node).start();
  template.clone(node).start();
  node.active = false;
  stage.step(40);
  expect(node.x).toBeCloseTo(200);
});

test("stopping a node's tweens leaves those on its components", () => {
  const sprite = node.addComponent(Sprite);
  tween(node).to(1, { x: 60 }).start();
  tween(sprite).to(1, { color: '#102030' }).start();
  stage.step(10);
  stopTweens(node);
  stage.step(60);
  expect([Math.round(node.x), sprite.color]).toEqual([10, Color.from('#102030')]);
});

test.each<[string, () => unknown]>([
  ['stopped', () => stopTweens(node)],
  ['destroyed', () => node.destroy()],
])('a tween that is %s calls nothing more', (_, end) => {
  let calls = 0;
  tween(node)
    .call(end)
    .delay(0.05)
    .call(() => calls++)
    .start();
  stage.step(20);
  expect(calls).toBe(0);
});
