import { Component, Label } from '#engine';
import { App } from '../../Core/App';

/** At every showing, translates the descendant labels whose prefab text is a key of the language table. */
export class Translated extends Component {
  private readonly keys = new Map<Label, string>();

  override onLoad(): void {
    for (const label of this.node.getComponentsInChildren(Label)) {
      if (App.LanguageManage.hasRow(label.text)) this.keys.set(label, label.text);
    }
  }

  override onEnable(): void {
    for (const [label, key] of this.keys) label.text = App.LanguageManage.getValue(key);
  }
}
