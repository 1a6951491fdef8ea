import { HOUR_TIMESTAMPS, MINUTE_TIMESTAMPS, SECOND_TIMESTAMPS } from '../../QoLibs/time/TimeUtil';

/** A wait in milliseconds as "05:12:33", rounded down. The hours count on past 23. */
export function clockText(wait: number): string {
  return [wait / HOUR_TIMESTAMPS, (wait / MINUTE_TIMESTAMPS) % 60, (wait / SECOND_TIMESTAMPS) % 60]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':');
}
