import { type Node, type ProgressBar, view, ViewEvent } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';

/** The far scenery's share of the road's speed. */
export const FAR_SHARE = 0.2;
/** The background extends this far beyond the end of the journey. */
const SPARE = 500;
/** One more tile on the left, so that a screen shake does not show the background's edge. */
const TILE = 1000;

/** Scrolls the background (this component's node is the road) and updates the journey bar. */
export class GameBg extends ComponentBase {
  progress!: ProgressBar;
  /** The journey bar's markers for the convoy and the horde. Their x runs from minus to plus half the bar's width. */
  role!: Node;
  warnNode!: Node;
  farBgNode: Node | null = null;
  private _progress = 0;
  private _lastBigX = 0;
  /** How far the horde has walked, without the road's own scrolling. */
  private _bigSumX = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this._initBg);
  }

  /** The length of the journey. */
  getDistance(): number {
    return gameMgr.rules.road.distance;
  }

  override update(dt: number): void {
    const { runSpeed, gameSpeed, lastRun, isEnd, pause } = gameMgr;
    if (runSpeed === 0 || lastRun || isEnd || pause) return;
    const step = runSpeed * dt * gameSpeed;
    this._progress += step;
    this.placeStrips();
    this.showJourney();
    this.showHorde(step);
  }

  private _initBg(): void {
    this.placeStrips();
    this.showJourney();
    this.warnNode.active = false;
    view.on(ViewEvent.RESIZE, this.placeStrips, this);
  }

  private placeStrips(): void {
    const { node, farBgNode } = this;
    const start = (this.getDistance() + SPARE - TILE) / 2;
    node.width = TILE + this.getDistance() + view.width + SPARE;
    node.x = start - this._progress;
    if (!farBgNode) return;
    farBgNode.width = node.width;
    farBgNode.x = start - this._progress * FAR_SHARE;
  }

  private showJourney(): void {
    const ratio = Math.min(1, this._progress / this.getDistance());
    this.progress.progress = ratio;
    this.role.x = (ratio - 0.5) * this.progress.node.width;
  }

  private showHorde(step: number): void {
    const { warnNode } = this;
    const { enemyHordesSum, enemyHordesNode } = gameMgr;
    if (enemyHordesSum <= 0) {
      if (warnNode.active) warnNode.active = false;
      return;
    }
    if (!enemyHordesNode) return;
    if (!warnNode.active) {
      warnNode.active = true;
      this._lastBigX = enemyHordesNode.x;
      this._bigSumX = 0;
    }
    this._bigSumX += this._lastBigX - enemyHordesNode.x - step;
    this._lastBigX = enemyHordesNode.x;
    warnNode.x = Math.max(this.role.x, (0.5 - this._bigSumX / this.getDistance()) * this.progress.node.width);
  }
}
