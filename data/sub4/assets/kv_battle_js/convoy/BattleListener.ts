import type { Handler } from '#engine';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** A component that hears events of the game-wide bus for as long as it lives. */
export abstract class BattleListener extends ComponentBase {
  override onDestroy(): void {
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  protected hear(event: string, method: Handler): void {
    EventManager.instance.on(event, method, this);
  }
}
