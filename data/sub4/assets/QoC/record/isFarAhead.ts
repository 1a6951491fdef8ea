import { DAY_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';

/**
 * Whether a saved time is so far in the future that the device's clock must have been set ahead. Callers reset such a
 * time to now, or it would block a renewal until that date. A smaller lead, as from a change of time zone, is kept.
 */
export const isFarAhead = (savedTime: number): boolean => savedTime > TimeUtil.getTime() + 2 * DAY_TIMESTAMPS;
