import { UserEvent } from '../../QoC/UserData';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/**
 * A page part that shows player data. Refreshes when enabled, and while enabled whenever the coins or the era change.
 */
export abstract class PlayerView extends ComponentBase {
  override onLoad(): void {
    super.onLoad();
    this.hearWhileShown(UserEvent.COIN_CHANGE, this.refresh);
    this.hearWhileShown(UserEvent.ERA_CHANGE, this.refresh);
  }

  override onEnable(): void {
    super.onEnable();
    this.refresh();
  }

  protected abstract refresh(): void;
}
