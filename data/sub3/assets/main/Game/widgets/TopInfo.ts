import { Component, type Label, type Node } from '#engine';
import { App } from '../../Core/App';

/** The bar of hearts and coins, which moves between the shop and its purchase popup. The shop's prefab creates it. */
export class TopInfo extends Component {
  static instance: TopInfo;

  lbCoin!: Label;
  /** The coin icon, at which flying coins aim. */
  jinbi!: Node;

  override onLoad(): void {
    TopInfo.instance = this;
  }

  override onEnable(): void {
    this.refreshCoinLabel();
  }

  refreshCoinLabel(): void {
    this.lbCoin.text = App.gameData.coin;
  }

  showOn(screen: Node): void {
    this.node.parent = screen;
    this.node.active = true;
  }

  /** Hides the bar and parks it under the root node. */
  hide(): void {
    this.node.active = false;
    this.node.parent = App.UIManage.uiParent.parent;
  }
}
