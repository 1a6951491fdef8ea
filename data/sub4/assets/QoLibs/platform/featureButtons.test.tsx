import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Button, call, Component, director, instantiate, ref, type Node, type Prefab } from '#engine';
import { headless, type Headless } from '#engine/testing/headless';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { answer, refuse } from '../host/browser/answering';
import type { Callbacks } from '../host/HostApi';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { AppBase } from '../ui/AppBase';
import { PopupManager } from '../ui/PopupManager';
import { Toast } from '../ui/Toast';
import { CommonUseButton } from './CommonUseButton';
import { CustomerServiceConversationButton } from './CustomerServiceConversationButton';
import { FavoriteGuide, FavoriteGuideType } from './FavoriteGuide';
import { FollowButton } from './FollowButton';
import { JoinGroupButton } from './JoinGroupButton';

let stage: Headless;
let toasts: () => string[];

const put = (components: Prefab): Node =>
  director.root.addChild(
    instantiate(
      <node x={100} y={1234} width={100} height={50}>
        {components}
      </node>,
    ),
  );

/** A host call that succeeds with `result`, or fails when there is no result. */
const giving =
  <Result,>(result: Result | null) =>
  (callbacks: Callbacks<Result>) =>
    result === null ? refuse(callbacks, { errMsg: '拒绝' }) : answer(callbacks, result);

async function tap(node: Node): Promise<void> {
  stage.tap(node);
  await stage.run(0.1);
}

beforeEach(async () => {
  stage = await headless({ game: 'data/sub4' });
  AppBase.init();
  const makeText = vi.spyOn(Toast, 'makeText');
  toasts = () => makeText.mock.calls.map((args) => args[1]);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each([
  { when: 'the check fails', exist: null, shown: [false, false] },
  { when: 'the game is listed', exist: true, shown: [false, false] },
  { when: 'the screen does not want it', exist: false, visible: false, shown: [false, false] },
  { when: 'the add succeeds', exist: false, shown: [true, false] },
  { when: 'the add fails', exist: false, added: null, shown: [true, true] },
  { when: 'the screen has a popup for it', exist: false, popup: true, shown: [true, true] },
])('shows the common-use button before and after a tap as $shown when $when', async (row) => {
  vi.spyOn(qo, 'checkCommonUse').mockImplementation(
    giving(row.exist === null ? null : { status: { exist: row.exist } }),
  );
  vi.spyOn(qo, 'addCommonUse').mockImplementation(giving<void>(row.added));
  const node = put(<CommonUseButton popup={row.popup ?? false} />);
  node.requireComponent(CommonUseButton).visible = row.visible ?? true;
  await stage.run(0.1);
  const before = node.active;
  await tap(node);
  expect([before, node.active]).toEqual(row.shown);
});

it.each([
  { result: undefined, toast: '正在加入或已加入' },
  { result: null, toast: '拒绝' },
])('says $toast after a tap on the group button', async ({ result, toast }) => {
  const join = vi.spyOn(qo, 'joinGroup').mockImplementation(giving<void>(result));
  await tap(put(<JoinGroupButton groupId={7} />));
  expect([join.mock.calls[0][0].groupid, toasts()]).toEqual([7, [toast]]);
});

it.each([
  { type: FavoriteGuideType.BAR, asked: { type: 'bar', position: 'bottom' } },
  { type: FavoriteGuideType.TIP, asked: { type: 'tip', content: '一键添加到我的小程序' } },
])('asks the host for the favourite guide $asked.type', ({ type, asked }) => {
  const show = vi.spyOn(qo, 'showFavoriteGuide');
  put(<FavoriteGuide type={type} />)
    .requireComponent(FavoriteGuide)
    .showFavoriteGuide();
  expect(show.mock.calls).toEqual([[asked]]);
});

it('tells its handlers of every answer to the favourite guide, and announces the first favourite alone', async () => {
  const heard: unknown[] = [];
  class Screen extends Component {
    onAnswer(isFavorited: boolean) {
      heard.push(isFavorited);
    }
  }
  const screen = ref<Screen>();
  const guide = put(
    <>
      <Screen ref={screen} />
      <FavoriteGuide handlers={[call(screen, 'onAnswer')]} />
    </>,
  ).requireComponent(FavoriteGuide);
  EventManager.instance.on(AppEvent.ADD_SHORTCUT, () => heard.push('reward'));
  for (const result of [null, { isFavorited: false }, { isFavorited: true }, { isFavorited: true }]) {
    vi.spyOn(qo, 'showFavoriteGuide').mockImplementation(giving(result));
    guide.showFavoriteGuide();
    await stage.run(0.1);
  }
  expect(heard).toEqual([false, false, 'reward', true, true]);
});

it('hides the follow button and notes no follow', () => {
  const node = put(<FollowButton />);
  FollowButton.addFollow(true);
  expect([node.active, basicsProxy.followTime]).toEqual([false, 0]);
});

it('gives directions where the host has no customer service', async () => {
  const node = put(<CustomerServiceConversationButton />);
  expect(node.active).toBe(false);
  node.active = true;
  node.requireComponent(Button).interactable = false;
  node.requireComponent(CustomerServiceConversationButton)._createContactButton();
  await tap(node);
  expect(toasts()).toEqual([expect.stringContaining('反馈与帮助')]);
});

it("keeps the host's contact button out of the way of popups, and takes it along when it goes", () => {
  const told: string[] = [];
  const control = Object.fromEntries(['show', 'hide', 'destroy'].map((verb) => [verb, () => told.push(verb)]));
  vi.stubGlobal('tt', { createContactButton: () => control });
  const node = put(<CustomerServiceConversationButton />);
  node.active = true;
  node.requireComponent(CustomerServiceConversationButton)._createContactButton();
  for (const top of ['kv_main_popup/SetupPopup', null]) {
    vi.spyOn(PopupManager.instance, 'getCurrentName').mockReturnValue(top);
    EventManager.instance.emit(AppEvent.POPUP_CHANGED);
  }
  node.destroy();
  stage.step();
  expect(told).toEqual(['show', 'hide', 'show', 'hide', 'destroy']);
});
