import { assign, type Node, type Skeleton, stopTweens, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import type { SignItem } from '../Game/widgets/SignItem';
import { auto_UISignReward } from '../zAuto/UI/extraScreens';

const BACK_OUT = { easing: 'backOut' } as const;
/** Seconds from the opening of the lid until the prizes jump out. */
const JUMP_AFTER = 0.9;

/** The gift box of the seventh sign-in day. It only displays the reward: `SignItem.onSign` has already paid it. */
export class UISignReward extends ui('UISignReward', auto_UISignReward) {
  /** The prizes' target nodes. The first child of each flies there out of the box. */
  arrReward: Node[] = [];
  spLihe!: Skeleton;
  /** The day that was claimed. */
  signItem: SignItem | null = null;

  override onEnable(): void {
    super.onEnable();
    this.spLihe.set('close', true);
    App.AudioManage.preload(Mp3Enum.win);
    for (const node of [this.ui.btn_ok.node, ...this.arrReward.map((place) => place.children[0])]) {
      stopTweens(node);
      node.scale = 0;
    }
  }

  override onOAOver(): void {
    this.spLihe.set('open');
    this.spLihe.queue('stand01', true);
    tween(this.ui.btn_ok.node).delay(1.2).to(0.3, { scale: 1 }, BACK_OUT).start();
    this.scheduleOnce(() => App.AudioManage.playSound(Mp3Enum.win), JUMP_AFTER);
    const inBox = this.spLihe.node.toWorld({ x: 0, y: 30 });
    for (const place of this.arrReward) {
      const [prize] = place.children;
      const glow = assign(prize.getChildByName('guang')!, { active: false });
      tween(prize)
        .delay(JUMP_AFTER)
        .set({ scale: 0.5, position: place.toLocal(inBox) })
        .to(0.2, { x: 0, y: 0, scale: 1 }, BACK_OUT)
        .call(() => (glow.active = true))
        .start();
    }
  }

  override onClick(name: ButtonName): void {
    if (name !== 'btn_ok') return;
    this.doClose();
    const { signItem } = this;
    if (signItem?.sheet.isOpen) signItem.sheet.doClose(() => signItem.flyReward());
  }
}
