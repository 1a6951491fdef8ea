// Runs the whole game headless, for tests and the balance tool.
import { director, Label, type Node } from '#engine';
import { type Headless, headless } from '#engine/testing/headless';
import { launch } from '../assets/launch';
import { App } from '../assets/main/Core/App';
import type { GameData } from '../assets/main/Core/GameData';
import { memoryStore, type Page, page } from '../assets/main/Core/page';
import { ContentEnum } from '../assets/main/Core/UIManage';
import type { MapMgr } from '../assets/main/Game/MapMgr';
import type { PlanOne } from '../assets/main/Game/PlanOne';
import type { ScreenName, Screens } from '../assets/main/zAuto/catalogue';

export interface SessionOptions {
  /** The saved record at the start. */
  record?: Partial<GameData>;
  seed?: number;
  /** The screen's height, at a width of 750. */
  height?: number;
  origin?: string;
  /** The browser's language tag. */
  language?: string;
  /** The storage of an earlier session, for the next start on the same device. */
  store?: Page['store'];
}

const shown = (node: Node): Node[] => (node.active ? [node, ...node.drawOrder.flatMap(shown)] : []);

export class Session {
  private constructor(readonly stage: Headless) {}

  /** Starts the game and waits for the menu. */
  static async open({
    record,
    seed,
    height,
    origin = '',
    language = 'en',
    store = memoryStore(),
  }: SessionOptions = {}): Promise<Session> {
    const session = new Session(await headless({ game: 'data/sub3', seed, height }));
    Object.assign(page, { store, language, origin });
    if (record) page.store.setItem('Tovalink', JSON.stringify(record));
    await launch();
    await session.stage.until(() => session.find('btn_start') && !session.find('loadNode'));
    return session;
  }

  /** Starts the saved level from the menu, and waits until its tiles can be touched. */
  static async inLevel(curLevel: number, options: SessionOptions = {}): Promise<Session> {
    const session = await this.open({ ...options, record: { curLevel, ...options.record } });
    await session.press('btn_start');
    await session.stage.run(1);
    return session;
  }

  get board(): MapMgr {
    return App.GameManage.mapmgr!;
  }

  /** The names of the open screens, back to front. */
  get screens(): string[] {
    const { drawOrder } = App.UIManage.layer(ContentEnum.UIContentTop);
    return drawOrder.filter((node) => node.active).map((node) => node.name);
  }

  get texts(): string[] {
    return shown(director.root).flatMap((node) => node.getComponent(Label)?.text || []);
  }

  /** The record as the store holds it. */
  get saved(): GameData {
    return JSON.parse(page.store.getItem('Tovalink')!) as GameData;
  }

  find(name: string): Node | null {
    return shown(director.root).findLast((node) => node.name === name) ?? null;
  }

  /** Waits for a button, taps it, and waits for the resulting animations. */
  async press(name: string, settleSeconds = 0.8): Promise<void> {
    await this.stage.until(() => App.getCanControl() && this.isAtRest(name));
    this.stage.tap(this.find(name)!);
    await this.stage.run(settleSeconds);
  }

  /** Opens a screen by name, and waits for its animation. */
  async show<Name extends ScreenName>(name: Name, args: unknown = null): Promise<Screens[Name]> {
    App.UIManage.showUI(name, null, args);
    await this.stage.run(0.6);
    return App.UIManage.find(name)!;
  }

  /** Taps both cells, then runs the game for `seconds`. */
  async link(first: PlanOne, second: PlanOne, seconds = 0.2): Promise<void> {
    this.stage.tap(first.node);
    this.stage.tap(second.node);
    await this.stage.run(seconds);
  }

  /** Links the pair that a hint would show. */
  async linkAny(seconds?: number): Promise<void> {
    const { pathArr } = this.board.checkHasCanEliminate()!;
    await this.link(pathArr[0], pathArr.at(-1)!, seconds);
  }

  cellsOf(kind: number): [PlanOne, PlanOne] {
    const [first, second] = this.board.arrHasTile.filter((cell) => cell.tile?.type === kind);
    return [first, second];
  }

  private isAtRest(name: string): boolean {
    const node = this.find(name);
    return node !== null && node.worldScaleX === 1 && node.worldY > 0;
  }
}
