import { host } from './host/hostApi';
import type { LoginRecord } from './routes';
import { TimeUtil } from './TimeUtil';

export const SDK_VERSION = '1.0.8';

/** The days after registration on which the maker measures how many players come back. */
export const isRetentionDay = (days: number): boolean => days <= 7 || days === 14 || days === 30;

export const daysSinceRegistration = (login: LoginRecord | null): number =>
  TimeUtil.getDiffDayNum((login?.add_time ?? 0) * 1000, Date.now());

/** The stored keys `login` (the latest start) and, for a new player, `reg` (the first start), brought up to date. */
export function loginStatistics(stored: { login?: object; reg?: object }, record: LoginRecord | null): object {
  const { brand, model, version: appVersion, system } = host().getSystemInfoSync();
  const { scene, query } = host().getLaunchOptionsSync();
  const { ad_params: _, ...launchQuery } = query ?? {};
  const start = { version: record?.version, device: `${brand}-${model}`, appVersion, scene, launchQuery };
  const login: Record<string, unknown> = { ...stored.login, ...start, system };
  const days = daysSinceRegistration(record);
  if (isRetentionDay(days)) login[`login_${days}`] = Number(login[`login_${days}`] ?? 0) + 1;
  return stored.reg ? { login } : { login, reg: { ...start, varnVersion: SDK_VERSION } };
}
