import { Skeleton } from '#engine';
import { ResUtil } from '../QoLibs/ui/ResUtil';
import { TipUtil } from '../QoLibs/ui/TipUtil';

const KIND = 'battle';

const play = (animation: string) =>
  new Promise<void>((done) => {
    const curtain = TipUtil.getLoadingNode(KIND)?.getChildByPath('Container/anim')?.getComponent(Skeleton);
    if (curtain) curtain.playThen(animation, done);
    else done();
  });

/** Hides the change from the home to a battle. It hangs above the scenes and swallows every touch while it is up. */
export class BattleCurtain {
  static readonly ADDRESS = { bundleName: 'kv_res', path: 'BattleLoadingUI' };

  static get isUp(): boolean {
    return TipUtil.getLoadingNode(KIND)?.active ?? false;
  }

  /** Still open, but nothing gets a touch any more. */
  static putUp(): void {
    TipUtil.showLoading(KIND, ResUtil.loadAssetSync(this.ADDRESS.path, this.ADDRESS.bundleName)?.prefab);
  }

  static takeDown(): void {
    TipUtil.hideLoading(KIND);
  }

  /** Resolves when it covers the screen. */
  static close(): Promise<void> {
    return play('enter');
  }

  /** Uncovers the screen and goes. Does nothing unless it is up. */
  static async open(): Promise<void> {
    if (!this.isUp) return;
    await play('exit');
    this.takeDown();
  }
}
