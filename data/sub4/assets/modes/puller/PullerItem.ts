import { Collider, Component, type Node, TouchType, tween } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { SoundsName } from '../../QoC/SoundsName';
import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';

const SLIDE_SECONDS = 0.3;
const PULSE = tween<Node>().to(0.3, { scale: 0.95 }).to(0.3, { scale: 1 }).repeatForever();

/** A pin: one tap slides its shaft out of the balls' way, the next pushes it back. */
export class PullerItem extends Component {
  /** The shaft. It slides by its own width. */
  pullLong!: Node;
  pullHeader!: Node;
  private _bPull = false;
  private bTouch = false;

  /**
   * Not used by any screen yet: for a board that asks its pins. True from the tap that pulls the pin to the tap that
   * pushes it back.
   */
  get bPull(): boolean {
    return this._bPull;
  }

  override start(): void {
    PULSE.clone(this.pullHeader).start();
    // React to the press, not the release: some boards depend on timing.
    this.node.on(TouchType.START, this.onBtnClick, this);
  }

  /** The shaft is solid until it is all the way out, and again from halfway back. */
  onBtnClick(): void {
    if (this.bTouch) return;
    this.bTouch = true;
    this._bPull = !this._bPull;
    GameAudio.instance.play(SoundsName.bolt);
    const shaft = this.pullLong;
    const setSolidity = () => (shaft.requireComponent(Collider).sensor = this._bPull);
    const slide = tween(shaft);
    // Touches count where the pin is, and while it is out also where it was.
    this.node.width += this._bPull ? shaft.width : -shaft.width;
    if (this._bPull) {
      slide.by(SLIDE_SECONDS, { x: shaft.width }).call(setSolidity);
    } else {
      const half = { x: -shaft.width / 2 };
      EventManager.instance.emit(UserEvent.PULLER_DO_PULL);
      slide
        .by(SLIDE_SECONDS / 2, half)
        .call(setSolidity)
        .by(SLIDE_SECONDS / 2, half);
    }
    slide.call(() => (this.bTouch = false)).start();
  }
}
