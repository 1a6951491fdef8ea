import { beforeEach, expect, test } from 'vitest';
import {
  type BodyType,
  BoxCollider,
  CircleCollider,
  Collider,
  type ComponentProps,
  ContactEvent,
  director,
  instantiate,
  Node,
  NodePool,
  type NodeProps,
  physics,
  RigidBody,
  TRANSFORM_CHANGED,
  tween,
} from '#engine';
import { collectGarbage } from '#engine/testing/collectGarbage';
import { type Headless, headless } from '#engine/testing/headless';

const [ALL, LANE_0, LANE_1] = [1, 2, 4];

let stage: Headless;
let told: string[];
beforeEach(async () => {
  stage = await headless();
  physics.masks = [ALL | LANE_0 | LANE_1, ALL | LANE_0, ALL | LANE_1];
  told = [];
});

const ball = (node: NodeProps, body: ComponentProps<RigidBody> = {}, shape: ComponentProps<Collider> = {}) =>
  stage.add(
    <node name="ball" {...node}>
      <RigidBody {...body} />
      <CircleCollider radius={16} {...shape} />
    </node>,
  );
/** Its top lies at y 0. */
const slab = (node: NodeProps = {}, type: BodyType = 'static', sensor = false) =>
  stage.add(
    <node name="slab" y={-20} width={600} height={40} {...node}>
      <RigidBody type={type} />
      <BoxCollider sensor={sensor} />
    </node>,
  );
const bodyOf = (node: Node) => node.requireComponent(RigidBody);
const speedOf = (node: Node) => bodyOf(node).linearVelocity.length * 32;

function listen(node: Node): Node {
  for (const event of Object.values(ContactEvent)) {
    node.requireComponent(Collider).on(event, (_, other) => told.push(`${event} ${other.node.name}`));
  }
  return node;
}

test('lanes pass through each other and pile up within themselves', async () => {
  await slab();
  const balls = await Promise.all([LANE_0, LANE_1, LANE_0].map((group, i) => ball({ y: 16 + i * 40 }, { group })));
  stage.step(45);
  expect(balls.map((it) => Math.round(it.y / 8) * 8)).toEqual([16, 16, 48]);
});

test.each<[string, (floor: Node) => unknown]>([
  ['destroyed', (floor) => floor.destroy()],
  ['made a sensor', (floor) => (floor.requireComponent(Collider).sensor = true)],
  ['switched off', (floor) => (bodyOf(floor).enabled = false)],
  ['moved away', (floor) => (floor.x = 1000)],
])('a sleeping ball falls when its floor is %s', async (_, remove) => {
  const [floor, sleeper] = [await slab({}, 'kinematic'), await ball({ y: 16 })];
  await stage.until(() => !bodyOf(sleeper).isAwake);
  remove(floor);
  stage.step(60);
  expect(sleeper.y).toBeLessThan(-100);
});

test('a level that is over leaves memory, whatever has touched in it', async () => {
  const playLevel = async () => {
    const nodes = [listen(await slab()), await ball({ y: 10 })];
    stage.step(2);
    expect([told.length, physics.raycast({ x: 0, y: 200 }, { x: 0, y: -200 })?.collider.node]).toEqual([1, nodes[1]]);
    for (const node of nodes) node.destroy();
    return nodes.map((node) => new WeakRef(node));
  };
  const nodes = await playLevel();
  stage.step(2);
  await collectGarbage();
  expect(nodes.map((node) => node.deref())).toEqual([undefined, undefined]);
});

test('a tile that is still growing from nothing carries a stone', async () => {
  tween(await slab({ scale: 0 }, 'kinematic'))
    .delay(1)
    .to(1, { scale: 1 })
    .start();
  const stone = await ball({ x: 200, y: 30 });
  stage.step(50);
  expect(stone.y).toBeCloseTo(16, 0);
});

test('a sleeping sensor hears of a wall that is switched on later, and no end when it is hidden', async () => {
  const wall = await slab({ active: false });
  const scout = listen(await ball({}, { gravityScale: 0 }, { sensor: true }));
  await stage.until(() => !bodyOf(scout).isAwake);
  wall.active = true;
  stage.step(2);
  wall.active = false;
  stage.step(2);
  expect(told).toEqual(['begin-contact slab']);
});

test.each<[BodyType, string[]]>([
  ['kinematic', ['begin-contact slab', 'end-contact slab']],
  ['static', []],
])('a %s shell on a tween passes a static wall', async (type, events) => {
  await slab();
  tween(listen(await ball({ y: 200 }, { type })))
    .to(0.5, { y: -200 })
    .start();
  stage.step(40);
  expect(told).toEqual(events);
});

test('a contact gives its point, and a normal from oneself to the other', async () => {
  await slab();
  (await ball({ x: 50, y: 60 })).requireComponent(Collider).on(ContactEvent.BEGIN, (_, __, { point, normal }) => {
    told.push([point.x, point.y / 4, normal.x, normal.y].map((it) => Math.round(it) + 0).join());
  });
  stage.step(60);
  expect(told).toEqual(['50,0,0,-1']);
});

test('hiding a body in its own end callback neither throws nor calls it again; moving it there holds', async () => {
  await slab({}, 'static', true);
  const [hider, mover] = [listen(await ball({ y: 30 })), await ball({ x: 200, y: 30 })];
  hider.requireComponent(Collider).on(ContactEvent.END, () => (hider.active = false));
  mover.requireComponent(Collider).on(ContactEvent.END, () => (mover.x = 900));
  stage.step(120);
  expect([told, Math.round(mover.x)]).toEqual([['begin-contact slab', 'end-contact slab'], 900]);
});

test('a new parent keeps the velocity; a pooled node and a copy are at rest, with tag and group', async () => {
  const flying = await ball({}, { gravityScale: 0 });
  Object.assign(flying.requireComponent(Collider), { tag: 7, group: LANE_1 });
  bodyOf(flying).setLinearVelocity(5, 0);
  stage.step(2);
  flying.setParent(director.root.addChild(new Node()));
  stage.step(2);
  expect(speedOf(flying)).toBeCloseTo(160);
  const copy = instantiate(flying);
  const pool = new NodePool();
  pool.put(flying);
  director.root.addChild(pool.get()!).y = 500;
  director.root.addChild(copy);
  stage.step(2);
  expect([speedOf(flying), speedOf(copy), bodyOf(copy).group]).toEqual([0, 0, LANE_1]);
  expect(copy.requireComponent(Collider)).toMatchObject({ tag: 7, group: LANE_1 });
});

test('an impulse acts at once by the mass, a force for one frame', async () => {
  const body = bodyOf(await ball({}, { gravityScale: 0 }, { density: 4 / Math.PI }));
  body.applyImpulse(3, 0);
  expect([body.mass, body.linearVelocity.x]).toEqual([expect.closeTo(1), expect.closeTo(3)]);
  body.applyForce(60, 0);
  stage.step(5);
  expect(body.linearVelocity.x).toBeCloseTo(4);
});

test('fifteen balls made on one point part sideways, and gently', async () => {
  const balls = await Promise.all(Array.from({ length: 15 }, () => ball({ x: 375, y: 900 }, { gravityScale: 0 })));
  for (let frame = 0; frame < 60; frame++) {
    stage.step();
    expect(Math.max(...balls.map(speedOf))).toBeLessThan(400);
  }
  const across = balls.map((it) => it.x);
  expect(Math.max(...across) - Math.min(...across)).toBeGreaterThan(64);
});

test('a row that its parent moves carries a ball; after a pause in which it went on it flings none', async () => {
  const row = director.root.addChild(new Node());
  (await slab()).parent = row;
  const rider = await ball({ y: 16 }, { fixedRotation: true });
  tween(row).by(20, { x: 200, y: 200 }).start();
  stage.step(120);
  expect([rider.x > 12, rider.y - row.y]).toEqual([true, expect.closeTo(16, 0)]);
  physics.enabled = false;
  const [paused, rowBefore] = [rider.y, row.y];
  stage.step(180);
  expect([rider.y, row.y - rowBefore]).toEqual([paused, expect.closeTo(30)]);
  physics.enabled = true;
  for (let frame = 0; frame < 30; frame++, stage.step()) expect(speedOf(rider)).toBeLessThan(150);
});

test('a ray finds the closest of its mask, and reflected does not find the same wall again', async () => {
  await slab();
  await slab({ name: 'ceiling', y: 220 });
  await ball({ y: 50 }, { type: 'static', group: LANE_0 });
  stage.step();
  expect(physics.raycast({ x: 0, y: 100 }, { x: 0, y: -100 })?.distance).toBeCloseTo(34, 1);
  const floor = physics.raycast({ x: -100, y: 100 }, { x: 100, y: -100 }, ALL)!;
  expect([floor.collider.node.name, floor.normal.y]).toEqual(['slab', 1]);
  expect(physics.raycast(floor.point.clone(), { x: 250, y: 250 }, ALL)?.collider.node.name).toBe('ceiling');
});

test.each([60, 30, 10])(
  'a wall that its node moves strikes a ball equally hard at %i frames a second',
  async (rate) => {
    const wall = await slab({ x: -400, y: 0, width: 100, height: 200 });
    const struck = await ball({ x: 0 }, { gravityScale: 0 });
    tween(wall).by(1, { x: 600 }).start();
    let fastest = 0;
    for (let frame = 0; frame < rate; frame++) {
      stage.step(1, 1 / rate);
      fastest = Math.max(fastest, speedOf(struck));
    }
    expect(fastest).toBeCloseTo(600, -2);
  },
);

test('a wheel that starts again at 0 after a full turn strikes nothing in a long frame', async () => {
  const [wheel, beside] = [await slab({ y: 0, angle: 359 }), await ball({ x: 60, y: 100 }, { gravityScale: 0 })];
  stage.step();
  wheel.angle = 1;
  stage.step(1, 0.1);
  expect(speedOf(beside)).toBe(0);
});

test('a long frame takes its steps one by one: what a contact destroys in the first is gone in the second', async () => {
  const shell = listen(await ball({ y: 30 }, { gravityScale: 0 }));
  for (const name of ['near', 'far']) await slab({ name, y: name === 'near' ? 20 : -20 }, 'static', true);
  bodyOf(shell).setLinearVelocity(0, -60);
  shell.requireComponent(Collider).on(ContactEvent.BEGIN, () => shell.destroy());
  stage.step(1, 0.1);
  expect(told).toEqual(['begin-contact near']);
});

test.each([
  // The first is a frame of another length.
  [90, [1.1, 1, 2, 1, 2, 1, 2]],
  // Two ticks are lost.
  [120, [2, 3, 1, 2, 3, 1, 2]],
])('the uneven frames of a %i Hz screen take one step each', async (hertz, frames) => {
  const falling = await ball({});
  const speeds = frames.map((ticks) => {
    stage.step(1, ticks / hertz);
    return Math.round(-6 * bodyOf(falling).linearVelocity.y);
  });
  expect(speeds).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

test.each([55, 65])('a second is a second at %i frames, each of about one step', async (rate) => {
  const falling = await ball({});
  for (let frame = 0; frame < rate; frame++) stage.step(1, 1 / rate);
  expect(-bodyOf(falling).linearVelocity.y).toBeCloseTo(10, 0);
});

test.each([
  ['exactly', 1e6],
  ['in whole milliseconds', 1000],
])('a screen of almost 60 Hz that tells the time %s has no frame without a step', async (_, parts) => {
  const falling = await ball({});
  const time = (frame: number) => Math.floor((frame / 61) * parts) / parts;
  for (let frame = 0; frame < 90; frame++) stage.step(1, time(frame + 1) - time(frame));
  expect(Math.round(-6 * bodyOf(falling).linearVelocity.y)).toBe(90);
});

test('a world that the library has killed is built again from the nodes', async () => {
  await slab();
  const [victim, witness] = [await ball({ y: 16 }), await ball({ x: 100, y: 100 })];
  const flyer = await ball({ y: 500 }, { gravityScale: 0 });
  bodyOf(flyer).applyImpulse(bodyOf(flyer).mass, 0);
  stage.step(2);
  const { raw } = bodyOf(victim)._native!;
  (Reflect.get(physics._simulation!, 'world') as { removeRigidBody(body: unknown): void }).removeRigidBody(raw);
  expect(() => stage.step()).toThrow('physics');
  stage.step(90);
  expect([witness.y, speedOf(flyer)]).toEqual([expect.closeTo(16, 0), expect.closeTo(32, 0)]);
});

test('two timers from one contact callback fire in one frame, in order, though physics pauses', async () => {
  await slab();
  const collider = (await ball({ y: 17 })).requireComponent(Collider);
  collider.on(ContactEvent.BEGIN, () => {
    const touched = director.frame;
    for (const word of ['first', 'second'])
      collider.scheduleOnce(() => told.push(`${word} ${director.frame - touched}`), 0.1);
    physics.enabled = false;
  });
  stage.step(30);
  expect(told).toEqual(['first 6', 'second 6']);
});

test('a ball that a moving wall pushes does not sink into it', async () => {
  const wall = await slab({ x: -400, y: 0 });
  const pushed = await ball({}, { gravityScale: 0, linearDamping: 20 });
  tween(wall).by(2, { x: 400 }).start();
  stage.step(110);
  expect(pushed.x - (wall.x + 300)).toBeGreaterThan(14);
});

test.each<[BodyType[], number]>([
  [['kinematic'], 2],
  [['kinematic', 'dynamic'], 2],
  [['static', 'kinematic'], 0],
])('a ball that is switched to %j goes on at %i units a second', async (types, speed) => {
  const flying = await ball({}, { gravityScale: 0 });
  const body = bodyOf(flying);
  body.setLinearVelocity(9, 0);
  stage.step();
  body.applyImpulse(-7 * body.mass, 0);
  for (const type of types) body.type = type;
  const from = flying.x;
  stage.step(60);
  expect(flying.x - from).toBeCloseTo(speed * 32, 0);
});

test('neither a push that is no number nor a listener that throws harms the world', async () => {
  const falling = await ball({});
  bodyOf(falling).setLinearVelocity(NaN, NaN);
  bodyOf(falling).applyImpulse(NaN, 0);
  const native = bodyOf(falling)._native;
  falling.once(TRANSFORM_CHANGED, () => JSON.parse('{'));
  expect(() => stage.step()).toThrow(TRANSFORM_CHANGED);
  stage.step(59);
  expect([bodyOf(falling)._native === native, speedOf(falling)]).toEqual([true, expect.closeTo(320, 0)]);
});
