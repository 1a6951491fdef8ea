import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Button, call, Component, director, Label, type Node, ref, ScrollView, view, Widget } from '#engine';
import { headless, type Headless } from '#engine/testing/headless';
import { AppEvent } from '../core/AppEvent';
import { qo } from '../host/qo';
import { TimeUtil } from '../time/TimeUtil';
import { BgFit, QoFullFitType } from './BgFit';
import { CustomList, CustomListAxis, CustomListType } from './CustomList';
import { CustomWidget } from './CustomWidget';
import { FloatAnim } from './FloatAnim';
import { TimeDown, TimeType } from './TimeDown';

let stage: Headless;
beforeEach(async () => void (stage = await headless()));
afterEach(() => vi.restoreAllMocks());

describe('a recycling list', () => {
  class Owner extends Component {
    readonly clicked: number[] = [];
    readonly rendered: number[] = [];
    onListRender(node: Node, index: number): void {
      this.rendered.push(index);
      node.name = String(index);
    }
    onBtnClickItem(_node: Node, index: number): void {
      this.clicked.push(index);
    }
  }

  type Gaps = Partial<Pick<CustomList, 'paddingTop' | 'paddingBottom' | 'spacingX' | 'spacingY' | 'contentWidth'>>;

  /** Cells of 100 x 100 in a view of 300 x 300. */
  async function listOf(count: number, type: CustomListType, startAxis = CustomListAxis.HORIZONTAL, gaps: Gaps = {}) {
    const [owner, content] = [ref<Owner>(), ref()];
    const down =
      type === CustomListType.VERTICAL || (type === CustomListType.GRID && startAxis === CustomListAxis.HORIZONTAL);
    const cell = (
      <node width={100} height={100}>
        <Button />
      </node>
    );
    const node = await stage.add(
      <node x={400} y={600} width={300} height={300}>
        <Owner ref={owner} />
        <ScrollView content={content} vertical={down} horizontal={!down} />
        <CustomList
          {...{ type, startAxis, itemPrefab: cell, ...gaps }}
          itemRenderEvents={[call(owner, 'onListRender')]}
          itemClickEvents={[call(owner, 'onBtnClickItem')]}
        />
        <node width={300} height={300}>
          <node ref={content} width={300} height={300} />
        </node>
      </node>,
    );
    const [list, scroll] = [node.requireComponent(CustomList), node.requireComponent(ScrollView)];
    list.numItems = count;
    await stage.until(() => scroll.enabled);
    const cells = scroll.content.children;
    return {
      list,
      cells,
      content: scroll.content,
      rendered: node.requireComponent(Owner).rendered,
      clicked: node.requireComponent(Owner).clicked,
      /** Runs no frame: a list that follows a frame later shows a gap during a fast fling. */
      scrollTo: (offset: number) => scroll.scrollToOffset({ x: offset, y: offset }),
      /** The visible entries, in reading order. */
      seen: () =>
        cells
          .filter((it) => it.active && node.containsPoint(it.worldPosition))
          .sort((a, b) => b.y - a.y || a.x - b.x)
          .map((it) => it.name)
          .join(' '),
    };
  }

  test.each([
    ['row', CustomListType.HORIZONTAL, undefined, 4, '0 1 2', '21 22 23', '2 3 4'],
    ['column', CustomListType.VERTICAL, undefined, 4, '0 1 2', '21 22 23', '2 3 4'],
    [
      'grid by rows',
      CustomListType.GRID,
      CustomListAxis.HORIZONTAL,
      12,
      '0 1 2 3 4 5 6 7 8',
      '63 64 65 66 67 68 69',
      '6 7 8 9 10 11 12 13 14',
    ],
    [
      'grid by columns',
      CustomListType.GRID,
      CustomListAxis.VERTICAL,
      12,
      '0 3 6 1 4 7 2 5 8',
      '63 66 69 64 67 65 68',
      '6 9 12 7 10 13 8 11 14',
    ],
  ])(
    'as a %s it follows jumps of many spans both ways with the same nodes',
    async (_name, type, axis, nodes, ...views) => {
      const { cells, seen, scrollTo } = await listOf(70, type, axis);
      const along = [0, 2100, 200].map((offset) => (scrollTo(offset), seen()));
      expect(along).toEqual(views);
      expect(cells).toHaveLength(nodes);
    },
  );

  test('a tap tells the index shown now; only a smaller count returns to the start', async () => {
    const { list, seen, scrollTo, clicked } = await listOf(30, CustomListType.VERTICAL);
    scrollTo(1000);
    stage.tap({ x: 400, y: 600 });
    list.numItems = 40;
    expect([clicked, seen()]).toEqual([[11], '10 11 12']);
    list.numItems = 2;
    stage.step(2);
    expect(seen()).toBe('0 1');
  });

  test('a grid centres its columns and keeps its gaps and paddings', async () => {
    const gaps = { contentWidth: 450, spacingX: 10, spacingY: 20, paddingTop: 5, paddingBottom: 7 };
    const { cells, content } = await listOf(9, CustomListType.GRID, CustomListAxis.HORIZONTAL, gaps);
    expect([cells[5].x, cells[5].y, content.height]).toEqual([170, -175, 5 + 3 * 120 - 20 + 7]);
    expect(cells.map((cell) => Number(cell.active)).join('')).toBe('1111111110000000');
  });

  test('an entry is rendered again only while a node shows it, and nothing is beyond the ends', async () => {
    const { list, rendered, content, scrollTo, seen } = await listOf(30, CustomListType.VERTICAL);
    scrollTo(1000);
    rendered.length = 0;
    for (const index of [0, 11]) list.updateItem(index);
    expect(rendered).toEqual([11]);
    content.y = -200;
    list.update();
    expect(seen()).toBe('0');
    scrollTo(0);
    expect(seen()).toBe('0 1 2');
  });

  test('a view that grows while the list is open is filled', async () => {
    const { content, seen, scrollTo } = await listOf(30, CustomListType.VERTICAL);
    scrollTo(1000);
    const shownArea = content.parent!;
    shownArea.parent!.height = shownArea.height = 700;
    shownArea.y += 200;
    stage.step();
    expect(seen()).toBe('0 1 2 3 4 5 6');
    scrollTo(1000);
    expect(seen()).toBe('10 11 12 13 14 15 16');
  });

  test('on a slow device it is built over several frames and scrolls only when it is whole', async () => {
    let now = 0;
    vi.spyOn(Date, 'now').mockImplementation(() => (now += 17));
    const frame = director.frame;
    const { seen, cells } = await listOf(30, CustomListType.VERTICAL);
    expect([director.frame - frame, cells.length, seen()]).toEqual([3, 4, '0 1 2']);
  });
});

// The visible area is 1000 x 2000 at twice the screen's units; the notch takes 44, the menu button ends at 80.
test.each([
  [{ bar: true }, 2000, 98],
  [{ bar: true }, 1800, 10],
  [{ bar: true, customBarMargin: true, barMargin: 20 }, 2000, 108],
  [{ bar: true, menuTop: true }, 2000, 258],
  [{ bar: true, menuTop: true, onlyTopMax: true }, 2000, 170],
  [{ bar: true, delay: 0.2 }, 2000, 98],
])('the safe area %o on a screen %d high makes a top margin of 10 into %d', async (settings, height, top) => {
  vi.spyOn(qo, 'getSystemInfoSync').mockReturnValue({
    ...qo.getSystemInfoSync(),
    screenWidth: 500,
    screenHeight: height / 2,
    statusBarHeight: 44,
  });
  vi.spyOn(qo, 'getMenuButtonRect').mockReturnValue({ top: 50, height: 30, width: 90, right: 10 });
  Object.assign(view, { width: 1000, height });
  const bar = (
    <node>
      <Widget top={10} />
      <CustomWidget {...settings} />
    </node>
  );
  const both = [await stage.add(bar), await stage.add(bar)];
  stage.step(20);
  expect(both.map((node) => node.requireComponent(Widget).top)).toEqual([top, top]);
});

test('on a wide screen the notch moves the left margin, once the node has a size', async () => {
  vi.spyOn(qo, 'getSystemInfoSync').mockReturnValue({
    ...qo.getSystemInfoSync(),
    screenWidth: 1000,
    screenHeight: 460,
    statusBarHeight: 0,
    safeArea: { top: 0, left: 30 },
  });
  Object.assign(view, { width: 2000, height: 920 });
  const node = await stage.add(
    <node scale={0}>
      <Widget top={10} left={10} />
      <CustomWidget bar delay={5} />
    </node>,
  );
  stage.step(30);
  expect(node.requireComponent(Widget).left).toBe(10);
  node.scale = 1;
  stage.step(30);
  expect(node.requireComponent(Widget)).toMatchObject({ top: 10, left: 70 });
});

test.each([
  [1000, 460],
  [460, 1000],
])('on a screen of %d x %d an edge that the widget leaves free stays free', async (width, height) => {
  vi.spyOn(qo, 'getSystemInfoSync').mockReturnValue({
    ...qo.getSystemInfoSync(),
    screenWidth: width,
    screenHeight: height,
    statusBarHeight: 44,
  });
  vi.spyOn(qo, 'getMenuButtonRect').mockReturnValue({ top: 50, height: 30, width: 90, right: 10 });
  const node = await stage.add(
    <node x={-319} width={94} height={330}>
      <Widget bottom={229} />
      <CustomWidget bar menuTop menuRight />
    </node>,
  );
  expect([node.x, node.height]).toEqual([-319, 330]);
});

test('a floating node waits for its delay, then rises by its distance and returns without drifting', async () => {
  const node = await stage.add(
    <node y={100}>
      <FloatAnim delayTime={0.5} />
    </node>,
  );
  expect([29, 31, 30, 6000].map((frames) => (stage.step(frames), Math.round(node.y)))).toEqual([100, 125, 100, 100]);
});

test.each([
  [QoFullFitType.ALL, true, [0.9, 0.9]],
  [QoFullFitType.ALL, false, [0.75, 0.9]],
  [QoFullFitType.WIDTH, true, [1, 1]],
])('a background too large, fitted on axes %d with uniform %s, is scaled by %j', async (fitType, fit, [x, y]) => {
  const node = await stage.add(
    <node width={1000} height={1334 / 0.9}>
      <BgFit fitType={fitType} fit={fit} />
    </node>,
  );
  expect([node.scaleX, node.scaleY]).toEqual([expect.closeTo(x), expect.closeTo(y)]);
});

test.each([true, false])('a background covers a screen that is turned while `active` is %s', async (active) => {
  const node = await stage.add(
    <node width={750} height={1334}>
      <BgFit />
    </node>,
  );
  node.active = active;
  view.setScreen(1500, 1334);
  expect(node.scale).toBe(2);
});

describe('a countdown', () => {
  async function countdown(settings: Partial<Pick<TimeDown, 'max' | 'min' | 'downType'>>) {
    const text = ref<Label>();
    const node = await stage.add(
      <node>
        <Label ref={text} />
        <TimeDown text={text} {...settings} />
      </node>,
    );
    return { node, clock: node.requireComponent(TimeDown), label: node.requireComponent(Label) };
  }

  test.each([
    [TimeType.HOUR, TimeType.SECOND, '26:03:04'],
    [TimeType.DAY, TimeType.SECOND, '1天02:03:04'],
    [TimeType.WEEK, TimeType.DAY, '1'],
    [TimeType.MINUTE, TimeType.MINUTE, '1563'],
  ])('from unit %d to unit %d reads %s', async (max, min, text) => {
    const { clock, label } = await countdown({ downType: TimeType.NONE, max, min });
    clock.endTime = TimeUtil.getTime() + ((26 * 60 + 3) * 60 + 4.9) * 1000;
    stage.step();
    expect(label.text).toBe(text);
  });

  test('to the end of the day it signals once at midnight and goes on with the next day', async () => {
    TimeUtil.updateServerTime(new Date(2026, 0, 15, 23, 59, 58).getTime());
    const { node, label } = await countdown({});
    let ends = 0;
    node.on(AppEvent.TIME_DOWN_END, () => ends++);
    stage.step(240);
    expect([ends, label.text.slice(0, 7)]).toEqual([1, '23:59:5']);
  });
});
