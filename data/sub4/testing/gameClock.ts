import { AppEvent } from '../assets/QoLibs/core/AppEvent';
import { EventManager } from '../assets/QoLibs/core/EventManager';
import { TimeUtil } from '../assets/QoLibs/time/TimeUtil';

/** A local time in January 2090, so that a record stamped with the real time always lies in the past. */
export const onDay = (day: number, hours = 12, minutes = 0, seconds = 0): number =>
  new Date(2090, 0, day, hours, minutes, seconds).getTime();

/**
 * Sets the device's clock, which the stand-in server passes on to the game. The clock then advances with the frames.
 */
export function setDeviceClock(time: number): void {
  const lead = time - TimeUtil.runningTime;
  Date.now = () => lead + TimeUtil.runningTime;
  TimeUtil.updateServerTime(time);
}

/** Moves the running game's clock and emits `DAY_UPDATE`, as `AppManager`'s check would. */
export function setClock(time: number): void {
  setDeviceClock(time);
  EventManager.instance.emit(AppEvent.DAY_UPDATE);
}
