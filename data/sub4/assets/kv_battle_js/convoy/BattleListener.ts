import { type BusEvent, type BusHandler, EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** A component that hears events of the game-wide bus for as long as it lives. */
export abstract class BattleListener extends ComponentBase {
  override onDestroy(): void {
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  protected hear<Name extends BusEvent>(event: Name, method: BusHandler<Name>): void {
    EventManager.instance.on(event, method, this);
  }
}
