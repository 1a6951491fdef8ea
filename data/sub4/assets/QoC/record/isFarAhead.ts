import { DAY_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';

/**
 * Whether a saved time can only come from a clock that was once far ahead. Such a time is set to now, or it would hold
 * up a renewal until that day comes. A smaller lead, as from a change of time zone, stays and refills nothing.
 */
export const isFarAhead = (savedTime: number): boolean => savedTime > TimeUtil.getTime() + 2 * DAY_TIMESTAMPS;
