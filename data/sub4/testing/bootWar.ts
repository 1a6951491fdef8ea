import { bundles, director, game, Prefab } from '#engine';
import { headless, type Headless, type HeadlessOptions, reseed } from '#engine/testing/headless';
import { launch } from '../assets/main/launch';
import { initPlayer } from '../assets/QoC';
import type { PageConfig } from '../assets/QoLibs/config/PageConfig';
import { deviceStore, MemoryStore } from '../assets/QoLibs/host/browser/deviceStore';
import { qo } from '../assets/QoLibs/host/qo';
import { basicsProxy } from '../assets/QoLibs/save/basicsProxy';
import { BasicsRecord } from '../assets/QoLibs/save/BasicsRecord';
import { SceneManager } from '../assets/QoLibs/ui/SceneManager';
import { presetStorage, type Preset } from './presetRecord';
import { isAtHome } from './screen';

export { isAtHome };

export interface WarOptions extends Preset, Omit<HeadlessOptions, 'game'> {
  /** The device's storage, to continue from an earlier page. */
  store?: MemoryStore;
  /** What a host script would have put into `qo.gameConfig`. */
  config?: Partial<PageConfig>;
}

export interface War {
  stage: Headless;
  store: MemoryStore;
  /** The bridge words sent to the host so far, such as "video" and "over". */
  hostWords: string[];
}

declare module '../assets/QoLibs/ui/assetPaths' {
  interface Bundles {
    testing: { scenes: ['Empty'] };
  }
}

let running: War | null = null;

/** Opens the game headless and stops on the loading screen, before the first frame. */
export async function openWar(options: WarOptions = {}): Promise<War> {
  const { store = new MemoryStore(), record, base } = options;
  const hostWords: string[] = [];
  if (record || base) for (const [key, text] of Object.entries(presetStorage(options))) store.setItem(key, text);
  deviceStore.use(store);
  Object.assign(qo.gameConfig, options.config);
  game.platform.browser = true;
  globalThis.alert = (word) => void hostWords.push(String(word));
  const stage = await headless({ ...options, game: 'data/sub4' });
  launch();
  return (running = { stage, store, hostWords });
}

/**
 * Starts the game headless and runs it until the home scene takes touches. The game's singletons live as long as their
 * modules, so a second call only gives the running game the new `record` and `seed` and reopens the home scene. For a
 * real restart use `restartWar`.
 */
export async function bootWar(options: WarOptions = {}): Promise<War> {
  if (running) await replacePlayer(running, options);
  const war = running ?? (await openWar(options));
  await war.stage.until(isAtHome);
  // Lets the tab's page load and any curtain open.
  await war.stage.run(1);
  return war;
}

async function replacePlayer({ stage, hostWords }: War, { record = {}, base, seed }: WarOptions): Promise<void> {
  // Switch to an empty scene first, so that no screen of the old player sees the new player's data.
  bundles.register({
    testing: async () => ({ default: { scenes: { Empty: new Prefab('node', { name: 'Empty' }, [], []) } } }),
  });
  SceneManager.instance.runScene('Empty', 'testing');
  await stage.until(() => director.scene?.name === 'Empty');
  await stage.run(0.5);
  reseed(seed);
  basicsProxy.init(Object.assign(new BasicsRecord(), base));
  initPlayer({ client: structuredClone(record) });
  hostWords.length = 0;
  SceneManager.instance.runScene('Main', 'kv_main');
}
