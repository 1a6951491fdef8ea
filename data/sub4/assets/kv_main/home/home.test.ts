import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { bundles, content, director, Label, type Node, type Prefab, Sprite, tween, view } from '#engine';
import { onStuckImport } from '#engine/assets/loadCode';
import { bootWar, isAtHome, type War, type WarOptions } from '../../../testing/bootWar';
import { ALL_GUIDES } from '../../../testing/presetRecord';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { GuideNewMng } from '../../kv_res/guide/GuideNewMng';
import { TAB_BAR_HEIGHT, TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { ServerManager } from '../../QoC/ServerManager';
import { FuncType, userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { AppEvent } from '../../QoLibs/core/AppEvent';
import { localError } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { HomeConvoy } from '../battleTab/HomeConvoy';

let war: War;

const visible = (node: Node): Node[] =>
  node.active && node.opacity > 0 ? [node, ...node.children.flatMap(visible)] : [];
const find = (name: string) => visible(director.root).findLast((node) => node.name === name);
const texts = (below: string) => visible(find(below)!).flatMap((node) => node.getComponent(Label)?.text || []);
const toast = () => find('defaultLab')?.requireComponent(Label).text;

async function atHome(record: WarOptions['record'] = {}, more: WarOptions = {}): Promise<void> {
  war = await bootWar({ record, ...more });
}

/** Taps the named nodes on consecutive frames, then lets the screen settle. */
async function tap(...names: string[]): Promise<void> {
  for (const place of names.map((name) => find(name)!.worldPosition)) {
    war.stage.tap(place);
    await war.stage.run(1 / 60);
  }
  await war.stage.run(0.5);
}

afterEach(async () => {
  vi.restoreAllMocks();
  await war.stage.until(() => !toast());
});

describe('the tab bar', () => {
  test.each([
    ['upgrade', 0, '请先进行1局游戏'],
    ['cards', 0, '请先进行4局游戏'],
    ['store', 0, '请先进行4局游戏'],
    ['dungeons', 0, '请先进化至热兵器时代'],
  ])('refuses %s with the locks %d: %s', async (tab, funcOpen, tip) => {
    await atHome({ funcOpen });
    await tap(tab);
    expect([toast(), !!find('BattleFragment'), userData.funcOpen]).toEqual([tip, true, funcOpen]);
  });

  test('changes page and title, and keeps a page once it is built', async () => {
    await atHome({ funcOpen: FuncType.UPGRADE });
    const battlePage = find('BattleFragment');
    await tap('upgrade');
    expect([texts('Top').slice(2), !!find('UpgradeFragment'), battlePage?.active]).toEqual([['升级'], true, false]);
    await tap('battle');
    expect(texts('Top').slice(2)).toEqual(['石器时代', '关卡 1']);
    expect(find('BattleFragment')).toBe(battlePage);
  });
});

test('a tab shows a sign until its page has come, and leads back to the battle tab if it does not', async () => {
  await atHome({ funcOpen: 0xff, weakGuide: ALL_GUIDES });
  const shown = () => ['加载中', 'BattleFragment', 'StoreFragment'].filter(find);
  const answers: ((error?: Error) => void)[] = [];
  const load = ResUtil.loadAsset.bind(ResUtil);
  vi.spyOn(ResUtil, 'loadAssetSync').mockReturnValue(null);
  vi.spyOn(ResUtil, 'loadAsset').mockImplementation(async (address) => {
    const failure = await new Promise<Error | undefined>((answer) => answers.push(answer));
    if (failure) throw failure;
    return load(address);
  });
  await tap('store');
  expect([shown(), texts('Top').slice(2)]).toEqual([['加载中'], ['商城']]);
  await tap('battle');
  expect(shown()).toEqual(['BattleFragment']);
  await tap('store');
  answers.forEach((answer) => answer(new Error('offline')));
  await war.stage.run(0.5);
  expect([shown(), toast()]).toEqual([['BattleFragment'], ResUtil.LOAD_FAILED]);
  await tap('store');
  answers.forEach((answer) => answer());
  await war.stage.run(0.5);
  expect(shown()).toEqual(['StoreFragment']);
});

/** Stays until the other tabs' pages have been preloaded. */
async function visit(): Promise<void> {
  await atHome({ funcOpen: 0xff, weakGuide: ALL_GUIDES });
  await war.stage.run(2);
}

test('code that is gone is asked for again only by the player: some failures later, a message covers the game', async () => {
  await visit();
  const { default: home } = await import('..');
  const { default: battle } = await import('../../kv_battle');
  const gone = () => vi.fn(() => Promise.reject<Prefab>(new Error('404')));
  const [page, dungeon] = [gone(), gone()];
  const pages = { ...home.prefabs, 'fragment/StoreFragment': page };
  const layers = { ...battle.prefabs, 'layer/DungeonTitanLayer': dungeon };
  bundles.register({
    kv_main: async () => ({ default: { ...home, prefabs: pages } }),
    kv_battle: async () => ({ default: { ...battle, prefabs: layers } }),
  });
  await visit();
  await visit();
  expect(page).toHaveBeenCalledOnce();
  await tap('store');
  expect(page).toHaveBeenCalledTimes(2);
  await tap('btnGame');
  expect(dungeon).toHaveBeenCalledOnce();
  bundles.register({ kv_main: async () => ({ default: home }), kv_battle: async () => ({ default: battle }) });
});

test('a page whose code hangs is asked for again only by the player, who is then offered a reload', async () => {
  await visit();
  const { default: home } = await import('..');
  const page = 'fragment/DrawCardFragment';
  let arrive!: () => void;
  const hanging = () => new Promise<Prefab>((resolve) => (arrive = () => resolve(home.prefabs[page]())));
  bundles.register({ kv_main: async () => ({ default: { ...home, prefabs: { ...home.prefabs, [page]: hanging } } }) });
  const inTime = AbortSignal.timeout;
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => inTime.call(AbortSignal, 300));
  const offerReload = vi.fn();
  onStuckImport(offerReload);

  await visit();
  await visit();
  expect(offerReload).not.toHaveBeenCalled();
  await tap('cards');
  expect(offerReload).toHaveBeenCalledOnce();
  arrive();
  bundles.register({ kv_main: async () => ({ default: home }) });
});

test('the home appears without pictures that hang', async () => {
  vi.spyOn(content, 'loadPagesOf').mockReturnValue(new Promise(() => {}));
  await atHome({ level: 2 });
  expect(find('btnGame')).toBeDefined();
});

test('a popup whose files hang gives the game back', async () => {
  await atHome({ funcOpen: 0xff, weakGuide: ALL_GUIDES });
  vi.spyOn(ResUtil, 'loadAsset').mockReturnValueOnce(new Promise(() => {}));
  await tap('btnSetup');
  await war.stage.run(16);
  expect(texts('TipNode')).toEqual([ResUtil.LOAD_FAILED]);
  await tap('btnSetup');
  expect(find('SetupPopup')).toBeDefined();
});

describe('the battle tab', () => {
  test('a locked floor leaves no gap', async () => {
    await atHome({ heroList: [1, 2, 3], unlockHeroList: [1, 3] });
    expect(['car1', 'car2', 'car3', 'hero'].map((name) => find(name)?.y)).toEqual([-130, undefined, -10, 100]);
  });

  test('the arrows stay within the levels reached, point at waiting boxes, and the scenery follows', async () => {
    await atHome({ level: 3, levelBoxStates: { 2: [2, 1, 0] } });
    const arrows = () =>
      ['leftBtn', 'rightBtn'].map((name) => find(name) && visible(find(name)!).some((it) => it.name === 'redDot'));
    expect(arrows()).toEqual([true, undefined]);
    await tap('leftBtn', 'leftBtn', 'leftBtn');
    expect([arrows(), userData.selectLevel]).toEqual([[undefined, true], 1]);
    expect(find('ta01')?.requireComponent(Sprite).frame).toBe('enemy/l1_1/ta01');
  });

  test.each([
    [2887, 1334],
    [750, 1921],
  ])('the scenery fills a screen of %i x %i between the bars', async (width, height) => {
    onTestFinished(() => view.setScreen(750, 1334));
    view.setScreen(width, height);
    await atHome();
    const [sky, ground] = ['sky', 'bg'].map((name) => find(name)!.getWorldBounds());
    expect(Math.max(sky.x, ground.x)).toBeLessThanOrEqual(0);
    expect(Math.min(sky.x + sky.width, ground.x + ground.width)).toBeGreaterThanOrEqual(width);
    expect(ground.y).toBeLessThanOrEqual(TAB_BAR_HEIGHT);
    expect(sky.y + sky.height).toBeGreaterThanOrEqual(height - TOP_BAR_HEIGHT);
  });

  test('a scenery whose load failed is still asked for, and the scene shows until it comes', async () => {
    await atHome({ level: 3 });
    expect(director.scene!.opacity).toBe(0);
    // An earlier test may have loaded it.
    for (const page of content.atlas('enemy/l1_2')!.pages) page.unload();
    vi.spyOn(content, 'loadPagesOf').mockRejectedValueOnce(new Error('offline'));
    await tap('leftBtn');
    expect(find('ta01')?.requireComponent(Sprite).frame).toBe('enemy/l1_2/ta01');
    expect(director.scene!.opacity).toBe(255);
  });

  test('the hero comes once the network is back, if his figure failed when the home opened', async () => {
    await atHome();
    const offline = vi.spyOn(content, 'readFigure').mockRejectedValue(new Error('offline'));
    await expect(atHome({ timeline: 2, era: 3, heroList: [25, 26, 27] })).rejects.toThrow('offline');
    offline.mockRestore();
    await war.stage.run(3);
    expect(director.root.getComponentInChildren(HomeConvoy)!.role.isLoaded).toBe(true);
  });

  test("another universe's convoy takes the old one's place once its hero and cars have loaded", async () => {
    await atHome({ era: 6, heroList: [16, 17, 18] });
    const { role: hero, cars } = director.root.getComponentInChildren(HomeConvoy)!;
    const shownAfter = async (seconds: number) => {
      await war.stage.run(seconds);
      return [hero.figure, hero.isLoaded, hero.current, cars[0].frame];
    };
    for (const [load, timeline, heroList] of [
      ['readFigure', 2, [19, 20, 21]],
      ['loadPagesOf', 3, [37, 38, 39]],
    ] as const) {
      vi.spyOn(content, load).mockRejectedValueOnce(new Error('offline'));
      Object.assign(userData, { timeline, era: 1, heroList, unlockHeroList: heroList });
      EventManager.instance.emit(UserEvent.ERA_CHANGE);
      expect(await shownAfter(0.5)).toEqual(['car/hero/1/yingxio', true, 'daiji', 'car/t1_6/car16']);
    }
    expect(await shownAfter(2)).toEqual(['car/hero/3/h1', true, 'daiji', 'car/t3_1/car37']);
  });
});

test('each shortcut on the desktop pays its diamonds', async () => {
  await atHome();
  for (let i = 0; i < 2; i++) EventManager.instance.emit(AppEvent.ADD_SHORTCUT, 1);
  await war.stage.run(0.5);
  expect([texts('dmLayout'), toast()]).toEqual([['400'], '领取添加桌面奖励成功']);
});

describe('the boxes', () => {
  const WAITING = { levelBoxStates: { 1: [1, 0, 1] } } satisfies WarOptions['record'];

  test('one pays once, and says why it pays nothing', async () => {
    await atHome(WAITING);
    await tap('box0', 'box0');
    expect([userData.diamond, toast()]).toEqual([10, '奖励已领取']);
    await tap('box1');
    expect([userData.diamond, toast()]).toEqual([10, '未达到领取条件']);
  });

  test.each([
    [['btnClose'], 0, []],
    [['btnGet', 'btnGet'], 100, []],
    [['btnGet', 'btnDouble'], 100, []],
    [['btnDouble', 'btnGet'], 200, ['video']],
  ])('the last one with %j pays %d', async (buttons, diamonds, words) => {
    await atHome(WAITING);
    await tap('box2');
    await tap(...buttons);
    expect([userData.diamond, ServerManager.instance.snapshot().diamond, war.hostWords]).toEqual([
      diamonds,
      diamonds,
      words,
    ]);
    expect([!!find('DoubleRewardPopup'), userData.getLevelBoxStates(1)[2]]).toEqual([false, diamonds ? 2 : 1]);
  });

  test('a video that ends after the popup was closed still pays for the box that it was for', async () => {
    await atHome({ level: 2, levelBoxStates: { 1: [0, 0, 1], 2: [0, 0, 1] } });
    let endVideo = () => {};
    vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockReturnValue(
      new Promise<never>((end) => (endVideo = end as () => void)),
    );
    for (const name of ['leftBtn', 'box2', 'btnDouble', 'btnClose', 'rightBtn']) await tap(name);
    endVideo();
    await war.stage.run(0.5);
    expect([userData.diamond, userData.getLevelBoxStates(1)[2], userData.getLevelBoxStates(2)[2]]).toEqual([200, 2, 1]);
  });

  test('after a failed video the plain reward can still be taken', async () => {
    await atHome(WAITING);
    vi.spyOn(AdManager.instance, 'showRewardedVideoAd').mockRejectedValue(localError('看完视频，才能获取奖励'));
    await tap('box2');
    await tap('btnDouble');
    expect([userData.diamond, toast()]).toEqual([0, '看完视频，才能获取奖励']);
    await tap('btnGet');
    expect(userData.diamond).toBe(100);
  });
});

describe('the way into battle', () => {
  test('loads no pictures: the home has loaded them meanwhile', async () => {
    for (let i = 0; i < 2; i++) content.sweep();
    await atHome({ level: 3 });
    const late: string[] = [];
    const loadFolder = content.loadFolder.bind(content);
    vi.spyOn(content, 'loadFolder').mockImplementation((folder) => {
      if (!content.atlas(folder)?.isLoaded) late.push(folder);
      return loadFolder(folder);
    });
    await tap('btnGame');
    await war.stage.until(() => director.scene?.name === 'Battle' && !BattleCurtain.isUp);
    expect(late).toEqual([]);
  });

  test.each([0, 2])(
    "with files %d s late, this level's land, the next one's and this universe's heroes are loaded, and no others stay",
    async (late) => {
      const loadFolder = content.loadFolder.bind(content);
      vi.spyOn(content, 'loadFolder').mockImplementation(async (folder) => {
        await new Promise((arrive) => tween({}).delay(late).call(arrive).start());
        return loadFolder(folder);
      });
      await atHome({ timeline: 2, era: 6, level: 6 });
      for (let level = 6; level > 3; level--) await tap('leftBtn');
      await atHome({ timeline: 3, era: 2, level: 2 });
      await war.stage.run(20);
      for (let i = 0; i < 2; i++) content.sweep();
      const loaded = ['enemy/l2_6', 'enemy/l2_4', 'enemy/l3_2', 'enemy/l3_3', 'car/hero/2', 'car/hero/3'].filter(
        (folder) => content.atlas(folder)!.isLoaded,
      );
      expect(loaded).toEqual(['enemy/l3_2', 'enemy/l3_3', 'car/hero/3']);
    },
  );

  test('a double tap starts one battle, behind the closed curtain', async () => {
    await atHome();
    await tap('btnGame', 'btnGame');
    await war.stage.until(() => director.scene?.name === 'Battle');
    expect([BattleCurtain.isUp, userData.gameStartCount]).toEqual([true, 1]);
    await war.stage.until(() => !BattleCurtain.isUp);
  });

  test.each([
    [
      'a refused start',
      () => vi.spyOn(ServerManager.instance, 'gameStart').mockRejectedValueOnce(localError('不行')),
      '不行',
    ],
    [
      'a missing bundle',
      () => {
        const load = bundles.load.bind(bundles);
        const offline = () => Promise.reject(new Error('offline'));
        vi.spyOn(bundles, 'load').mockImplementation((name) => (name === 'kv_battle' ? offline() : load(name)));
      },
      ResUtil.LOAD_FAILED,
    ],
    [
      'a missing scene',
      () => vi.spyOn(ResUtil, 'loadScene').mockRejectedValueOnce(new Error('offline')),
      ResUtil.LOAD_FAILED,
    ],
  ])('%s is told and leaves the home usable', async (_name, breakIt, message) => {
    await atHome();
    breakIt();
    await tap('btnGame');
    await war.stage.until(() => !BattleCurtain.isUp);
    expect([isAtHome(), texts('TipNode')]).toEqual([true, [message]]);
    vi.restoreAllMocks();
    await tap('btnGame');
    await war.stage.until(() => director.scene?.name === 'Battle' && !BattleCurtain.isUp);
  });
});

describe('guides', () => {
  async function returnWith(newFunctions: number): Promise<void> {
    await atHome({ funcOpen: newFunctions });
    await tap('btnGame');
    await war.stage.until(() => !BattleCurtain.isUp);
    userData.addFuncGuide(newFunctions);
    SceneManager.instance.backScene();
    await war.stage.until(isAtHome);
    await war.stage.run(0.5);
  }

  test('the one to the upgrade tab lets only that tab through, and the one to the cards waits', async () => {
    await returnWith(FuncType.UPGRADE | FuncType.DRAW_CARD);
    await tap('btnGame', 'btnSetup');
    expect([BattleCurtain.isUp, find('SetupPopup')]).toEqual([false, undefined]);
    war.stage.drag(find('upgrade')!, find('battle')!);
    expect(find('UpgradeFragment')).toBeUndefined();
    await tap('upgrade');
    expect([!!find('UpgradeFragment'), find('GuideUI')]).toEqual([true, undefined]);
    expect([userData.isFuncGuide(FuncType.UPGRADE), userData.isFuncGuide(FuncType.DRAW_CARD)]).toEqual([false, true]);
  });

  test('none is shown or recorded for a function that is not built', async () => {
    await atHome({ era: 2, funcOpen: 0xff });
    expect([find('GuideUI'), userData.weakGuide]).toEqual([undefined, 0]);
  });

  test.each([
    ['in its hole also presses the target', 'dungeons', '请先进化至热兵器时代'],
    ['beside it presses nothing', 'store', undefined],
  ])('the touch that dismisses a shared guide %s', async (_name, target, tip) => {
    await atHome();
    const check = () => GuideNewMng.instance.checkGuide(27, find('MainLayer')!);
    expect(check()).toBe(true);
    await tap(target);
    expect([toast(), find('GuideUI'), userData.isWeakGuide(27), check()]).toEqual([tip, undefined, true, false]);
  });
});

test('the settings show the stored volumes and write every change at once', async () => {
  await atHome({}, { base: { bgm_volume: 0.5, effect_volume: 0 } });
  const volumes = () => [AudioManager.instance.getBgmVolume(), AudioManager.instance.getEffectVolume()];
  const offMarks = () => ['music', 'effect'].map((row) => find(row)!.getChildByName('Sprite')!.active);
  await tap('btnSetup');
  expect([volumes(), offMarks()]).toEqual([
    [0.5, 0],
    [false, true],
  ]);
  await tap('music', 'effect');
  expect([volumes(), offMarks()]).toEqual([
    [0, 1],
    [true, false],
  ]);
  await tap('btnClose');
  expect(find('SetupPopup')).toBeUndefined();
});

test('the toast shows the latest message, and only once', async () => {
  await atHome();
  const fresh = new ToastMgr();
  fresh.showToast('first');
  fresh.showToast(localError('金币不足'));
  await war.stage.run(0.5);
  expect(texts('TipNode')).toEqual(['金币不足']);
});
