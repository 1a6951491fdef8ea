import { beforeEach, expect, test } from 'vitest';
import { director, type NodeProps, pictureNamed, Sprite, Tail, view } from '#engine';
import { type Headless, headless } from '#engine/testing/headless';
import { BALL, openSampleContent } from '#engine/testing/sampleContent';
import { drawTree } from './drawTree';
import { QuadList, VERTEX_WORDS } from './QuadList';

let stage: Headless;
beforeEach(async () => {
  stage = await headless();
  await openSampleContent();
});

const quads = new QuadList();

/** The lower left and upper right corner of each quad, back to front. */
function drawn(): number[][] {
  drawTree(director.root, quads);
  return Array.from({ length: quads.count }, (_, index) =>
    [0, 1, 2 * VERTEX_WORDS, 2 * VERTEX_WORDS + 1].map(
      (word) => Math.round(quads.vertices[index * 4 * VERTEX_WORDS + word]) + 0,
    ),
  );
}

test.each(['stretch', 'contain'] as const)('a trimmed picture keeps its place in a turned node (%s)', async (fit) => {
  await stage.add(
    <node x={100} y={100} width={80} height={80} anchorX={0} anchorY={0.25} angle={90}>
      <Sprite frame={pictureNamed('toys/trimmed')} fit={fit} />
    </node>,
  );
  expect(drawn()).toEqual([[100, 110, 60, 130]]);
});

test.each<[string, Partial<Tail>, number[][]]>([
  ['ends at its node', {}, [[116, 68, 84, 100]]],
  ['can lie with its middle ahead', { x: 20, anchorX: 0.5, stretch: 2, thickness: 0.5 }, [[108, 88, 92, 152]]],
  ['is hidden without a length', { stretch: 0 }, []],
])('a tail %s', async (_, tail, corners) => {
  await stage.add(
    <node x={100} y={100} angle={90}>
      <Tail frame={BALL} {...tail} />
    </node>,
  );
  expect(drawn()).toEqual(corners);
});

test('the higher zIndex is drawn later', async () => {
  for (const zIndex of [2, 1]) {
    await stage.add(
      <node x={16 + zIndex} zIndex={zIndex}>
        <Sprite frame={BALL} />
      </node>,
    );
  }
  expect(drawn().map(([left]) => left)).toEqual([1, 2]);
});

test.each<[string, (sprite: Sprite) => unknown]>([
  ['switched off', (sprite) => (sprite.enabled = false)],
  ['destroyed', (sprite) => sprite.destroy()],
])('a sprite that is %s while its node is hidden is gone when that shows again', async (_, end) => {
  const node = await stage.add(
    <node>
      <Sprite frame={BALL} />
      <Sprite frame={BALL} />
    </node>,
  );
  expect(drawn()).toHaveLength(2);
  node.active = false;
  end(node.requireComponent(Sprite));
  stage.step();
  node.active = true;
  expect(drawn()).toHaveLength(1);
});

test.each<[string, NodeProps, string | undefined, number]>([
  ['covers the view', {}, undefined, 1],
  ['leaves an edge free', { x: 1 }, undefined, 2],
  ['is turned', { angle: 1 }, undefined, 2],
  ['lies in a faded node', { opacity: 254 }, undefined, 2],
  ['has a sheer tint', {}, '#fffffffe', 2],
])('a solid picture that %s leaves this many to paint', async (_, place, color, count) => {
  await stage.add(
    <node>
      <Sprite frame={BALL} />
      <node width={view.width} height={view.height} anchorX={0} anchorY={0} {...place}>
        <Sprite frame={BALL} fit="stretch" solid color={color} />
      </node>
    </node>,
  );
  expect(drawn()).toHaveLength(count);
});
