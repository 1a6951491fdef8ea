// Tests the order of the hooks and events of popups, layers and scenes, with the real managers on a real node tree.
import { setImmediate as nextTurn } from 'node:timers/promises';
import { beforeEach, describe, expect, test } from 'vitest';
import { Button, bundles, call, director, FILL, type Prefab, ref, Widget } from '#engine';
import { headless } from '#engine/testing/headless';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { UICacheMode } from '../core/UICacheMode';
import { AppBase, rootNode } from './AppBase';
import type { BundleName, SceneName } from './assetPaths';
import { BlockInputManager } from './BlockInputManager';
import { LayerBase } from './LayerBase';
import { LayerManager } from './LayerManager';
import { AnimType, PopupBase } from './PopupBase';
import { PopupManager } from './PopupManager';
import { SceneBase } from './SceneBase';
import { SceneManager } from './SceneManager';

const stage = await headless();
const [popups, layers, scenes] = [PopupManager.instance, LayerManager.instance, SceneManager.instance];
const trace: string[] = [];
const note = (what: string, { node }: { node: { name: string } }) => void trace.push(`${node.name}.${what}`);

class Popup extends PopupBase {
  override init(): void {
    note('init', this);
    if (this.node.name === 'Broken') throw new Error('no parameters');
  }
  override onShow = () => note('onShow', this);
  override onHide = () => note('onHide', this);
  override onDestroy = () => note('gone', this);
  onBtn(): void {
    note('button', this);
    this.removeUI();
  }
}

class LastingPopup extends Popup {
  override onlyScene = false;
}

class Layer extends LayerBase {
  override init = () => note('init', this);
  override onShow = () => note('onShow', this);
  override onHide = () => note('onHide', this);
  override onDestroy = () => note('gone', this);
}

function popup(name: string, settings: Partial<PopupBase> = {}) {
  const self = ref<Popup>();
  const { cacheMode, keepPopup, animType } = settings;
  return (
    <node name={name}>
      <Popup ref={self} {...{ cacheMode, keepPopup, animType }} />
      <node width={200} height={200}>
        <Button clicks={[call(self, 'onBtn')]} />
      </node>
    </node>
  );
}

const layer = (name: string, { cacheMode, onlyScene }: Partial<LayerBase> = {}) => (
  <node name={name}>
    <Widget {...FILL} />
    <Layer {...{ cacheMode, onlyScene }} />
  </node>
);

const scene = (name: string) => (
  <node name={name}>
    <SceneBase />
  </node>
);

const POPUPS = [
  popup('A'),
  popup('B'),
  popup('Broken'),
  popup('Instant', { animType: AnimType.NONE }),
  popup('Keep', { keepPopup: true }),
  popup('Cached', { cacheMode: UICacheMode.CACHE }),
  popup('Away', { cacheMode: UICacheMode.AWAY }),
  <node name="Lasting">
    <LastingPopup />
  </node>,
  <node name="Plain" />,
];
const LAYERS = [
  layer('L'),
  layer('M'),
  layer('CachedL', { cacheMode: UICacheMode.CACHE }),
  layer('AwayL', { cacheMode: UICacheMode.AWAY }),
  layer('LastingL', { onlyScene: false }),
];

/** Every load stays pending until the test case settles it. */
const loads = new Map<string, { resolve(): void; reject(error: Error): void }>();
const gated = (prefabs: Prefab[]) =>
  Object.fromEntries(
    prefabs.map((prefab) => [
      prefab.root.name!,
      () =>
        new Promise<void>((resolve, reject) => loads.set(prefab.root.name!, { resolve, reject })).then(() => prefab),
    ]),
  );

function endLoad(name: string, error?: Error): void {
  const load = loads.get(name);
  if (!load) throw new Error(`${name} is not loading`);
  loads.delete(name);
  if (error) load.reject(error);
  else load.resolve();
}

const bundle = (name: string) => name as BundleName;
const at = (path: string) => ({ bundleName: 't', path }) as object;
const show = (path: string, more = {}) => popups.show({ ...at(path), ...more });
const push = (path: string) => void layers.show(at(path));
const shown = (container: string) => rootNode.getChildByName(container)!.children.filter((node) => node.active);

const STEPS: Record<string, (name: string) => unknown> = {
  show,
  showHigh: (name) => show(name, { priority: 5 }),
  showKeeping: (name) => show(name, { keep: true }),
  close: (name) => popups.remove(`t_${name}`),
  closeAll: () => popups.removeAll(),
  push,
  pull: (name) => layers.remove(`t_${name}`),
  replay(name) {
    layers.remove(`t_${name}`);
    push(name);
  },
  run: (name) => scenes.runScene(name as SceneName, bundle('t'), () => trace.push('launched')),
  runInMissingBundle: (name) => scenes.runScene(name as SceneName, bundle('missing')),
  back: () => scenes.backScene(() => trace.push('launched')),
  loaded: (name) => endLoad(name),
  failed: (name) => endLoad(name, new Error('offline')),
  tap: () => stage.tap({ x: 375, y: 667 }),
  retry: () => stage.tap(director.find('AppBase/TipNode/TipPopup/panel/confirm')!),
  frame: () => stage.step(),
  moment: () => stage.step(15),
  /** If the tap before came late in the first of these frames, it is less than 0.3 s ago at their end. */
  slowMoment: () => stage.step(3, 0.1),
  async wait() {
    for (let i = 0; i < 30; i++) await nextTurn(stage.step());
  },
  /** Records what is visible on screen. */
  look() {
    const names = [...shown('LayerNode'), ...shown('PopupNode')].map((node) => node.name);
    const blocked =
      rootNode.getChildByName('BlockInputNode')!.active || shown('TipNode').some(({ name }) => name === 'Loading');
    trace.push(`[${[director.scene!.name, ...names, ...(blocked ? ['blocked'] : [])].join(' ')}]`);
  },
  open: (name) => play(`show ${name}, loaded ${name}, wait`),
  stack: (name) => play(`push ${name}, loaded ${name}`),
};

async function play(script: string): Promise<void> {
  for (const step of script.split(', ').filter(Boolean)) {
    const [verb, name] = step.split(' ');
    await STEPS[verb](name);
    await nextTurn();
  }
}

AppBase.init();
layers.init();
popups.init();
BlockInputManager.instance.init();
for (const [name, event] of Object.entries(AppEvent)) {
  if (event === AppEvent.TIME_DOWN_END) continue;
  EventManager.instance.on(event, (...[key]: unknown[]) =>
    trace.push(typeof key === 'string' ? `${name}(${key.replace(/^t_|&t$/, '')})` : name),
  );
}

beforeEach(async () => {
  for (const name of loads.keys()) endLoad(name, new Error('The case is over'));
  popups.removeAll(UICacheMode.ONCE);
  for (const { root } of POPUPS) {
    // Show and remove the popup once more, so that its cached prefab is released too.
    popups.show({ bundleName: bundle('t'), name: root.name, prefab: POPUPS[0] });
    popups.remove(`t_${root.name}`, UICacheMode.ONCE, false);
  }
  for (const { root } of LAYERS) layers.remove(`t_${root.name}`, UICacheMode.ONCE);
  const contents = {
    prefabs: gated([...POPUPS, ...LAYERS]),
    scenes: gated(['Start', 'Home', 'Battle', 'Dungeon'].map(scene)),
  };
  bundles.register({ t: async () => ({ default: contents }) });
  await play('run Start, loaded Start, run Home, loaded Home, wait');
});

type Case = [name: string, given: string, when: string, then: string];

const check = (cases: Case[]) =>
  test.each(cases)('%s', async (_name, given, when, then) => {
    await play(given);
    trace.length = 0;
    await play(when);
    expect(trace.join(' ')).toBe(then);
  });

// oxfmt-ignore
describe('popups', () => check([
  ['touches are blocked from the request until the popup stands', '', 'show A, look, loaded A, tap, look, wait, look',
    '[Home blocked] A.init POPUP_SHOW(A) POPUP_CHANGED [Home A blocked] A.onShow [Home A]'],
  ['without an animation even onShow comes before the change is told', '', 'show Instant, loaded Instant, look',
    'Instant.init POPUP_SHOW(Instant) Instant.onShow POPUP_CHANGED [Home Instant]'],
  ['a second request for a loading or shown popup is dropped', '', 'show A, show A, loaded A, wait, show A, wait',
    'A.init POPUP_SHOW(A) POPUP_CHANGED A.onShow'],
  ['a closing popup takes no second tap', 'open A', 'tap, frame, tap, wait',
    'A.button POPUP_HIDE(A) A.onHide POPUP_CHANGED A.gone'],
  ['what lies beneath a closing popup takes no second tap either', 'open A, open B', 'tap, moment, tap, wait',
    'B.button POPUP_HIDE(B) B.onHide POPUP_CHANGED B.gone'],
  ['what lies beneath takes no second tap in slow frames either', 'open A, open B', 'tap, slowMoment, tap, wait',
    'B.button POPUP_HIDE(B) B.onHide POPUP_CHANGED B.gone'],
  ['a covered popup comes back at once and without hooks', 'open A, open B', 'look, close B, look, wait, look',
    '[Home B] POPUP_HIDE(B) B.onHide POPUP_CHANGED [Home A B] B.gone [Home A]'],
  ['a covered popup goes without hooks or events', 'open A, open B', 'close A, look', 'A.gone [Home B]'],
  ['keepPopup and keep leave the popup below active', 'open Keep, open A, showKeeping B, loaded B, wait', 'look', '[Home Keep A B]'],
  ['of two loading popups the first waits and gets its whole show later', 'show A, show B', 'loaded A, loaded B, wait, close B, wait',
    'A.init B.init POPUP_SHOW(B) POPUP_CHANGED B.onShow POPUP_HIDE(B) B.onHide POPUP_SHOW(A) POPUP_CHANGED B.gone A.onShow'],
  ['the same when their loads end the other way round', 'show A, show B, loaded B, wait', 'loaded A, look, close B, wait, look',
    'A.init [Home B] POPUP_HIDE(B) B.onHide POPUP_SHOW(A) POPUP_CHANGED B.gone A.onShow [Home A]'],
  ['a low priority waits below a high one', 'showHigh A, loaded A, wait', 'open B, look, close A, wait',
    'B.init [Home A] POPUP_HIDE(A) A.onHide POPUP_SHOW(B) POPUP_CHANGED A.gone B.onShow'],
  ['a popup closed during its show never runs onShow', 'show A, loaded A, frame', 'close A, wait, look',
    'POPUP_HIDE(A) A.onHide POPUP_CHANGED A.gone [Home]'],
  ['a request withdrawn while it loads shows nothing', 'show A', 'close A, loaded A, wait, look', '[Home]'],
  ['a failed load gives way to the waiting popup', 'show A, show B, loaded A', 'failed B, wait, look', 'POPUP_SHOW(A) A.onShow [Home A]'],
  ['also when that one arrives later', 'show A, show B, failed B', 'loaded A, wait, look', 'A.init POPUP_SHOW(A) A.onShow [Home A]'],
  ['a popup whose init throws goes and frees the touches', 'open A', 'open Broken, look',
    'Broken.init POPUP_HIDE(Broken) Broken.onHide POPUP_CHANGED Broken.gone [Home A]'],
  ['so does a prefab that is no popup', 'open A', 'open Plain, look', '[Home A]'],
  ['a popup covered during its show still frees the touches', 'open Cached, close Cached, wait, show A, loaded A, frame', 'show Cached, wait, look',
    'Cached.init POPUP_SHOW(Cached) POPUP_CHANGED A.onShow Cached.onShow [Home Cached]'],
  ['ONCE loads again', 'open A, close A, wait', 'show A, look, loaded A', '[Home blocked] A.init POPUP_SHOW(A) POPUP_CHANGED'],
  ['CACHE needs no second load', 'open Cached', 'close Cached, wait, show Cached',
    'POPUP_HIDE(Cached) Cached.onHide POPUP_CHANGED Cached.gone Cached.init POPUP_SHOW(Cached) POPUP_CHANGED'],
  ['AWAY keeps its node, even when asked for while it closes', 'open Away, close Away, frame', 'show Away, wait, look, tap',
    'Away.init POPUP_SHOW(Away) POPUP_CHANGED Away.onShow [Home Away] Away.button POPUP_HIDE(Away) Away.onHide POPUP_CHANGED'],
  ['removeAll hides only what shows and drops what loads', 'open A, open B, show Keep', 'closeAll, loaded Keep, wait, look',
    'POPUP_HIDE(B) B.onHide POPUP_CHANGED A.gone B.gone [Home]'],
]));

// oxfmt-ignore
describe('layers', () => check([
  ['a layer is told before the change is', '', 'push L, push L, loaded L, push L, look', 'L.init LAYER_SHOW(L) L.onShow LAYER_CHANGED [Home L]'],
  ['a covered layer is only deactivated, and shown again runs its steps again', 'stack L', 'stack M, look, push L, look',
    'M.init LAYER_SHOW(M) M.onShow LAYER_CHANGED [Home M] L.init LAYER_SHOW(L) L.onShow LAYER_CHANGED [Home L]'],
  ['removing the top uncovers the one below without its steps', 'stack L, stack M', 'pull M, look', 'LAYER_CHANGED M.onHide LAYER_HIDE(M) M.gone [Home L]'],
  ['a removal drops the load under way', 'push L', 'pull L, loaded L, look', '[Home]'],
  ['a failed load can be asked for again', 'push L, failed L', 'look, stack L', '[Home] L.init LAYER_SHOW(L) L.onShow LAYER_CHANGED'],
  ['removed and shown at once, a layer gets a new node', 'stack CachedL', 'replay CachedL, look',
    'LAYER_CHANGED CachedL.onHide LAYER_HIDE(CachedL) CachedL.init LAYER_SHOW(CachedL) CachedL.onShow LAYER_CHANGED CachedL.gone [Home CachedL]'],
  ['AWAY keeps its node', 'stack AwayL, pull AwayL', 'look, push AwayL, look', '[Home] AwayL.init LAYER_SHOW(AwayL) AwayL.onShow LAYER_CHANGED [Home AwayL]'],
]));

// oxfmt-ignore
describe('scenes', () => check([
  ['the change is told while the old scene stands, which leaves under the new key', '', 'run Battle, look, loaded Battle, look',
    'SCENE_CHANGED [Home blocked] SCENE_HIDE(Battle) SCENE_SHOW(Battle) launched [Battle]'],
  ['the way back has no overlay', 'run Battle, loaded Battle', 'back, look, loaded Home',
    'SCENE_CHANGED [Battle] SCENE_HIDE(Home) SCENE_SHOW(Home) launched'],
  ['the running scene is not run again', '', 'run Home, look', '[Home]'],
  ['a scene from deeper in the stack moves to its top', 'run Battle, loaded Battle, run Home, loaded Home', 'back, loaded Battle, look',
    'SCENE_CHANGED SCENE_HIDE(Battle) SCENE_SHOW(Battle) launched [Battle]'],
  ['views go with their scene unless they are lasting', 'stack LastingL, stack L, open Lasting, open A', 'run Battle, wait, loaded Battle, look',
    'LAYER_CHANGED L.onHide LAYER_HIDE(L) POPUP_HIDE(A) A.onHide POPUP_CHANGED SCENE_CHANGED L.gone A.gone SCENE_HIDE(Battle) SCENE_SHOW(Battle) launched [Battle LastingL Lasting]'],
  ['views that arrive after their scene has gone are dropped', 'push L, show A, run Battle, loaded Battle', 'loaded L, loaded A, wait, look', '[Battle]'],
  ['a lasting popup that arrives late is shown over the new scene', 'show Lasting, run Battle, loaded Battle', 'loaded Lasting, wait, look',
    'Lasting.init POPUP_SHOW(Lasting) POPUP_CHANGED Lasting.onShow [Battle Lasting]'],
  ['after a failed load the old scene runs anew, since its views are gone', 'run Battle', 'failed Battle, look',
    'SCENE_CHANGED SCENE_HIDE(Home) SCENE_SHOW(Home) [Home]'],
  ['a failed way back is offered again', 'run Battle, loaded Battle, back, failed Home, wait', 'retry, loaded Home, look',
    'SCENE_CHANGED SCENE_HIDE(Home) SCENE_SHOW(Home) launched [Home]'],
  ['of two changes under way the later one wins', 'run Battle, run Dungeon', 'loaded Dungeon, loaded Battle, look',
    'SCENE_HIDE(Dungeon) SCENE_SHOW(Dungeon) launched [Dungeon]'],
  ['a change that overtakes another and fails gives way to it again', 'stack L, run Battle, runInMissingBundle Dungeon', 'loaded Battle, look',
    'SCENE_HIDE(Battle) SCENE_SHOW(Battle) [Battle]'],
  ['a bundle that cannot be loaded leaves views and stack as they were', 'stack L', 'runInMissingBundle Battle, run Home, look', '[Home L]'],
]));
