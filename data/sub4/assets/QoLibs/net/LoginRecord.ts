export class LoginRecord {
  isTest = false;
  /** -1 when the game runs without a server. */
  user_id: number | string = '';
  uuid: number | string = '';
  openid = '';
  avatar?: string;
  nickname?: string;
  gender?: number;
  /** 1 when this login registered the player. */
  is_new?: number;
  is_active?: number;
  is_white_list = 0;
  login_num?: number;
  /** The times of the registration and of this login, in seconds. */
  add_time?: number;
  update_time?: number;
  /** The config's version; its second part names the player's test group. */
  version = '';
  token?: string;
  pay_amount = 0;
  pay_total = 0;
  ad_total = 0;
}

export interface LoginAnswer extends Partial<LoginRecord> {
  advertiser_id?: string;
  ad_id?: string;
  channel?: string;
  /** The alternative backend's session key for encrypting request bodies. */
  secret?: string;
}

export interface LoginRequest {
  pf?: string;
  code?: string | null;
  account?: string;
  password?: string;
}
