import { reportToHost } from '../host/reportToHost';
import { ComponentBase } from './ComponentBase';

/** A tab page. While active, it is reported to the host as a page under its node's name. */
export class FragmentBase extends ComponentBase {
  override onEnable(): void {
    super.onEnable();
    reportToHost('onPageStart', this.node.name);
  }

  override onDisable(): void {
    reportToHost('onPageEnd', this.node.name);
    super.onDisable();
  }
}
