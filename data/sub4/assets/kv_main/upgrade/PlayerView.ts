import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/**
 * A page part that shows player data. Refreshes when enabled, and while enabled whenever the coins or the era change.
 */
export abstract class PlayerView extends ComponentBase {
  override onEnable(): void {
    super.onEnable();
    EventManager.instance.on(UserEvent.COIN_CHANGE, this.refresh, this);
    EventManager.instance.on(UserEvent.ERA_CHANGE, this.refresh, this);
    this.refresh();
  }

  override onDisable(): void {
    EventManager.instance.offTarget(this);
    super.onDisable();
  }

  protected abstract refresh(): void;
}
