import { instantiate, type Node, type Point, type Prefab } from '#engine';
import { AnimType } from '../../../QoLibs/ui/PopupBase';
import { ItemCell } from '../cells/ItemCell';
import { CollectionPopup } from '../CollectionPopup';
import type { RevealStage } from './RevealStage';
import type { RevealParams } from './showReveal';

const COLUMNS = 4;

const placeOf = (index: number): Point => ({
  x: 173 * (index % COLUMNS) - 259.5,
  y: 374 - 247 * Math.floor(index / COLUMNS),
});

/**
 * Shows drawn cards or skills one after another. A tap may close the popup at any time: the items are already saved.
 */
export class RevealPopup extends CollectionPopup<RevealParams | undefined> {
  /** The prefab of one cell. */
  item!: Prefab;
  stage!: RevealStage;
  /** Shown behind a single item. */
  ndLight: Node | null = null;
  override animType = AnimType.FADE;

  private _ids: readonly number[] = [];
  private _addNum = 0;
  private _callback?: () => void;

  private get _isSingle(): boolean {
    return this._ids.length === 1;
  }

  override init(params: RevealParams | undefined): void {
    this._ids = [...(params?.cards ?? params?.skills ?? [])];
    this._callback = params?.callback;
  }

  override start(): void {
    super.start();
    this._addCard();
    if (this.ndLight) this.ndLight.active = this._isSingle;
  }

  override onHide(): void {
    super.onHide();
    this._callback?.();
  }

  private _addCard(): void {
    if (this.closing) return;
    if (this._addNum === this._ids.length) return this.stage.finish();
    const id = this._ids[this._addNum];
    const cell = this.node.addChild(instantiate(this.item)).requireComponent(ItemCell);
    cell.init(id);
    if (this._isSingle) this.stage.presentAlone(cell, id);
    else this.stage.present(cell, placeOf(this._addNum));
    this._addNum++;
    cell.onlyShowUI(() => this._addCard());
  }
}
