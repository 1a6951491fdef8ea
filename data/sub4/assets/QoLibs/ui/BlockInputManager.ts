import type { Node } from '#engine';
import { rootNode, RootOrder } from './AppBase';
import { fullScreenNode } from './fullScreenNode';

/** Unblocking is delayed by this much, so that no touch slips in between back-to-back requests. */
const NET_RELEASE_MS = 100;

/** Swallows every touch while a popup is opening or a blocking request is under way. */
export class BlockInputManager {
  static readonly instance = new BlockInputManager();

  private _blockInputNode: Node | null = null;
  private _popupBlockInputNum = 0;
  private _netBlockInputNum = 0;

  init(): void {
    this._blockInputNode = fullScreenNode('BlockInputNode', RootOrder.INPUT_BLOCKER, { blocksInput: true });
    this._blockInputNode.active = false;
    rootNode.addChild(this._blockInputNode);
  }

  get popupBlockInputNum(): number {
    return this._popupBlockInputNum;
  }
  set popupBlockInputNum(count: number) {
    this._popupBlockInputNum = count;
    this._follow();
  }

  get netBlockInputNum(): number {
    return this._netBlockInputNum;
  }
  set netBlockInputNum(count: number) {
    this._netBlockInputNum = count;
    if (this._isWanted) this._follow();
    else setTimeout(() => this._follow(), NET_RELEASE_MS);
  }

  private get _isWanted(): boolean {
    return this._popupBlockInputNum + this._netBlockInputNum > 0;
  }

  private _follow(): void {
    if (this._blockInputNode) this._blockInputNode.active = this._isWanted;
  }
}
