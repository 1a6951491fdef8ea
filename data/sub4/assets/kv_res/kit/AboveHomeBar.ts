import { Component, view, Widget } from '#engine';

/** Beside a `Widget` with a lower margin: keeps clear of the phone's home bar, which takes half of the lower inset. */
export class AboveHomeBar extends Component {
  static override readonly requires = [Widget];

  override onLoad(): void {
    const widget = this.node.requireComponent(Widget);
    widget.bottom = (widget.bottom ?? 0) + view.safeInsets.bottom / 2;
  }
}
