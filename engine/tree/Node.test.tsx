import { expect, test } from 'vitest';
import { Button, Component, instantiate, Node, Toggle, TRANSFORM_CHANGED, TransformBit } from '#engine';

const chain = () => {
  const top = instantiate(
    <node x={100} y={50} angle={90} scaleX={-2} scaleY={2}>
      <node name="middle" x={10}>
        <node name="leaf" x={5} y={20} angle={30} width={40} height={20} anchorX={0} />
      </node>
    </node>,
  );
  return { top, leaf: top.getChildByPath('middle/leaf')! };
};
const rounded = (...values: number[]) => values.map((value) => Math.round(value * 1e6) / 1e6 + 0);
const placeOf = (node: Node) => rounded(node.worldX, node.worldY, node.worldAngle, node.worldScaleX, node.worldScaleY);

test('world transforms hold under a turned and mirrored ancestor', () => {
  const { leaf } = chain();
  expect(placeOf(leaf)).toEqual([60, 20, 60, -2, 2]);
  const back = leaf.toLocal(leaf.toWorld({ x: 7, y: -3 }));
  expect(rounded(back.x, back.y)).toEqual([7, -3]);
  expect([39, 41, -1].map((x) => leaf.containsPoint(leaf.toWorld({ x, y: 9 })))).toEqual([true, false, false]);
});

test('a new parent can keep the place on screen', () => {
  const { leaf } = chain();
  const before = placeOf(leaf);
  leaf.setParent(instantiate(<node x={-30} angle={45} scale={0.5} />), true);
  expect(placeOf(leaf)).toEqual(before);
  expect(() => leaf.parent!.setParent(leaf)).toThrow('descendant');
});

test('the transform event comes from ancestors too, also after a change of parent', () => {
  const { top, leaf } = chain();
  const told: number[] = [];
  leaf.on(TRANSFORM_CHANGED, (parts: number) => told.push(parts));
  top.x = 1;
  leaf.angle = 5;
  const other = new Node();
  leaf.setParent(other);
  top.x = 2;
  other.y = 3;
  expect(told).toEqual([TransformBit.POSITION, TransformBit.ANGLE, TransformBit.ALL, TransformBit.POSITION]);
});

test('zIndex changes the drawing order and leaves the sibling index', () => {
  const parent = new Node();
  const [a, b, c] = ['a', 'b', 'c'].map((name) => parent.addChild(new Node(name)));
  const names = () => [parent.children, parent.drawOrder].map((nodes) => nodes.map((it) => it.name).join(''));
  a.zIndex = 999;
  expect(names()).toEqual(['abc', 'bca']);
  c.siblingIndex = 0;
  expect(names()).toEqual(['cab', 'cba']);
  b.zIndex = -1;
  c.removeFromParent();
  expect(names()).toEqual(['ab', 'ba']);
});

test('components are found by their base class, also by its name, and bring the siblings that they need', () => {
  class Needy extends Component {
    static override readonly requires = [Toggle];
  }
  const node = instantiate(
    <node>
      <node active={false}>
        <Needy />
      </node>
    </node>,
  );
  expect(node.getComponentInChildren(Button)).toBeInstanceOf(Toggle);
  expect(node.children[0].getComponent('Button')).toBeInstanceOf(Toggle);
  expect(node.getComponent(Button)).toBeNull();
});
