import { Skeleton } from '#engine';
import { ResUtil } from '../QoLibs/ui/ResUtil';
import { TipUtil } from '../QoLibs/ui/TipUtil';

const KIND = 'battle';

const figure = () => TipUtil.getLoadingNode(KIND)?.getChildByPath('Container/anim')?.getComponent(Skeleton);

const play = (animation: string) =>
  new Promise<void>((done) => {
    const curtain = figure();
    if (curtain) curtain.playThen(animation, done);
    else done();
  });

/**
 * Hides the scene change from the home to a battle. Drawn above the scenes, and swallows every touch while it is up.
 */
export class BattleCurtain {
  static readonly ADDRESS = { bundleName: 'kv_res', path: 'BattleLoadingUI' } as const;

  static get isUp(): boolean {
    return TipUtil.getLoadingNode(KIND)?.active ?? false;
  }

  /** Adds the curtain, still open, so that it blocks all touches: at once if it has been loaded, as it usually has. */
  static async putUp(): Promise<void> {
    const { path, bundleName } = this.ADDRESS;
    const { prefab } = ResUtil.loadAssetSync(path, bundleName) ?? (await ResUtil.loadAsset(this.ADDRESS));
    TipUtil.showLoading(KIND, prefab);
  }

  static takeDown(): void {
    TipUtil.hideLoading(KIND);
  }

  /** Closes the curtain. Resolves when the screen is covered. */
  static async close(): Promise<void> {
    await play('enter');
    figure()?.set('wait', true);
  }

  /** Opens the curtain and removes it. Does nothing unless the curtain is up. */
  static async open(): Promise<void> {
    if (!this.isUp) return;
    await play('exit');
    this.takeDown();
  }
}
