import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** A piece of a page that shows what the player has. It refreshes whenever it appears, and while shown when coins or era change. */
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
