import { Component, type Node, ScrollEvent, type ScrollView, TouchType, tween, view, ViewEvent } from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { userData } from '../../../QoC/UserData';
import type { EraCircle } from './EraCircle';

/** A swipe this far, or one notch of a wheel, turns to the next era. */
const LEAST_SWIPE = 60;

/** The universe's eras side by side, one screen wide each, on a bar that is lit up to the player's. */
export class EraTrack extends Component {
  evolveScroll!: ScrollView;
  circles: EraCircle[] = [];
  lockBar!: Node;
  unlockBar!: Node;
  /** The era marked as reached. Lags behind the player's era until the lit bar's animation ends. */
  private _reachedEra = 1;
  /** The track's position when it last stood still, or when the finger came down. */
  private _swipeFrom = 0;

  override onLoad(): void {
    const { node } = this.evolveScroll;
    node.on(ScrollEvent.SCROLLING, this._showNearCircles, this);
    node.on(TouchType.START, this._touchStart, this);
    node.on(ScrollEvent.ENDED, this._settle, this);
    view.on(ViewEvent.RESIZE, this.initEvolveList, this);
  }

  initEvolveList(): void {
    const { width } = view;
    this._reachedEra = userData.era;
    this.evolveScroll.view.width = this.evolveScroll.node.width = width;
    this.evolveScroll.content.width = width * this.circles.length;
    this.circles.forEach(({ node }, index) => (node.x = width * (index + 0.5)));
    this.lockBar.x = this.unlockBar.x = width / 2;
    this.lockBar.width = width * (this.circles.length - 1);
    this.unlockBar.width = width * (userData.era - 1);
    this.setEvolveScrollPos();
    this._fillCircles();
  }

  setEvolveScrollPos(seconds = 0): void {
    this.evolveScroll.stopAutoScroll();
    this.evolveScroll.scrollToOffset({ x: view.width * (userData.era - 1), y: 0 }, seconds);
    this._swipeFrom = userData.era - 1;
    this._showNearCircles();
  }

  /** Animates to the era just reached. Resolves when the lit bar arrives; the track scrolls a little longer. */
  playEvolveScroll(): Promise<void> {
    this._fillCircles();
    return new Promise((resolve) => {
      tween(this.unlockBar)
        .delay(0.2)
        .call(() => this.setEvolveScrollPos(2))
        .to(1, { width: view.width * (userData.era - 1) })
        .call(() => {
          this._reachedEra = userData.era;
          this._fillCircles();
          bounce(this.circles[userData.era - 1].curNode, 2.2);
          resolve();
        })
        .start();
    });
  }

  /** The index of the circle in the middle of the screen; fractional between two circles. */
  private get _position(): number {
    return this.evolveScroll.offset.x / view.width;
  }

  private _fillCircles(): void {
    this.circles.forEach((circle, index) => circle.node.active && this._fillCircle(index));
  }

  private _fillCircle(index: number): void {
    this.circles[index].setEvolveItem(index + 1);
    this.circles[index].setEvolveDot(index < this._reachedEra);
  }

  private _showNearCircles(): void {
    const position = this._position;
    for (let index = 0; index < this.circles.length; index++) {
      const circle = this.circles[index];
      const near = Math.abs(index - position) < 1.5;
      if (near === circle.node.active) continue;
      circle.node.active = near;
      if (near) this._fillCircle(index);
      else circle.spEraIcon.frame = null;
    }
  }

  private _touchStart(): void {
    this._swipeFrom = this._position;
  }

  /** Turns to the next era in the direction of the swipe; without a swipe, to the nearest. */
  private _settle(): void {
    const position = this._position;
    const nearest = Math.round(position);
    if (Math.abs(nearest - position) < 0.001) {
      this._swipeFrom = nearest;
      return;
    }
    const swipe = position - this._swipeFrom;
    const goal =
      Math.abs(swipe) * view.width < LEAST_SWIPE ? nearest : swipe > 0 ? Math.ceil(position) : Math.floor(position);
    this.evolveScroll.scrollToOffset({ x: goal * view.width, y: 0 }, 0.35);
  }
}
