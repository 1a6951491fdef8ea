import { beforeEach, expect, test } from 'vitest';
import {
  BlockInput,
  Button,
  ButtonEvent,
  call,
  Camera,
  Component,
  director,
  DirectorEvent,
  type Node,
  type NodeProps,
  ref,
  ScrollView,
  Slider,
  Toggle,
  ToggleGroup,
  type TouchEvent,
  TouchType,
} from '#engine';
import { type Headless, headless } from '#engine/testing/headless';

let stage: Headless;
let told: string[];
beforeEach(async () => {
  stage = await headless();
  told = [];
});

const Key = (props: NodeProps) => (
  <node x={300} y={300} width={100} height={100} {...props}>
    <Button pressedScale={0.9} />
  </node>
);
const ON = { x: 300, y: 300 };
const OFF = { x: 500, y: 500 };

function listen(node: Node, ...events: string[]): Node {
  for (const event of events) node.on(event, () => told.push(`${node.name} ${event}`));
  return node;
}

test.each<[string, (key: Node) => unknown, string[]]>([
  ['released on it', () => director.input.end(ON), ['key click', 'key touch-end']],
  ['released elsewhere', () => director.input.end(OFF), ['key touch-cancel']],
  ['left and come back', () => [director.input.move(OFF), director.input.end(ON)], ['key click', 'key touch-end']],
  ['hidden meanwhile', (key) => [(key.active = false), stage.step()], ['key touch-cancel']],
  [
    'switched off',
    (key) => [(key.requireComponent(Button).interactable = false), director.input.end(ON)],
    ['key touch-end'],
  ],
])('a held button %s', async (_, act, events) => {
  const key = listen(await stage.add(<Key name="key" />), ButtonEvent.CLICK, TouchType.END, TouchType.CANCEL);
  director.input.start(ON);
  expect(key.scale).toBe(0.9);
  act(key);
  expect(told).toEqual(events);
  expect(key.scale).toBe(1);
});

test.each<[string, (key: Node) => unknown, boolean]>([
  ['lifted on its node', () => director.input.end(ON), true],
  ['lifted elsewhere', () => director.input.end(OFF), true],
  ['interrupted by the system', () => director.input.cancel(), false],
  ['hidden from', (key) => [(key.active = false), director.input.end(ON)], false],
])('a touch that is %s tells whether the player has let go', async (_, act, lifted) => {
  const key = await stage.add(<Key />);
  const ends: boolean[] = [];
  for (const type of [TouchType.END, TouchType.CANCEL]) key.on(type, (event: TouchEvent) => ends.push(event.lifted));
  director.input.start(ON);
  act(key);
  expect(ends).toEqual([lifted]);
});

test('the frontmost by zIndex takes the touch, though invisible; of nested buttons the inner', async () => {
  const front = listen(await stage.add(<Key name="front" zIndex={1} opacity={0} />), ButtonEvent.CLICK);
  listen(await stage.add(<Key name="back" />), ButtonEvent.CLICK);
  stage.tap(ON);
  listen(await stage.add(<Key name="inner" x={0} y={0} />), ButtonEvent.CLICK).parent = front;
  stage.tap(ON);
  expect(told).toEqual(['front click', 'inner click']);
});

test('a touch passes through the hole of a shade and is stopped beside it', async () => {
  for (const x of [100, 300]) listen(await stage.add(<Key name={`at${x}`} x={x} />), ButtonEvent.CLICK);
  const shade = await stage.add(
    <node width={4000} height={4000}>
      <BlockInput />
    </node>,
  );
  for (const type of [TouchType.START, TouchType.END]) {
    shade.on(type, (event: TouchEvent) => (event.passOn = event.location.x > 200));
  }
  stage.tap({ x: 100, y: 300 });
  stage.tap(ON);
  expect(told).toEqual(['at300 click']);
});

test('a camera shifts touches and leaves world positions', async () => {
  const world = ref();
  const scene = await stage.add(
    <node>
      <node x={1000}>
        <Camera target={world} />
      </node>
      <Key ref={world} name="far" x={1300} />
    </node>,
  );
  listen(scene.children[1], ButtonEvent.CLICK);
  stage.tap(ON);
  expect([told, scene.children[1].worldX]).toEqual([['far click'], 1300]);
});

async function list(): Promise<ScrollView> {
  const content = ref();
  const node = await stage.add(
    <node x={300} y={300} width={200} height={400}>
      <ScrollView content={content} />
      <node ref={content} y={200} width={200} height={2000} anchorY={1}>
        <Key name="shown" x={0} y={-200} />
        <Key name="clipped" x={0} y={-460} />
      </node>
    </node>,
  );
  for (const key of node.children[0].children) listen(key, ButtonEvent.CLICK);
  return node.requireComponent(ScrollView);
}

test('a drag that begins on a button scrolls, coasts and does not click; what is clipped takes no touch', async () => {
  const scroll = await list();
  stage.tap({ x: 300, y: 40 });
  stage.drag(ON, { x: 300, y: 305 });
  expect(told.splice(0)).toEqual(['shown click']);
  stage.drag(ON, { x: 300, y: 450 });
  expect([told, scroll.offset.y]).toEqual([[], 150]);
  await stage.until(() => !scroll.isScrolling);
  expect(scroll.offset.y).toBeGreaterThan(300);
});

test.each([60, 10])('at %i frames a second a list stays where the finger has held it still', async (rate) => {
  const scroll = await list();
  director.input.start(ON);
  director.input.move({ x: 300, y: 450 });
  stage.step(0.4 * rate, 1 / rate);
  director.input.end({ x: 300, y: 450 });
  await stage.run(1);
  expect(scroll.offset.y).toBeCloseTo(150, 0);
});

test('another finger ends a press but no drag, and touches nothing after an alert that may have hidden its end', async () => {
  await list();
  director.input.start(ON);
  director.input.move({ x: 300, y: 450 });
  expect(director.input.giveWay()).toBe(false);
  director.input.start(ON);
  expect(director.input.giveWay()).toBe(true);
  const key = await stage.add(<Key />);
  key.on(ButtonEvent.CLICK, () => director.input.cancel());
  director.input.start(ON);
  expect(director.input.giveWay()).toBe(false);
});

test('on a list another finger ends a press without a click, as both may be about to scroll it', async () => {
  await list();
  director.input.start(ON);
  expect([director.input.giveWay(), told]).toEqual([true, []]);
});

test('in a dialog that blocks what lies behind it, another finger ends a press with a click', async () => {
  const dialog = await stage.add(
    <node x={300} y={300} width={200} height={200}>
      <BlockInput />
      <Key name="confirm" x={0} y={0} />
    </node>,
  );
  listen(dialog.children[0], ButtonEvent.CLICK);
  director.input.start(ON);
  expect([director.input.giveWay(), told]).toEqual([true, ['confirm click']]);
});

test('a list springs back from beyond its end, and glides to offsets within its range', async () => {
  const scroll = await list();
  stage.drag(ON, { x: 300, y: 100 });
  expect(scroll.offset.y).toBeLessThan(-50);
  await stage.run(1.5);
  expect(scroll.offset.y).toBe(0);
  scroll.scrollToOffset({ x: 0, y: 9999 }, 0.5);
  await stage.run(0.6);
  expect(scroll.offset.y).toBe(1600);
  scroll.scrollToFraction({ x: 0, y: 0.75 });
  expect(scroll.offset.y).toBe(400);
});

class Listener extends Component {
  hear({ node }: Toggle): void {
    told.push(node.name);
  }
}

test('selecting a toggle in code fires once, inside the call, and deselects the others', async () => {
  const listener = ref<Listener>();
  const group = await stage.add(
    <node>
      <Listener ref={listener} />
      <ToggleGroup />
      {[0, 1].map((i) => (
        <node name={`tab${i}`} x={100 + i * 200} y={100} width={80} height={80}>
          <Toggle isChecked={i === 0} checks={[call(listener, 'hear')]} />
        </node>
      ))}
    </node>,
  );
  const toggles = group.children.map((node) => node.requireComponent(Toggle));
  toggles[1].isChecked = true;
  toggles[1].isChecked = true;
  stage.tap(group.children[1]);
  expect(told).toEqual(['tab1']);
  expect(toggles.map((it) => it.isChecked)).toEqual([false, true]);
});

test('a slider follows the finger within its ends', async () => {
  const node = await stage.add(
    <node x={300} y={300} width={200} height={80}>
      <Slider />
    </node>,
  );
  stage.tap({ x: 250, y: 300 });
  expect(node.requireComponent(Slider).progress).toBe(0.25);
  stage.drag(ON, OFF);
  expect(node.requireComponent(Slider).progress).toBe(1);
});

test.each<[string, (key: Node) => unknown]>([
  ['destroyed', (key) => key.destroy()],
  ['taken out of the tree', (key) => key.removeFromParent()],
])('a node that is %s under the finger gets a cancel, and so does its old parent', async (_, act) => {
  const pad = listen(await stage.add(<node name="pad" />), TouchType.END, TouchType.CANCEL);
  const key = listen(await stage.add(<Key name="key" />), TouchType.END, TouchType.CANCEL);
  key.parent = pad;
  director.input.start(ON);
  stage.step();
  director.once(DirectorEvent.AFTER_UPDATE, () => act(key));
  stage.step();
  director.input.end(ON);
  expect(told).toEqual(['key touch-cancel', 'pad touch-cancel']);
});

test('a list that is hidden while it lies beyond its end springs back when it shows again', async () => {
  const scroll = await list();
  stage.drag(ON, { x: 300, y: 100 });
  scroll.node.active = false;
  stage.step();
  scroll.node.active = true;
  stage.step(90);
  expect(scroll.offset.y).toBe(0);
});
