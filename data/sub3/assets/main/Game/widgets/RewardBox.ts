import {
  assign,
  Component,
  instantiate,
  Label,
  Layout,
  type Node,
  type PictureName,
  type Skeleton,
  Sprite,
  stopTweens,
  tween,
} from '#engine';
import { PropEnum } from '../props';
import { RewardImage } from '../RewardOne';
import { grantReward, propsOf, type Reward } from './Reward';

/** Seconds from the opening of the lid until the prizes jump out. */
const JUMP_AFTER = 0.7;

/** A gift box out of which the prizes of a reward jump. */
export class RewardBox extends Component {
  spBox!: Skeleton;
  /** One slot for each prize; the first is the template. A slot's child `move` holds `guang`, `img` and a label. */
  content!: Node;
  /** In the order of `RewardImage`. */
  arrRewardImg: PictureName[] = [];
  reward: Reward = { coin: 800, props: { [PropEnum.addAiXin]: 3 } };
  private initScale = 1;

  override onLoad(): void {
    this.initScale = this.node.scale;
  }

  override onEnable(): void {
    this.spBox.set('close', true);
    this.node.scale = this.initScale;
    for (const slot of this.content.children) slot.opacity = 0;
  }

  initReward(reward: Reward): void {
    const { content } = this;
    const prizes: [image: number, count: number][] = propsOf((this.reward = reward));
    if (reward.coin !== 0) prizes.unshift([RewardImage.coin, reward.coin]);
    while (content.children.length < prizes.length) content.addChild(instantiate(content.children[0]));
    content.children.forEach((slot, place) => {
      slot.active = place < prizes.length;
      if (!slot.active) return;
      const [image, count] = prizes[place];
      slot.getChildByPath('move/img')!.requireComponent(Sprite).frame = this.arrRewardImg[image];
      slot.getComponentInChildren(Label)!.text = `×${count}`;
    });
    content.requireComponent(Layout).enabled = true;
  }

  /** `onLanded` runs once for each prize. */
  openBox(onLanded?: () => void, height = 350): void {
    const layout = this.content.requireComponent(Layout);
    layout.updateLayout();
    layout.enabled = false;
    this.spBox.set('open');
    this.spBox.queue('stand01', true);
    this.unscheduleAllCallbacks();
    this.scheduleOnce(() => {
      for (const slot of this.content.children) if (slot.active) jumpOut(slot, height, onLanded);
    }, JUMP_AFTER);
  }

  getReward(): void {
    grantReward(this.reward);
  }
}

function jumpOut(slot: Node, height: number, onLanded?: () => void): void {
  const move = slot.getChildByName('move')!;
  const shownOnLanding = [move.getChildByName('guang')!, move.getComponentInChildren(Label)!.node];
  for (const node of shownOnLanding) node.active = false;
  slot.opacity = 255;
  stopTweens(move);
  assign(move, { x: 0, y: 0, scale: 0.5 });
  tween(move)
    .to(0.3, { x: 2 * slot.x, y: height - Math.abs(slot.x), scale: 1 }, { easing: 'backOut' })
    .call(() => {
      for (const node of shownOnLanding) node.active = true;
      onLanded?.();
    })
    .start();
}
