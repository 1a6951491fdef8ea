import { Component, type Label, type Node } from '#engine';
import { App } from '../../Core/App';

/** The bar of hearts and coins that the shop and its purchase popup pass between them. It is made with the shop. */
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

  /** The bar waits, hidden, under the root node. */
  hide(): void {
    this.node.active = false;
    this.node.parent = App.UIManage.uiParent.parent;
  }
}
