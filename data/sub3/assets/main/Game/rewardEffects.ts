import { assign, instantiate, type Label, type Node, type Point, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { ContentEnum } from '../Core/UIManage';
import { PrefabEnum } from '../zAuto/catalogue';
import { alreadyLogged, LoadManage } from '../zAuto/LoadManage';
import { RewardImage, RewardOne } from './RewardOne';

const COINS = 10;
const MIDDLE: Point = { x: 0, y: 0 };

/** Shows a heart that rises and fades, when a life is spent. */
export function showHeart(): void {
  LoadManage.loadPrefab(PrefabEnum.heart).then((prefab) => {
    const heart = App.UIManage.layer(ContentEnum.UIEffect).addChild(instantiate(prefab));
    tween(heart)
      .to(0.25, { opacity: 255, y: -170 })
      .to(0.15, { opacity: 0, y: -140 })
      .call(() => heart.destroy())
      .start();
  }, alreadyLogged);
}

/** Grants the coins at once; the counter catches up as ten icons fly from `from`, in `parent`, to `target`. */
export function showGetCoin(amount: number, parent: Node, target: Node, counter: Label, from = MIDDLE): void {
  const before = App.gameData.coin;
  App.gameData.coin += amount;
  const position = parent.toLocal(target.worldPosition);
  makeIcons(RewardImage.coin, COINS, parent, from, ({ node, rewardImg, arrTuowei: [trail, burst] }, delay, count) => {
    const arrive = () => {
      App.AudioManage.playSound(Mp3Enum.select);
      trail.destroy();
      burst.restart();
      rewardImg.frame = null;
      tween(target).to(0.05, { scale: 1.1 }).to(0.05, { scale: 1 }).start();
      counter.text = count === COINS ? App.gameData.coin : before + count * Math.floor(amount / COINS);
    };
    node.opacity = 0;
    tween(node)
      .delay(delay)
      .set({ opacity: 255 })
      .call(() => trail.restart())
      .to(0.25, { position }, { easing: 'cubicIn' })
      .call(arrive)
      .delay(0.1)
      .call(() => node.destroy())
      .start();
  });
}

/** Icons of a prop fly one after another from `from`, in `parent`, to `target`. The caller grants the props. */
export function showFlyProp(image: RewardImage, count: number, parent: Node, target: Node, from = MIDDLE): void {
  const position = parent.toLocal(target.worldPosition);
  makeIcons(image, count, parent, from, ({ node }, delay) => {
    tween(node)
      .delay(delay)
      .to(0.3, { position })
      .call(() => {
        App.AudioManage.playSound(Mp3Enum.select);
        node.destroy();
      })
      .start();
  });
}

/** Creates a stack of icons, the first on top, and calls `fly` with each icon, its delay and its number from 1. */
function makeIcons(
  image: RewardImage,
  count: number,
  parent: Node,
  from: Point,
  fly: (icon: RewardOne, delay: number, number: number) => void,
): void {
  LoadManage.loadPrefab(PrefabEnum.rewardOne).then((prefab) => {
    // The screen may have been closed while the prefab loaded.
    if (!parent.isValid) return;
    for (let index = 0; index < count; index++) {
      const node = assign(parent.addChild(instantiate(prefab)), { position: from, zIndex: count - index });
      const icon = node.requireComponent(RewardOne);
      icon.initImg(image);
      fly(icon, 0.05 + 0.1 * index, index + 1);
    }
  }, alreadyLogged);
}
