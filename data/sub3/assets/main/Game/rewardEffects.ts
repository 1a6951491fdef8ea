import { instantiate, type Label, type Node, Particles, type Point, tween } from '#engine';
import { App } from '../Core/App';
import { ContentEnum } from '../Core/UIManage';
import { LoadManage, PrefabEnum } from '../zAuto/LoadManage';

const COINS = 10;

/** A heart rises and fades: a life has been spent. */
export function showHeart(): void {
  LoadManage.loadPrefab(PrefabEnum.heart).then((prefab) => {
    const heart = App.UIManage.layer(ContentEnum.UIEffect).addChild(instantiate(prefab));
    tween(heart)
      .to(0.25, { opacity: 255, y: -170 })
      .to(0.15, { opacity: 0, y: -140 })
      .call(() => heart.destroy())
      .start();
  }, ignore);
}

/** Grants the coins at once; the counter catches up as ten icons fly from `from`, in `parent`, to `target`. */
export function showGetCoin(
  amount: number,
  parent: Node,
  target: Node,
  counter: Label,
  from: Point = { x: 0, y: 0 },
): void {
  const before = App.gameData.coin;
  App.gameData.coin += amount;
  const position = parent.toLocal(target.worldPosition);
  const arrive = (icon: Node, count: number) => {
    icon.getComponentInChildren(Particles)?.restart();
    tween(target).to(0.05, { scale: 1.1 }).to(0.05, { scale: 1 }).start();
    counter.text = count === COINS ? App.gameData.coin : before + count * Math.floor(amount / COINS);
  };
  LoadManage.loadPrefab(PrefabEnum.rewardOne).then((prefab) => {
    for (let index = 0; index < COINS; index++) {
      const icon = Object.assign(parent.addChild(instantiate(prefab)), { position: from, zIndex: COINS - index });
      tween(icon)
        .delay(0.05 + 0.1 * index)
        .set({ opacity: 255 })
        .to(0.25, { position }, { easing: 'cubicIn' })
        .call(() => arrive(icon, index + 1))
        .delay(0.1)
        .call(() => icon.destroy())
        .start();
    }
  }, ignore);
}

/** The loader has logged it, and only a decoration is lost. */
function ignore(): void {}
