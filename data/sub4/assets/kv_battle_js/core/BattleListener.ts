import { type BusEvent, type BusHandler, EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** A component that listens to the global event bus and unsubscribes when it is destroyed. */
export abstract class BattleListener extends ComponentBase {
  override onDestroy(): void {
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  protected hear<Name extends BusEvent>(event: Name, method: BusHandler<Name>): void {
    EventManager.instance.on(event, method, this);
  }
}
