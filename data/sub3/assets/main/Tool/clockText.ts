export const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** Whole minutes and seconds, two digits each. Hours are folded into the minutes; a negative time gives zero. */
export function minutesAndSeconds(seconds: number): [string, string] {
  const time = Math.max(0, seconds);
  return [twoDigits(time / 60), twoDigits(time % 60)];
}

export const clockText = (seconds: number): string => minutesAndSeconds(seconds).join(':');
