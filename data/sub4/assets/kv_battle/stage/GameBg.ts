import { clamp, type Node, type ProgressBar, view, ViewEvent } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';

/** The far scenery's share of the road's speed. */
export const FAR_SHARE = 0.2;
/** The background extends this far beyond the end of the journey. */
const SPARE = 500;
/** Five more tiles on the left: for screen shakes, and for a view so wide that it shows the road behind the traveller. */
const BEHIND = 5000;

/** Scrolls the background (this component's node is the road) and updates the journey bar. */
export class GameBg extends ComponentBase {
  progress!: ProgressBar;
  /** The journey bar's markers for the convoy and the horde. Their x runs from minus to plus half the bar's width. */
  role!: Node;
  warnNode!: Node;
  farBgNode: Node | null = null;
  /** How far the horde's last enemy was from the fortress when the marker appeared. */
  private hordeStart = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this._initBg);
  }

  /** The length of the journey. */
  getDistance(): number {
    return gameMgr.rules.road.distance;
  }

  override update(): void {
    const { runSpeed, isEnd, pause } = gameMgr;
    if (runSpeed === 0 || isEnd || pause) return;
    this.followHouse();
    this.showHorde();
  }

  private _initBg(): void {
    this.followHouse();
    this.warnNode.active = false;
    view.on(ViewEvent.RESIZE, this.followHouse, this);
  }

  /** Places the road and the convoy's marker. The fortress stands still on the road, so its x tells both. */
  private followHouse(): void {
    const { node, farBgNode, progress, role } = this;
    const distance = this.getDistance();
    const self = gameMgr.getLayer(EBattleLayer.LayerSelf);
    const house = gameMgr.getLayer(EBattleLayer.LayerEnemyBoss);

    const start = (distance + SPARE - BEHIND) / 2;
    const scrolled = self.width + distance + (house.width - view.width) / 2 - house.x;
    node.width = BEHIND + distance + view.width + SPARE;
    node.x = start - scrolled;
    if (farBgNode) {
      farBgNode.width = node.width;
      farBgNode.x = start - scrolled * FAR_SHARE;
    }

    const wayLeft = house.x - self.x - (house.width + self.width) / 2;
    progress.progress = clamp(1 - wayLeft / distance, 0, 1);
    role.x = (progress.progress - 0.5) * progress.node.width;
  }

  private showHorde(): void {
    const { warnNode } = this;
    const { enemyHordesSum, enemyHordesNode } = gameMgr;
    if (enemyHordesSum <= 0) {
      if (warnNode.active) warnNode.active = false;
      return;
    }
    if (!enemyHordesNode) return;
    const fromHouse = gameMgr.getLayer(EBattleLayer.LayerEnemyBoss).x - enemyHordesNode.x;
    if (!warnNode.active) {
      warnNode.active = true;
      this.hordeStart = fromHouse;
    }
    const walked = fromHouse - this.hordeStart;
    warnNode.x = Math.max(this.role.x, (0.5 - walked / this.getDistance()) * this.progress.node.width);
  }
}
