import { describe, expect, it, vi } from 'vitest';
import { Button, call, instantiate, Label, Node, PolygonCollider, type Prefab, ref, refs, Widget } from '#engine';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { UIMenu } from '../UI/UIMenu';
import { UISet } from '../UI/UISet';
import { App } from './App';
import { AnctionType, BaseAnction } from './BaseAnction';
import { BaseUI } from './BaseUI';

quiet();

const onTop = (prefab: Prefab) => App.UIManage.layer('UIPop').addChild(instantiate(prefab));

describe('the screen manager', () => {
  it('makes a preloaded screen once, hidden, and forgets it when it is destroyed', async () => {
    const game = await Session.open();
    const made: UISet[] = [];
    App.UIManage.preloadUI('UISet', (screen) => made.push(screen));
    await game.stage.until(() => made.length === 1);
    expect([App.hasCom(UISet), game.screens]).toEqual([true, ['UIMenu']]);

    App.UIManage.showUI('UISet', (screen) => made.push(screen), 'from a test');
    expect(game.screens).toEqual(['UIMenu']);
    await game.stage.until(() => made.length === 2);
    expect([made[1] === made[0], made[0].args]).toEqual([true, 'from a test']);

    App.UIManage.hidUI('UISet');
    await game.stage.run(0.1);
    expect(App.hasCom(UISet)).toBe(false);
  });

  it.each(['UILife', 'UIRelive', 'UISet', 'UIWin', 'UILose'] as const)(
    'finds every node that %s binds',
    async (type) => {
      await Session.open();
      const bound = await new Promise<{ ui: object }>((made) => App.UIManage.preloadUI(type, made));
      expect(Object.keys(bound.ui)).not.toHaveLength(0);
    },
  );

  it('calls a screen the top one only while the default layer is empty', async () => {
    await Session.open();
    expect(App.UIManage.getUiIsTop('UIMesg')).toBe(false);
    App.UIManage.hidUI('UIMenu', false);
    expect((['UIMesg', 'UISet'] as const).map((type) => App.UIManage.getUiIsTop(type))).toEqual([true, false]);
  });

  it('covers a tall screen with a background, and moves a node below its notch', async () => {
    await Session.open({ height: 1625 });
    const { UIManage } = App;
    expect([UIManage.quanPingXRat, UIManage.quanPingYRat]).toEqual([1, expect.closeTo(1.2181)]);
    const node = onTop(<node width={750} height={1334} />);
    UIManage.setQuanPing(node);
    App.getCom(UIMenu)!.ShiPeiNotchScreen(node);
    expect([node.width, node.height, node.y]).toEqual([expect.closeTo(913.6, 1), expect.closeTo(1625), -50]);
  });
});

describe('opening and closing', () => {
  const [mask, content, top, bottom, first, second] = refs(6);
  const screenOf = (anctionType: AnctionType) => (
    <node width={750} height={1334}>
      <BaseAnction
        anctionType={anctionType}
        OA_maskBg={mask}
        OA_content={content}
        arrTopNode={[top]}
        arrBottomNode={[bottom]}
        arrShowOrder={[first, second]}
      />
      <node ref={mask} />
      <node ref={content} />
      <node ref={top} />
      <node ref={bottom} name="bottom">
        <Widget bottom={67} />
      </node>
      <node ref={first}>
        <node />
        <node />
        <node />
      </node>
      <node ref={second}>
        <node />
      </node>
    </node>
  );

  it.each([
    ['None', 0, 0, 0],
    ['Pop_ups', 0.5, 0.4, 0.35],
    ['Fly_TCB', 0, 0.85, 0.3],
    ['Pop_order', 0.5, 0.5, 0],
  ] as const)('%s refuses clicks for %f s, opens in %f s and closes in %f s', async (kind, coolDown, opens, closes) => {
    const { stage } = await Session.open();
    const node = onTop(screenOf(AnctionType[kind]));
    const screen = node.requireComponent(BaseAnction);
    const opened = vi.spyOn(screen, 'onOAOver');
    const secondsUntil = (done: () => boolean) => {
      let frames = 0;
      for (; !done() && frames < 100; frames++) stage.step(1);
      return frames / 60;
    };
    expect(App.buttonAnction).toBe(coolDown);
    expect(secondsUntil(() => opened.mock.calls.length > 0)).toBeCloseTo(opens, 1);
    expect(node.getChildByName('bottom')!.y).toBe(-600);
    expect(node.children.flatMap((child) => [child, ...child.children]).every((it) => it.scale === 1)).toBe(true);

    const closed = vi.fn(() => node.active);
    screen.doClose(closed);
    expect(secondsUntil(() => !node.active)).toBeCloseTo(closes, 1);
    expect(closed).toHaveLastReturnedWith(true);
    expect([opened.mock.calls.length, node.opacity]).toEqual([1, 255]);
  });
});

describe('what every screen can do', () => {
  const square = [0, 2, 2, 0].map((x, index) => ({ x, y: index < 2 ? 0 : 2 }));

  it.each([
    [1, 1, true],
    [1, 2, true],
    [2, 1, true],
    [0, 1, false],
    [1, 0, false],
    [1, 3, false],
  ])('takes %i, %i as inside a square: %s', (x, y, inside) => {
    expect(new BaseUI().isInPolygon({ x, y }, square)).toBe(inside);
  });

  it.each([
    [-20, 1],
    [20, 0],
  ])('counts a touch in the middle of a shaped button that begins at %i, %i times', async (from, clicks) => {
    const { stage } = await Session.open();
    const screen = ref<BaseUI>();
    const button = onTop(
      <node width={200} height={200}>
        <BaseUI ref={screen} />
        <Button clicks={[call(screen, 'CkickPolygon')]} />
        <PolygonCollider points={square.map(({ x, y }) => ({ x: from + 40 * x, y: from + 40 * y }))} />
      </node>,
    );
    const onClick = vi.spyOn(button.requireComponent(BaseUI), 'onClick');
    stage.tap(button);
    await stage.run(0.3);
    expect(onClick).toHaveBeenCalledTimes(clicks);
  });

  it('counts a label up after a wait, and ends on the exact number', async () => {
    const { stage } = await Session.open();
    const label = new Node().addComponent(Label);
    const onEnd = vi.fn();
    App.getCom(UIMenu)!.jumpScoreEffect(label, 100, 200, 1, 0.5, undefined, onEnd);
    await stage.run(1);
    expect(Number(label.text)).toBeCloseTo(150, -1);
    await stage.run(0.6);
    expect([label.text, onEnd.mock.calls.length]).toEqual(['200', 1]);
  });
});
