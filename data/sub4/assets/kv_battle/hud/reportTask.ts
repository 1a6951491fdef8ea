import type { DailyTaskType } from '../../QoC/GameConfig';
import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';

/** Reports an action to the daily tasks. */
export function reportTask(type: DailyTaskType, ...value: [] | [number]): void {
  EventManager.instance.emit(UserEvent.DAILY_TASK, type, ...value);
}
