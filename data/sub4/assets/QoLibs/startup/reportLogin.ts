/*
 * Sends the login to the reports, with a registration event first for a new player. It reads the
 * player from `loginProxy`, which must already be filled from the same answer.
 */
import { appProxy } from '../core/appProxy';
import { qo } from '../host/qo';
import { SystemUtil } from '../host/SystemUtil';
import { loginProxy } from '../net/loginProxy';
import type { LoginAnswer } from '../net/LoginRecord';
import { QoUtil } from '../net/QoUtil';
import { ReportUtil } from '../report/ReportUtil';
import { TimeUtil } from '../time/TimeUtil';

export function reportLogin({ ad_id, advertiser_id, channel: etag }: LoginAnswer): void {
  const { reportOld, gid } = qo.gameConfig;
  const { userId, openId, regTime, abTest, version: cfgVersion } = loginProxy;
  // A given `uuid` wins. Otherwise `reportOld` picks the bare user id, and without it gid `g1`, no
  // `openId` and user 42 give `g1_42`.
  const uuid = loginProxy.uuid || (reportOld ? String(userId) : `${gid}_${openId || userId}`);
  const player = {
    uuid,
    openId,
    channel: qo.getChannel(),
    regTime,
    abTest,
    cfgVersion,
    gameVersion: appProxy.clientVersion,
  };
  if (loginProxy.isNew) ReportUtil.registerEvent(player);
  QoUtil.regLaunchOptions = ad_id || advertiser_id ? { ad_id, advertiser_id, etag } : QoUtil.getLaunchOptions();
  ReportUtil.loginEvent({
    ...player,
    platform: SystemUtil.platformCode,
    loginTime: TimeUtil.nowTime,
    token: loginProxy.token,
  });
}
