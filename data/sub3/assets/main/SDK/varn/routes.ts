export const ROUTES = {
  LOGIN: 'game/login',
  CONFIG: 'game/config',
  USER_INFO_UPDATE: '/game/batchEdit',
  USER_DATA_UPDATE: 'game/batchUpdate',
  USER_DATA_INFO: 'game/download',
  VIDEO: 'game/video',
  DY_REPORT: 'attribution/dyReport',
  DY_ZT: 'attribution/ztReport',
  KS_REPORT: 'attribution/allReport',
  KS_ZT: 'attribution/ksZtReport',
  USER_PROVINCE: 'rank/province/data',
  USER_PROVINCE_RANK: 'rank/province/list',
  USER_PROVINCE_RANK_CHANGE: 'rank/province/edit',
  USER_RANK: 'rank/generalList',
  USER_RANK_CHANGE: 'rank/generalEdit',
} as const;

export type Route = (typeof ROUTES)[keyof typeof ROUTES];

/** What the server answers to a login. */
export interface LoginRecord {
  user_id: number | string;
  openid: string;
  token: string;
  /** Dotted; the second number is the player's test group. */
  version: string;
  /** When the player registered, in seconds. */
  add_time?: number;
  channel?: string;
  is_white_list?: number;
}
