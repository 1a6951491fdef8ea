import { Component, view, Widget } from '#engine';

/**
 * Add beside a `Widget` with a bottom margin to keep the node clear of the phone's home bar, which takes half of the
 * bottom inset.
 */
export class AboveHomeBar extends Component {
  static override readonly requires = [Widget];

  override onLoad(): void {
    const widget = this.node.requireComponent(Widget);
    widget.bottom = (widget.bottom ?? 0) + view.safeInsets.bottom / 2;
  }
}
