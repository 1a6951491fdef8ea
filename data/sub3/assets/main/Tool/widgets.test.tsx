import { describe, expect, it, vi } from 'vitest';
import { Button, ButtonEvent, director, Label, Particles, ref, ScrollView, Sprite, view } from '#engine';
import { headless } from '#engine/testing/headless';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import { HandTool } from './HandTool';
import { MesgUI } from './MesgUI';
import { NoSwallowNode } from './NoSwallowNode';
import { PoolManage } from './PoolManage';

quiet();

describe('HandTool', () => {
  /** A picture of 4000 x 4000 with a mark near its corner, on a screen 1.2 times as tall as the design. */
  async function addMap() {
    const { stage } = await Session.open({ height: 1334 * 1.2 });
    const content = ref();
    const scroll = ref<ScrollView>();
    const node = await stage.add(
      <node x={375} y={800} width={600} height={600}>
        <ScrollView ref={scroll} content={content} horizontal />
        <HandTool content={content} scrollCom={scroll} />
        <node ref={content} width={4000} height={4000}>
          <node>
            <node x={1000} y={1950} width={50} height={50}>
              <Sprite frame="white" />
            </node>
          </node>
        </node>
      </node>,
    );
    await stage.run(0.1);
    const tool = node.requireComponent(HandTool);
    const [picture] = tool.content.children;
    return { stage, tool, picture, mark: picture.children[0] };
  }

  it('zooms by wheel and pinch round the pointer, within a range that follows the screen', async () => {
    const { stage, tool, picture } = await addMap();
    const pointer = { x: 575, y: 900 };
    const spot = picture.toLocal(pointer);
    director.input.wheel(pointer, 0.001);
    expect(picture.scale).toBeCloseTo(0.84);
    for (let turn = 0; turn < 20; turn++) director.input.wheel(pointer, -1);
    expect(picture.scale).toBeCloseTo(0.84 * 0.9 ** 8);
    expect(picture.toWorld(spot).x).toBeCloseTo(pointer.x);

    tool.onPinch({ x: 300, y: 800 }, { x: 400, y: 800 });
    for (let move = 0; move < 2; move++) tool.onPinch({ x: 50, y: 800 }, { x: 650, y: 800 });
    expect([picture.scale, tool.scrollCom.enabled]).toEqual([expect.closeTo(0.84 * 0.9 ** 8 * 1.05 ** 2), false]);
    stage.tap(pointer);
    expect(tool.scrollCom.enabled).toBe(true);
  });

  it('goes to a node as far as the edges allow, and hides what lies outside', async () => {
    const { stage, tool, picture, mark } = await addMap();
    expect(mark.opacity).toBe(0);
    tool.ScrollToNode(mark);
    await stage.run(0.3);
    expect([mark.worldX, tool.content.y, mark.opacity]).toEqual([expect.closeTo(375), expect.closeTo(-1380, 0), 255]);
    const done = vi.fn();
    tool.ScrollAndScaleToNode(mark, done, 0.2, 0.5);
    await stage.run(0.3);
    expect([picture.scale, mark.worldX, tool.content.y]).toEqual([0.5, expect.closeTo(375), expect.closeTo(-700)]);
    expect([done.mock.calls.length, tool.scrollCom.enabled]).toEqual([1, true]);
  });
});

it('PoolManage hands out what it has made, and then makes more', () => {
  const pool = new PoolManage(<node />);
  const made = vi.spyOn(pool, 'creatorChild');
  const nodes = Array.from({ length: 16 }, () => pool.get());
  pool.put(nodes[3]);
  expect([new Set(nodes).size, pool.get() === nodes[3], made.mock.calls.length]).toEqual([16, true, 1]);
});

it('MesgUI starts again for a second text', async () => {
  const { stage } = await Session.open();
  const panel = ref();
  const label = ref<Label>();
  await stage.add(
    <node>
      <MesgUI tipBg={panel} tipLabel={label} />
      <node ref={panel} y={30}>
        <node>
          <Label ref={label} />
        </node>
      </node>
    </node>,
  );
  const toast = App.getCom(MesgUI)!;
  const { tipBg, tipLabel } = toast;
  toast.showTip('first');
  await stage.run(1);
  toast.showTip('second');
  expect([tipLabel.text, tipLabel.node.opacity, tipBg.scale, tipBg.y]).toEqual(['second', 255, 0, 30]);
  await stage.run(1);
  expect(tipBg.active).toBe(true);
  await stage.run(0.15);
  expect([tipBg.active, tipBg.y]).toEqual([false, expect.closeTo(130)]);
});

it('NoSwallowNode shows a burst for each touch, reuses them, and lets the button beneath click', async () => {
  const stage = await headless();
  const effect = (
    <node>
      <Particles burst={3} />
    </node>
  );
  const { children } = await stage.add(
    <node x={300} y={300}>
      <node width={200} height={200}>
        <Button />
      </node>
      <node width={600} height={600}>
        <NoSwallowNode touchTx={effect} />
      </node>
    </node>,
  );
  const [button, layer] = children;
  const clicked = vi.fn();
  button.on(ButtonEvent.CLICK, clicked);
  for (const x of [280, 300, 320]) stage.tap({ x, y: 300 });
  const bursts = [...layer.children];
  expect([bursts.map((burst) => burst.x), clicked.mock.calls.length]).toEqual([[-20, 0, 20], 3]);
  await stage.run(0.6);
  stage.tap(button);
  expect(layer.children.map((burst) => bursts.includes(burst))).toEqual([true]);
});

it('keeps the backdrop of a level in its place when the phone is turned and turned back', async () => {
  const game = await Session.inLevel(2);
  const backdrop = game.find('spr_bg')!;
  const { y } = backdrop;
  view.setScreen(1334, 750);
  expect(backdrop.scale).toBeGreaterThan(3);
  view.setScreen(750, 1334);
  expect([backdrop.scale, backdrop.y]).toEqual([1, y]);
});
