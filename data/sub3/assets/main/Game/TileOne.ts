import {
  Component,
  type Node,
  type Particles,
  type PictureName,
  type Sprite,
  stopTweens,
  TouchType,
  tween,
} from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { MapMgr } from './MapMgr';
import { type PlanOne, TILE_WIDTH } from './PlanOne';
import { appearDelay, appearPattern, showAnction } from './rules/appearDelay';

const BACK = 'board/back';
const BACK_OUT = { easing: 'backOut' } as const;
const HELD_SCALE = 0.9;
const SELECTED_SCALE = 1.1;

/**
 * A tile. Its root node carries the physics body and only slides; animations go on `look`, so they don't hit the
 * stones.
 */
export class TileOne extends Component {
  /** The child node that grows, pulses and wiggles. */
  look!: Node;
  /** The blank tile, a child of `look`. It flips and shakes. */
  plate!: Sprite;
  /** The kind's picture on the plate; for a face-down tile, the back, which covers the plate. */
  img!: Sprite;
  selectNode!: Node;
  /** The hint's ring. A sibling of `look`, so that it stands still while the hinted tile wiggles. */
  tipMark!: Node;
  tip!: Particles;

  /** The tile's kind, from 1. */
  type = 0;
  /** The tile's current cell, and its previous one. */
  row = 0;
  col = 0;
  beforeRow = 0;
  befroeCol = 0;
  isSelect = false;
  /** A face-down tile shows its face only while it is selected. */
  isBack = false;
  hasBoom = false;
  isOnTip = false;
  private cell!: PlanOne;
  private isGone = false;

  get planOne(): PlanOne {
    return this.cell;
  }

  private get board(): MapMgr {
    return App.GameManage.mapmgr!;
  }

  get showsBack(): boolean {
    return this.img.frame === BACK;
  }

  /** True while the tile's body is active and centred on its cell; false during a slide. */
  get fillsCell(): boolean {
    return this.node.activeInHierarchy && this.node.x === 0 && this.node.y === 0;
  }

  /** Sets up a new tile on a cell. */
  init(cell: PlanOne, type: number, appear: boolean): void {
    this.type = type;
    this.standOn(cell);
    this.setImg();
    if (appear) this.onShow(appearPattern(this.board.mapData, this.row, this.col));
  }

  onShow(pattern: showAnction = showAnction.E): void {
    this.grow(appearDelay(this.board.mapData, this.row, this.col, pattern), 0.2);
  }

  grow(delay: number, seconds: number): void {
    this.look.scale = 0;
    tween(this.look).delay(delay).to(seconds, { scale: 1 }, BACK_OUT).start();
  }

  /** Shows the tile as the skin in use draws it. */
  setImg(): void {
    this.plate.frame = this.isSelect ? 'board/tile_picked' : App.GameManage.blankTile;
    if (!this.isBack) this.img.frame = this.face;
  }

  override onLoad(): void {
    this.node.scale = App.GameManage.tileWidth / TILE_WIDTH;
    this.node.on(TouchType.START, () => this.showHeld(true), this);
    this.node.on(TouchType.CANCEL, () => this.showHeld(false), this);
    this.node.on(TouchType.END, this.onTouchEnd, this);
  }

  /** Assigns the tile to a cell for the rules. `slideHome` then moves its node there. */
  standOn(cell: PlanOne): void {
    this.beforeRow = this.row || cell.row;
    this.befroeCol = this.col || cell.col;
    this.row = cell.row;
    this.col = cell.col;
    this.cell = cell;
    cell.tile = this;
  }

  /** Not used by any screen yet: for taking back a single move. Returns the tile to `cell` in the next frame. */
  doBefore(cell: PlanOne): void {
    this.scheduleOnce(() => {
      if (this.cell.tile === this) this.cell.tile = null;
      this.standOn(cell);
      this.slideHome(0);
    });
  }

  slideHome(seconds: number): void {
    const { node, cell } = this;
    cell.refreshOrder();
    if (node.parent === cell.node) return;
    stopTweens(node);
    node.setParent(cell.node, true);
    if (seconds > 0) tween(node).to(seconds, { x: 0, y: 0 }).start();
    else node.setPosition(0, 0);
  }

  setBack(): void {
    this.isBack = true;
    this.img.frame = BACK;
  }

  onTouchEnd(): void {
    if (!this.takesTouches) return this.showHeld(false);
    App.AudioManage.playSound(Mp3Enum.select);
    this.board.isGameStart = true;
    if (this.isSelect) this.onCancel();
    else this.onSelect();
    if (this.isOnTip) return;
    stopTweens(this.look);
    tween(this.look).to(0.075, { scale: 0.6 }).to(0.075, { scale: this.restingScale }, BACK_OUT).start();
  }

  onSelect(): void {
    this.showSelected(true);
    this.board.select(this);
    this.fanpai();
  }

  onCancel(): void {
    this.board.unselect(this);
    // A removed tile keeps its ring and its face until it bursts.
    if (this.isGone) return;
    this.showSelected(false);
    this.fanpai();
    if (!this.isOnTip) tween(this.look).to(0.08, { scale: 1 }).start();
  }

  /** Flips a face-down tile: to its face while selected, else to its back. */
  fanpai(): void {
    if (!this.isBack) return;
    tween(this.plate.node)
      .to(0.1, { scaleX: 0 })
      .call(() => (this.img.frame = this.isSelect ? this.face : BACK))
      .to(0.1, { scaleX: 1 })
      .start();
  }

  /** Removes the tile. It bursts 0.1 s later, and only then do the stones on it fall. */
  onEliminate(): void {
    this.isGone = true;
    App.buttonAnction = 0.1;
    this.scheduleOnce(() => {
      this.board.links.burst(this.node);
      this.node.destroy();
    }, 0.1);
  }

  onTip(): void {
    this.resetTip();
    this.showHinted(true);
    const nod = tween<Node>().by(0.075, { angle: -30 }).by(0.075, { angle: 30 });
    tween(this.look)
      .call(() => this.tip.restart())
      .to(0.4, { scale: 0.8 })
      .sequence(nod)
      .delay(0.05)
      .sequence(nod)
      .to(0.4, { scale: 1 })
      .delay(0.5)
      .repeatForever()
      .start();
  }

  resetTip(): void {
    this.showHinted(false);
    stopTweens(this.look);
    this.look.scale = this.restingScale;
    this.look.angle = 0;
  }

  /** Shakes the tile after a refused link, then unselects it. */
  onWrong(): void {
    const picture = this.plate.node;
    const jitter = () => picture.setPosition(Math.random() * 2 - 1, Math.random() * 2 - 1);
    tween(picture).delay(0.03).call(jitter).repeat(9).delay(0.03).set({ x: 0, y: 0 }).start();
    tween(picture)
      .to(0.04, { angle: 10 })
      .to(0.08, { angle: -10 })
      .to(0.04, { angle: 0 })
      .repeat(3)
      .delay(0.1)
      .call(() => this.onCancel())
      .start();
  }

  private get face(): PictureName {
    return App.GameManage.arrCurTile[this.type - 1];
  }

  private get takesTouches(): boolean {
    return !this.isGone && this.board.arrSelect.length < 2 && App.getCanControl();
  }

  private get restingScale(): number {
    return this.isSelect ? SELECTED_SCALE : 1;
  }

  private showHeld(held: boolean): void {
    if (this.isOnTip) return;
    if (held && this.takesTouches && this.look.scale >= 1) this.look.scale = HELD_SCALE;
    else if (!held && this.look.scale === HELD_SCALE) this.look.scale = this.restingScale;
  }

  private showSelected(selected: boolean): void {
    this.isSelect = this.selectNode.active = selected;
    this.plate.frame = selected ? 'board/tile_picked' : App.GameManage.blankTile;
    this.cell.refreshOrder();
  }

  private showHinted(hinted: boolean): void {
    this.isOnTip = this.tip.node.active = this.tipMark.active = hinted;
    this.cell.refreshOrder();
  }
}
