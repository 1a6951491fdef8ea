import { instantiate, type Node, Skeleton } from '#engine';
import { SoundsName } from '../../../QoC/SoundsName';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { RootOrder, rootNode } from '../../../QoLibs/ui/AppBase';
import { ResUtil } from '../../../QoLibs/ui/ResUtil';

/** Above the layers and popups, below the input blocker and toasts. */
const OVER_THE_HOME = RootOrder.POPUPS + 1;

/** Comes with every page that shows a `SilverBadge`, so that it never falls late. */
export const SILVER_RAIN = { bundleName: 'kv_main', path: 'anim/SilverFly' } as const;

/** Plays a figure's "animation" over the whole screen. Resolves at the end, or at once if the figure cannot play. */
export function playOverHome(figure: Node): Promise<void> {
  figure.setParent(rootNode);
  figure.zIndex = OVER_THE_HOME;
  figure.active = true;
  return new Promise((resolve) => figure.requireComponent(Skeleton).playThen('animation', resolve));
}

/** Plays the silver rain. Never rejects: the caller has already saved its change and must go on. */
export async function playSilverFly(): Promise<void> {
  try {
    const rain = instantiate(await ResUtil.loadAsset(SILVER_RAIN));
    AudioManager.instance.playEffect({ path: SoundsName.BTN_SLIVER });
    await playOverHome(rain);
    rain.destroy();
  } catch (error) {
    Logger.error('加载氪银动画失败', error);
  }
}
