/*
 * Steps a headless engine frame by frame and checks which hooks, timers and listeners run, and in
 * what order. The log `told` is shared: tellers and handlers append to it, and `take` empties it
 * between stages of a test so that the next comparison sees new entries only. Work given to
 * `inNextUpdate` runs inside a frame, whereas calls made straight from a test run outside one, and
 * destruction takes a different path in the two cases.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  director,
  DirectorEvent,
  Emitter,
  game,
  GameLifeEvent,
  instantiate,
  Node,
  NodePool,
  tween,
  view,
  ViewEvent,
} from '#engine';
import { type Headless, headless } from '#engine/testing/headless';

let stage: Headless;
let told: string[];
beforeEach(async () => {
  stage = await headless();
  told = [];
});

class Teller extends Component {
  word = '';
  override onLoad = () => this.tell('load');
  override onEnable = () => this.tell('enable');
  override start = () => this.tell('start');
  override update = () => this.tell('update');
  override onDisable = () => this.tell('disable');
  override onDestroy = () => this.tell('destroy');

  private tell(hook: string): void {
    told.push(`${this.word} ${hook}`);
  }
}

class Updater extends Component {
  work: (() => void) | null = null;
  override update(): void {
    // The field is cleared before the call, so the work runs once even if it throws.
    const { work } = this;
    this.work = null;
    work?.();
  }
}

const Family = (
  <node>
    <Teller word="parent" />
    <node>
      <Teller word="child" />
    </node>
  </node>
);
/**
 * Returns the component, which tests also use as the owner of timers and listeners. The work runs
 * during the next step, when the pending starts have put the component among the updated ones.
 */
const inNextUpdate = (work: () => void) => director.root.addChild(new Node()).addComponent(Updater, { work });
const take = () => told.splice(0);

test('attaching loads the whole subtree, then enables it; start waits for the frame', () => {
  const family = instantiate(Family);
  expect(family.requireComponent(Teller).word).toBe('parent');
  expect(take()).toEqual([]);
  director.root.addChild(family);
  // Loading finishes for the whole subtree before any enabling, so `onEnable` can rely on loaded
  // relatives.
  expect(take()).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
  stage.step();
  expect(take()).toEqual(['parent start', 'child start', 'parent update', 'child update']);
});

test.each<[string, (child: Node) => unknown, string[]]>([
  ['hidden and shown in one go', (it) => [(it.active = false), (it.active = true)], ['child disable', 'child enable']],
  ['moved within the active tree', (it) => it.setParent(director.root), []],
  [
    'detached and attached',
    (it) => [it.removeFromParent(), director.root.addChild(it)],
    ['child disable', 'child enable'],
  ],
  ['switched off', (it) => (it.requireComponent(Teller).enabled = false), ['child disable']],
])('%s', async (_, act, hooks) => {
  const [child] = (await stage.add(Family)).children;
  // The first frame uses up `start`, so a later "child start" could only come from starting the
  // same component twice.
  stage.step();
  take();
  act(child);
  expect(take()).toEqual(hooks);
  stage.step();
  expect(take()).not.toContain('child start');
});

test('what a tween activates gets start before its first update, in the next frame', () => {
  // In the template the child node has index 1, because the parent's Teller element comes first;
  // on a built node `children` holds nodes only, and the same child is at 0.
  tween({})
    .call(() => director.root.addChild(instantiate(Family.children[1])))
    .start();
  stage.step();
  expect(take()).toEqual(['child load', 'child enable']);
  stage.step();
  expect(take()).toEqual(['child start', 'child update']);
});

test('a node destroyed in an update is valid for a timer of that frame, and gone after it', async () => {
  const family = await stage.add(Family);
  inNextUpdate(() => family.destroy()).scheduleOnce(() => told.push(`valid: ${family.isValid}`));
  stage.step();
  // The timer still sees a valid node because the sweep comes later in the frame. Disabling goes
  // parents first, destroying children first.
  expect(take().slice(-5)).toEqual([
    'valid: true',
    'parent disable',
    'child disable',
    'child destroy',
    'parent destroy',
  ]);
  expect([family.isValid, family.children[0].isValid, family.parent]).toEqual([false, false, null]);
});

test('outside a frame it goes when the handler has returned, and its subscriptions to the engine with it', async () => {
  const teller = (await stage.add(Family)).requireComponent(Teller);
  const bus = new Emitter();
  view.on(ViewEvent.RESIZE, () => told.push('resize'), teller);
  director.on(DirectorEvent.AFTER_PHYSICS, () => told.push('physics'), teller);
  bus.on('news', () => told.push('news'), teller);
  teller.scheduleOnce(() => told.push('timer'));
  teller.destroy();
  expect(teller.isValid).toBe(true);
  // Destroying outside a frame queues the sweep as a microtask; this await lets it run before the
  // events below are sent.
  await Promise.resolve();
  take();
  view.setScreen(750, 1500);
  bus.emit('news');
  stage.step();
  // The plain emitter still reaches the destroyed component, while view, director and timer stay
  // silent. The child hooks appear because only the parent's component was destroyed, not its
  // node.
  expect(take()).toEqual(['news', 'child start', 'child update']);
});

test('a throwing hook is reported and the frame goes on', async () => {
  inNextUpdate(() => JSON.parse('{'));
  await stage.add(Family);
  director.step(1 / 60);
  expect(stage.takeFaults()).toEqual([expect.stringContaining('Updater.update')]);
  expect(told).toContain('child update');
});

test('timers count from the next frame, keep their order, and sleep on a hidden node', () => {
  // The callback may name `owner` although it is still being assigned here, since it first runs in
  // a later step.
  const owner = inNextUpdate(() => {
    for (const word of ['first', 'second']) owner.scheduleOnce(() => told.push(word), 0.1);
  });
  // At 1/60 s a frame, the first frame schedules and five count, about 0.083 s of 0.1. The hidden
  // frames add nothing, and one more frame after showing completes the delay.
  stage.step(6);
  owner.node.active = false;
  stage.step(30);
  expect(told).toEqual([]);
  owner.node.active = true;
  stage.step();
  expect(told).toEqual(['first', 'second']);
});

test('a repeating timer fires once a frame at most and carries the rest over', () => {
  let calls = 0;
  const count = () => calls++;
  const owner = inNextUpdate(() => {});
  owner.schedule(count, 0.02);
  stage.step(1, 0.1);
  // A frame of 0.1 s holds five intervals of 0.02 but gives one call. The other four follow in
  // frames of zero length, one in each, which makes five in all.
  expect(calls).toBe(1);
  stage.step(10, 0);
  expect(calls).toBe(5);
  owner.unschedule(count);
  stage.step(10);
  expect(calls).toBe(5);
});

test('the old scene is gone before the new one loads; persistent nodes stay', () => {
  const kept = new Node('AppBase');
  director.runScene(Family);
  director.addPersistent(kept);
  take();
  director.runScene(Family.children[1], () => told.push('launched'));
  // The two entries cut off are the old scene's `disable` hooks.
  expect(take().slice(2)).toEqual(['child destroy', 'parent destroy', 'child load', 'child enable', 'launched']);
  expect(director.find('/AppBase')).toBe(kept);
  expect(director.root.children).toEqual([director.scene, kept]);
});

test('a pool is last in, first out, ignores a double put and stops the tweens of what it takes', () => {
  const pool = new NodePool();
  const [first, second] = [new Node(), new Node()].map((node) => director.root.addChild(node));
  tween(second).to(1, { x: 100 }).start();
  for (const node of [first, second, second]) pool.put(node);
  stage.step(10);
  // The pool holds first, then second, as the repeated put is ignored. The third `get` finds it
  // empty and returns null, hence the undefined id.
  expect([pool.get(), pool.get(), pool.get()].map((node) => node?.id)).toEqual([second.id, first.id, undefined]);
  expect([second.x, second.parent]).toEqual([0, null]);
});

test('a listener removed during an emit is not called, one added waits, one given twice counts once', () => {
  const bus = new Emitter();
  const [dropped, added] = ['dropped', 'added'].map((word) => () => told.push(word));
  const meddle = () => [bus.off('x', dropped), bus.on('x', added), told.push('meddle')];
  for (const handler of [meddle, meddle, dropped]) bus.on('x', handler);
  bus.emit('x');
  bus.emit('x');
  // The first emit gives one "meddle": `dropped` is removed before its turn and `added` must wait.
  // The second gives "meddle" and "added", which is by then registered once and not doubled by the
  // second `on`.
  expect(told).toEqual(['meddle', 'meddle', 'added']);
});

test('a listener that throws does not keep the next from saving when the page is hidden', () => {
  const owner = inNextUpdate(() => {});
  game.on(GameLifeEvent.HIDE, () => JSON.parse('{'), owner);
  game.on(GameLifeEvent.HIDE, () => told.push('saved'), owner);
  game.hidden = true;
  game.hidden = false;
  expect([told, stage.takeFaults()]).toEqual([['saved'], [expect.stringContaining('hide in Updater')]]);
});

test('a component keeps no node that it has listened to once that is destroyed', () => {
  const owner = inNextUpdate(() => {});
  const ball = director.root.addChild(new Node());
  ball.on('bounce', () => {}, owner);
  ball.destroy();
  stage.step();
  // The owner itself lives on, so its set still exists and must have been emptied from the ball's
  // side.
  expect(owner.life.subscriptions?.size).toBe(0);
});

test('of many that come and go, exactly those in play are updated, once a frame', async () => {
  const nodes = await Promise.all(Array.from({ length: 40 }, () => stage.add(Family.children[1])));
  // The steps leave 40, 8, 20, 1 and 40 nodes active, so the list of updated components both
  // shrinks and grows again between frames.
  for (const every of [1, 5, 2, 40, 1]) {
    nodes.forEach((node, index) => (node.active = index % every === 0));
    take();
    stage.step();
    expect(take().filter((hook) => hook === 'child update')).toHaveLength(40 / every);
  }
});
