import type { Node, Prefab } from '#engine';
import { bounce } from '../../kv_res/kit/bounce';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import type { RecordChange } from '../../QoC/record/GameRecord';
import { userData, UserEvent } from '../../QoC/UserData';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import type { CustomList } from '../../QoLibs/widgets/CustomList';
import { ItemCell } from './cells/ItemCell';
import type { ItemKind } from './itemKinds';
import { showReveal } from './reveal/showReveal';

/** The reply of a draw operation, with the drawn items under one name. */
export interface Drawn extends RecordChange {
  readonly ids: readonly number[];
}

/** What the card page and the skill page share: the list of owned items, and the way from a draw to its reveal. */
export abstract class DrawPage extends ComponentBase {
  list!: CustomList;
  cardNoneTip!: Node;
  /** The reveal popup's prefab is loaded with the page, so that no load can fail after the player has paid. */
  reveal!: Prefab;

  /** The buttons of a single draw and of ten, where they cost something. */
  oneNode!: Node;
  tenNode!: Node;

  protected abstract readonly kind: ItemKind;
  /** The owned items in the order of the list. */
  private _ids: number[] = [];
  private _drawing = false;

  override start(): void {
    super.start();
    this.hear(UserEvent.SIGN_REWARD_UPDATE, this.refreshList);
    this.refresh();
  }

  onListRender(node: Node, index: number): void {
    const cell = node.requireComponent(ItemCell);
    cell.init(this._ids[index]);
    cell.refresh();
  }

  onBtnClickItem(node: Node, index: number): void {
    const id = this._ids[index];
    this.kind.markSeen(id);
    this._updateItem(id);
    this.showInfo(id, () => bounce(node, 1.25));
  }

  /** Refreshes the whole page. */
  protected refresh(): void {
    this.refreshList();
  }

  /** The ids are sorted as text: 1, 10, 2. */
  protected refreshList(): void {
    this._ids = Object.keys(this.kind.spares()).sort().map(Number);
    this.list.numItems = this._ids.length;
    this.cardNoneTip.active = this._ids.length === 0;
  }

  /** Greys the draws that the player can't pay. They still answer a tap: with what is missing. */
  protected greyDraws(balance: number, oneCost: number, tenCost: number): void {
    this.oneNode.grey = balance < oneCost;
    this.tenNode.grey = balance < tenCost;
  }

  /** Opens the item's detail popup. */
  protected showInfo(id: number, onUpgraded?: () => void): void {
    const { path, idKey } = this.kind.infoPopup;
    const callback = () => {
      this._updateItem(id);
      onUpgraded?.();
    };
    PopupManager.instance.show({ bundleName: 'kv_main', path, params: { [idKey]: id, callback } });
  }

  /**
   * `pay` calls the draw operation. The list is refreshed only when the reveal closes, or it would spoil the reveal.
   */
  protected async draw(pay: () => Promise<Drawn>, onRevealed?: () => void): Promise<void> {
    if (this._drawing) return;
    this._drawing = true;
    try {
      const { ids, ...reply } = await pay();
      // Once `userData` has taken over the reply, no drawn item is new any more.
      for (const id of ids) if (this.kind.level(id) === 0) this.kind.markNew(id);
      userData.takeOver(reply);
      const closed = () => {
        // A scene change also closes the reveal, and destroys this page.
        if (!this.isValid) return;
        if (ids.length === 1 && this._ids.includes(ids[0])) this._updateItem(ids[0]);
        else this.refreshList();
        onRevealed?.();
      };
      showReveal(this.kind.key, ids, closed, this.reveal);
    } catch (error) {
      ToastMgr.instance.showToast(error);
    } finally {
      this._drawing = false;
    }
  }

  private _updateItem(id: number): void {
    this.list.updateItem(this._ids.indexOf(id));
  }
}
