import { director, inTime, instantiate, type Node, Skeleton } from '#engine';
import { BattleCurtain } from '../../../kv_res/BattleCurtain';
import { SoundsName } from '../../../QoC/SoundsName';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { RootOrder, rootNode } from '../../../QoLibs/ui/AppBase';
import { ResUtil } from '../../../QoLibs/ui/ResUtil';

/** Above the layers and popups, below the input blocker and toasts. */
const OVER_THE_HOME = RootOrder.POPUPS + 1;

/** Comes with every page that shows a `SilverBadge`, so that it seldom falls late. */
export const SILVER_RAIN = { bundleName: 'kv_main', path: 'anim/SilverFly' } as const;

/** Plays a figure's "animation" over the whole screen. Resolves at the end, or at once if the figure cannot play. */
export function playOverHome(figure: Node): Promise<void> {
  figure.setParent(rootNode);
  figure.zIndex = OVER_THE_HOME;
  figure.active = true;
  const skeleton = figure.requireComponent(Skeleton);
  return new Promise((resolve) => (skeleton.isLoaded ? skeleton.playThen('animation', resolve) : resolve()));
}

/** Seconds that the player waits for the rain. */
const LONGEST_WAIT = 2;

/** Plays the silver rain. Never rejects: the caller has already saved its change and must go on. */
export async function playSilverFly(): Promise<void> {
  const home = director.scene;
  try {
    const prefab = await inTime(ResUtil.loadAsset(SILVER_RAIN), LONGEST_WAIT);
    // The player may have started a battle meanwhile.
    if (BattleCurtain.isUp || director.scene !== home) return;
    const rain = instantiate(prefab);
    AudioManager.instance.playEffect({ path: SoundsName.BTN_SLIVER });
    await playOverHome(rain);
    rain.destroy();
  } catch (error) {
    Logger.error('加载氪银动画失败', error);
  }
}
