import type { Platform } from '../loop/game';

/** An iPad's web view calls itself a "Macintosh", but no Mac has a touch screen. */
export function operatingSystem({
  userAgent,
  maxTouchPoints,
}: Pick<Navigator, 'userAgent' | 'maxTouchPoints'>): Platform['system'] {
  if (/iPhone|iPad/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1)) return 'iOS';
  return userAgent.includes('Android') ? 'Android' : 'other';
}
