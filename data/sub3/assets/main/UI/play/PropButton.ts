import { assign, Component, type Label, type Node, tween } from '#engine';
import { App } from '../../Core/App';
import { Mp3Enum } from '../../Core/AudioManage';
import { PROP_COUNTERS, PropEnum } from '../../Game/props';

/** In seconds. */
const BECKON_PERIOD = 2.5;

/** A prop's button. It shows the prop's count, or a video badge when the count is 0. */
export class PropButton extends Component {
  prop: PropEnum = PropEnum.refresh;
  countBadge!: Node;
  countLabel!: Label;
  videoBadge!: Node;
  flyIcon!: Node;
  private isWanted = () => false;

  get count(): number {
    return App.gameData[PROP_COUNTERS[this.prop]];
  }

  refresh(): void {
    this.countLabel.text = this.count;
    this.countBadge.active = this.count > 0;
    this.videoBadge.active = this.count === 0;
  }

  spend(): void {
    App.gameData[PROP_COUNTERS[this.prop]]--;
    this.refresh();
  }

  /** Grants one prop at once. The badge is updated when the flying icon arrives. */
  grant(): void {
    App.gameData[PROP_COUNTERS[this.prop]]++;
    // A slow video may end after the player has left the level.
    if (this.isValid) this.flyIn();
  }

  /** Draws the eye to the button, again and again: whoever was looking elsewhere has missed a toast. */
  beckonWhile(isWanted: () => boolean): void {
    this.isWanted = isWanted;
    this.beckon();
    this.schedule(this.beckon, BECKON_PERIOD);
  }

  /** The icon pops up in the middle of the screen and flies to the button. */
  flyIn(): void {
    App.buttonAnction = 1.5;
    const icon = assign(this.flyIcon, { active: true, x: 0, y: 0, scale: 0 });
    const position = icon.parent!.toLocal(this.node.worldPosition).add({ x: 0, y: 10 });
    const bounce = tween(this.node)
      .call(() => App.AudioManage.playSound(Mp3Enum.xiaochu))
      .to(0.2, { scale: 1.1 })
      .to(0.2, { scale: 1 }, { easing: 'backOut' })
      .call(() => this.refresh());
    tween(icon)
      .to(0.5, { scale: 1 }, { easing: 'backOut' })
      .to(0.4, { position, scale: 0.6 }, { easing: 'sineOut' })
      .set({ active: false })
      .call(() => bounce.start())
      .start();
  }

  private beckon(): void {
    if (!this.isWanted()) return this.unschedule(this.beckon);
    tween(this.node).to(0.2, { scale: 1.15 }).to(0.2, { scale: 1 }, { easing: 'backOut' }).repeat(3).start();
  }
}
