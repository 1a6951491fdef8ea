import {
  AudioSource,
  bundles,
  director,
  game,
  GameLifeEvent,
  type Node,
  physics,
  type PrefabAsset,
  stopTweens,
  tween,
} from '#engine';
import { ballPrefab } from '../resBundle/prefab/level/ball';
import { App } from './Core/App';
import { AudioManage, Mp3Enum } from './Core/AudioManage';
import { BaseUI } from './Core/BaseUI';
import { EventManage } from './Core/EventManage';
import { LanguageManage, type LanguageTable } from './Core/LanguageManage';
import { LocalManage } from './Core/LocalManage';
import { page, publish } from './Core/page';
import { ContentEnum, UIManage } from './Core/UIManage';
import { GameManage } from './Game/GameManage';
import { preloadFigures } from './Game/level/figures';
import type { LoadingScreen } from './LoadingScreen';
import { AdManage } from './SDK/AdManage';
import { CloudCopy } from './SDK/varn/CloudCopy';
import { VarnManage } from './SDK/varn/VarnManage';
import { isDeveloperOrigin } from './UI/UITest';
import { FireEnum, JsonEnum } from './zAuto/catalogue';
import { LoadManage } from './zAuto/LoadManage';
import { type ConfigData, MyJson1 } from './zAuto/MyJson1';

/** The collision groups: "default" collides with itself, "gameScene" with nothing. */
const COLLISION_MASKS = [0b01, 0b00];
/** In units/s². Far stronger than real gravity, or stones of this size would seem to float. */
const GRAVITY = -45;

/** The persistent root component: starts the game, creates the managers of `App` and holds the screen layers. */
export class RootNode extends BaseUI {
  uiParent!: Node;
  loading!: LoadingScreen;
  /** The number of finished loads, and of queued loads. */
  private index = 0;
  private needIndex = 0;
  private mainScene!: PrefabAsset;

  override onLoad(): void {
    VarnManage.init();
    const recordLoaded = this.initConfig();
    VarnManage.onEvent('开始加载');
    this.startLoading(recordLoaded);
  }

  override update(dt: number): void {
    App.update(dt);
  }

  private onHide(): void {
    App.GameManage.onExitGame();
    App.LocaloManage.savaData();
  }

  private initConfig(): Promise<void> {
    physics.masks = COLLISION_MASKS;
    physics.gravity.set(0, GRAVITY);
    director.input.firstFingerOnly = true;
    director.addPersistent(this.node);
    game.on(GameLifeEvent.HIDE, this.onHide, this);
    const recordLoaded = this.createManagers();
    this.onCreat();
    AdManage.Init();
    if (isDeveloperOrigin(page.origin)) App.UIManage.showUI('UITest', null, null, ContentEnum.UIPop);
    App.UIManage.showUI('UIMesg', null, null, ContentEnum.UIEffect);
    return recordLoaded;
  }

  /** Resolves once the saved record is loaded, which may have to wait for the cloud save. */
  private createManagers(): Promise<void> {
    publish('app', App);
    App.reset();
    App.GameManage = new GameManage(ballPrefab);
    App.UIManage = new UIManage(this.uiParent);
    App.AudioManage = new AudioManage(this.node.addComponent(AudioSource));
    App.EventManage = new EventManage();
    App.LanguageManage = new LanguageManage();
    App.LocaloManage = new LocalManage(new CloudCopy());
    return new Promise((resolve) =>
      App.LocaloManage.init((record) => {
        App.gameData = record;
        App.GameManage.onGetDataOver();
        resolve();
      }),
    );
  }

  private startLoading(recordLoaded: Promise<void>): void {
    const { GameManage, UIManage } = App;
    this.addLoadQueae(async () => {
      this.mainScene = await LoadManage.insist(() => LoadManage.loadScene(FireEnum.mainScene));
      console.log('场景加载完成:mainScene');
    });
    this.addLoadQueae(() => LoadManage.insist(() => UIManage.loadFiles('UIMenu')));
    this.addLoadQueae(() => this.loadPlatformBundle());
    this.addLoadQueae(() => this.loadTexts());
    this.addLoadQueae(async () => {
      const background = recordLoaded.then(() => GameManage.loadBg());
      await Promise.all([this.loadLevels(), recordLoaded]);
      await Promise.all([background, preloadFigures(GameManage.configData.level[GameManage.upcomingLevel])]);
    });
    // Last, so that the menu's files come first. Only the play screen waits for physics, and handles a failure.
    physics.load().catch(() => {});
  }

  /** Starts a load that the loading screen waits for. All loads must be queued before the first can finish. */
  private addLoadQueae(loader: () => Promise<unknown>): void {
    this.needIndex++;
    void loader().then(() => ++this.index >= this.needIndex && this.onLoadingOver());
  }

  private async loadLevels(): Promise<void> {
    console.log('读取关卡:' + JsonEnum.jsonData1);
    const data = await LoadManage.insist(() => LoadManage.loadJson<ConfigData>(JsonEnum.jsonData1));
    App.GameManage.configData = MyJson1.Init(data);
    console.log('加载完成:jsonData');
  }

  /** Prefetches the platform's own screen. A failure is handled when that screen is opened. */
  private async loadPlatformBundle(): Promise<void> {
    const { WX, TT } = AdManage.ADProxy;
    if (WX ?? TT) await bundles.load(WX ? 'rank' : 'sideBar').catch(() => {});
  }

  /** Loads the language table. On a failure the game goes on in English. */
  private async loadTexts(): Promise<void> {
    const table = await LoadManage.loadJson<{ Language: LanguageTable }>(JsonEnum.jsonLanguage).catch(() => null);
    App.LanguageManage.init(table?.Language ?? {});
    console.log('加载完成:jsonLanguage');
  }

  private onLoadingOver(): void {
    VarnManage.onEvent('加载完成');
    // During a slow start the menu's background may have left memory again, since nothing drew it.
    void App.GameManage.loadBg();
    const { click, ruchang, select, xiaochu, wrong, stone } = Mp3Enum;
    App.AudioManage.preload(click, ruchang, select, xiaochu, wrong, stone);
    stopTweens(this.loading);
    tween(this.loading)
      .to(0.3, { progress: 1 })
      .call(() => director.runScene(this.mainScene, () => App.GameManage.startGame()))
      // The loading screen stays while the menu fades in over it.
      .delay(0.25)
      .call(() => this.loading.node.destroy())
      .start();
  }
}
