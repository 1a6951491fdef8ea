import type { TouchEvent } from '../input/TouchEvent';
import { Call } from '../prefab/Call';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { Button } from './Button';

/** A switch. Under a node with a `ToggleGroup` it is one choice of several. */
export class Toggle extends Button {
  static override readonly copied = [...Button.copied, 'isChecked', 'checkMark', 'checks'];

  /** The node that is shown while the toggle is checked. */
  checkMark: Node | null = null;
  /** Called with the toggle and their data text whenever it changes. */
  checks: Call[] = [];
  private checked = false;

  get isChecked(): boolean {
    return this.checked;
  }
  /** A change calls the `checks` synchronously, once the toggle is loaded. */
  set isChecked(value: boolean) {
    if (value === this.checked) return;
    this.setIsCheckedWithoutNotify(value);
    if (!this.life.loaded) return;
    Call.fireAll(this.checks, this);
    if (value) Call.fireAll(this.group?.checks ?? [], this);
  }

  setIsCheckedWithoutNotify(value: boolean): void {
    this.checked = value;
    this.updateCheckMark();
    if (!value) return;
    for (const other of this.group?.toggles ?? [])
      if (other !== this && other.checked) other.setIsCheckedWithoutNotify(false);
  }

  /** Subclasses show further marks here. It may be called before the prefab's values are all set. */
  updateCheckMark(): void {
    if (this.checkMark) this.checkMark.active = this.checked;
  }

  override _load(): void {
    this.updateCheckMark();
  }

  protected override click(event: TouchEvent): void {
    this.isChecked = this.group ? true : !this.checked;
    super.click(event);
  }

  private get group(): ToggleGroup | null {
    return this.node.parent?.getComponent(ToggleGroup) ?? null;
  }
}

/** Of the toggles on its node's children at most one is checked. */
export class ToggleGroup extends Component {
  /** Called with the toggle that was checked, and their data text. */
  checks: Call[] = [];

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponents(Toggle));
  }
}
