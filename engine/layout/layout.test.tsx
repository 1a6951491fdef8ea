import { expect, test } from 'vitest';
import { FILL, Label, Layout, type Node, view, Widget } from '#engine';
import { headless } from '#engine/testing/headless';

const places = (node: Node) => node.children.filter((it) => it.active).map(({ x, y }) => [x, y]);

test.each([
  ['a tall phone adds height', 1170, 2532, 750, 1623],
  ['a tablet adds width', 1536, 2048, 1001, 1334],
])('%s, and widgets follow', async (_, screenWidth, screenHeight, width, height) => {
  const stage = await headless();
  const screen = await stage.add(
    <node>
      <Widget {...FILL} />
      <node width={100} height={40} anchorX={0}>
        <Widget top={10} right={20} />
      </node>
    </node>,
  );
  view.setScreen(screenWidth, screenHeight);
  const corner = screen.children[0];
  expect([screen.width, screen.height, corner.worldX, corner.worldY]).toEqual([
    width,
    height,
    width - 120,
    height - 30,
  ]);
  corner.x = 0;
  stage.step();
  expect(corner.x).toBe(0);
  corner.requireComponent(Widget).top = 50;
  stage.step();
  expect(corner.worldY).toBe(height - 70);
});

test('a change in one size is noticed whatever another does at the same time', async () => {
  const stage = await headless({ width: 750, height: 1404 });
  const screen = await stage.add(
    <node>
      <Widget {...FILL} />
      <Layout grow={false} />
      <node width={100} height={50} />
      <node width={100} height={50} />
    </node>,
  );
  view.setScreen(860, 1334);
  expect([screen.width, screen.height]).toEqual([860, 1334]);
  const [first, second] = screen.children;
  const before = second.x;
  first.setSize(107, 49);
  stage.step();
  expect(second.x - before).toBe(7);
});

test.each<[Layout['type'], size: number[], number[][]]>([
  [
    'row',
    [320, 0],
    [
      [-110, 0],
      [0, 0],
      [110, 0],
    ],
  ],
  [
    'column',
    [220, 170],
    [
      [0, 60],
      [0, 0],
      [0, -60],
    ],
  ],
  [
    'grid',
    [220, 110],
    [
      [-60, 30],
      [50, 30],
      [-60, -30],
    ],
  ],
])('a %s lines up its active children and grows with them', async (type, size, expected) => {
  const stage = await headless();
  const box = await stage.add(
    <node width={220}>
      <Layout type={type} spacingX={10} spacingY={10} />
      {[0, 1, 2, 3].map(() => (
        <node width={100} height={50} />
      ))}
    </node>,
  );
  box.children[1].active = false;
  stage.step();
  expect([[box.width, box.height], places(box)]).toEqual([size, expected]);
});

test.each([
  ['一二三四五六七八九', 3],
  ['一二三四。五六七', 3],
  ['one\ntwo', 2],
  ['aaaaa aaaaa aaaaa', 3],
])('%j wraps into %i lines as soon as it is set', async (text, lines) => {
  const stage = await headless();
  const node = await stage.add(
    <node width={90}>
      <Label overflow="wrap" fontSize={20} lineHeight={30} />
    </node>,
  );
  node.requireComponent(Label).text = text;
  expect(node.height).toBe(lines * 30);
});
