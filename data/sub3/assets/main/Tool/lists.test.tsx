import { describe, expect, it, vi } from 'vitest';
import type { Node } from '#engine';
import { headless } from '#engine/testing/headless';
import { quiet } from '../../../testing/quiet';
import { type ListRow, LoopScrollType } from './LoopList';
import { LoopScroll } from './LoopScroll';
import { LoopScrollView } from './LoopScrollView';

quiet();

const { HORIZONTAL, VERTICAL, GRIDHORIZONTAL, GRIDVERTICAL } = LoopScrollType;
const row = <node width={100} height={100} />;
const items = (count: number) => Array.from({ length: count }, (_, index) => index);
/** A row shows its item in its name. */
const render = (node: ListRow, item: unknown) => (node.name = String(item));

/** A view of 800 x 800 round the middle of the screen. */
async function add<List extends LoopScroll | LoopScrollView>(type: new () => List, settings: Partial<List>) {
  const stage = await headless();
  const node = await stage.add(
    <node x={375} y={667} width={800} height={800}>
      <node>{row}</node>
    </node>,
  );
  const list = node.addComponent(type, { content: node.children[0], ...settings });
  const isInView = (it: Node) =>
    it.active && Math.abs(it.worldX - node.worldX) < 450 && Math.abs(it.worldY - node.worldY) < 450;
  const seen = () =>
    list.content.children
      .filter(isInView)
      .map((it) => Number(it.name))
      .sort((a, b) => a - b);
  return { stage, list, seen };
}

describe('LoopScroll', () => {
  const spaced = { HOrVNumber: 3, left: 1, right: 2, top: 3, buttom: 4, spacingX: 10, spacingY: 20 };

  it.each([
    [HORIZONTAL, 9, [763, 100], { x: 491, y: 0 }],
    [VERTICAL, 8, [100, 827], { x: 0, y: -533 }],
    [GRIDHORIZONTAL, 27, [323, 347], { x: 161, y: 0.5 }],
    [GRIDVERTICAL, 24, [323, 347], { x: -0.5, y: -173 }],
  ])('of kind %i keeps %i rows, sizes its content %j and puts item 4 at %j', async (type, rows, size, place) => {
    const { stage, list } = await add(LoopScroll, { type, ...spaced });
    list.init(items(7), render);
    await stage.run(0.5);
    expect([list.content.children.length, [list.content.width, list.content.height], list.positionList[4]]).toEqual([
      rows,
      size,
      place,
    ]);
  });

  it.each([VERTICAL, HORIZONTAL])('of kind %i renders each of 1001 items once on the way through', async (type) => {
    const { stage, list, seen } = await add(LoopScroll, { type });
    const rendered: unknown[] = [];
    list.init(items(1001), (node, item) => rendered.push(Number(render(node, item))), false);
    await stage.run(0.2);
    rendered.length = 0;
    for (let offset = 0; offset < 100_100; offset += 70) list.scrollToOffset({ x: offset, y: offset });
    expect([rendered, list.content.children.length]).toEqual([items(1001).slice(8), 9]);
    list.scrollToIndex(550, -400, 1);
    await stage.run(1.1);
    expect(seen()).toEqual(items(9).map((index) => 546 + index));
  });

  it('makes its rows one by one, pops them in, and reuses them for a longer or shorter list', async () => {
    const { stage, list, seen } = await add(LoopScroll, { type: VERTICAL });
    list.init(items(50), render);
    await stage.run(0.05);
    expect(list.content.children.length).toBeLessThan(9);
    list.init(items(3), render);
    await stage.run(0.4);
    const [first, , third] = list.content.children;
    expect([seen(), list.content.children.length, first.scaleX > 0, third.scaleX]).toEqual([[0, 1, 2], 9, true, 0]);
    list.init(items(50), render, false);
    list.scrollToIndex(49);
    expect(seen()).toEqual([42, 43, 44, 45, 46, 47, 48, 49]);
    list.refreshData([7, null, 9]);
    expect(seen()).toEqual([7, 9]);
    list.spacingY = 50;
    expect(third.y).toBe(-350);
  });

  it('only logs a wrong call', async () => {
    const { stage, list, seen } = await add(LoopScroll, { type: VERTICAL });
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    list.refresh();
    list.init(null, render);
    await stage.run(0.2);
    list.scrollToIndex(0);
    expect([error.mock.calls, seen()]).toEqual([[['滚动没有初始化']], []]);
    expect(vi.mocked(console.warn).mock.calls).toEqual([
      ['data为空'],
      ['%s 请检测数据是否合法。index:%s', list.node.name, 0],
    ]);
  });
});

describe.each([VERTICAL, HORIZONTAL])('LoopScrollView of kind %i', (type) => {
  const addView = () => add(LoopScrollView, { type, childSamplePrefab: row });

  it('makes no more rows than it has items, also of an object', async () => {
    const { list, seen } = await addView();
    list.init({ x: 5, y: 6 }, render);
    expect([seen(), list.content.children.length]).toEqual([[5, 6], 2]);
    list.onlyRefreshShow([8, 9]);
    expect(seen()).toEqual([8, 9]);
    list.refreshData(items(20));
    expect([seen(), list.content.children.length]).toEqual([items(8), 9]);
  });

  it('moves its rows on by a window, to the end and back', async () => {
    const { list, seen } = await addView();
    list.init(items(100), render);
    for (let offset = 0; offset < 9300; offset += 30) list.scrollToOffset({ x: offset, y: offset });
    expect(seen()).toEqual(items(8).map((index) => 92 + index));
    for (let offset = 9300; offset >= 0; offset -= 30) list.scrollToOffset({ x: offset, y: offset });
    expect(seen()).toEqual(items(8));
  });

  it.each([
    [0, false, 0, 5000],
    [0.5, false, 0.5, 4650],
    [1, false, 0, 4300],
    [0.4, true, 0.5, 4700],
  ])('puts item 50 at %f of the view (snap %s) within %f s: offset %i', async (percent, snap, seconds, offset) => {
    const { stage, list, seen } = await addView();
    const done = vi.fn();
    list.init(items(100), render);
    list.scrollIndexToPercentage(50, seconds, percent, snap, false, done);
    await stage.run(0.6);
    expect([list.offset[type === VERTICAL ? 'y' : 'x'], seen()[0], done.mock.calls.length]).toEqual([
      offset,
      Math.floor(offset / 100),
      1,
    ]);
    expect(list.getNodeInView().map((it) => it.setIndex)).toEqual(seen());
  });
});
