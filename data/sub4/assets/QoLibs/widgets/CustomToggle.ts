import { type Node, Toggle } from '#engine';

/** A toggle with a second mark, shown while it is off. */
export class CustomToggle extends Toggle {
  unCheckMark: Node | null = null;

  override updateCheckMark(): void {
    super.updateCheckMark();
    if (this.unCheckMark) this.unCheckMark.active = !this.isChecked;
  }
}
