import { AppEvent } from '../assets/QoLibs/core/AppEvent';
import { EventManager } from '../assets/QoLibs/core/EventManager';
import { TimeUtil } from '../assets/QoLibs/time/TimeUtil';

/** A local time in the January of a year to come, so that a record made at the test's real time lies in its past. */
export const onDay = (day: number, hours = 12, minutes = 0, seconds = 0): number =>
  new Date(2090, 0, day, hours, minutes, seconds).getTime();

/** Sets the device's clock, from which the stand-in server sets the game's. From there it runs with the frames. */
export function setDeviceClock(time: number): void {
  const lead = time - TimeUtil.runningTime;
  Date.now = () => lead + TimeUtil.runningTime;
  TimeUtil.updateServerTime(time);
}

/** Moves the running game's clock, and lets the game notice a new day as its check of every minute would. */
export function setClock(time: number): void {
  setDeviceClock(time);
  EventManager.instance.emit(AppEvent.DAY_UPDATE);
}
