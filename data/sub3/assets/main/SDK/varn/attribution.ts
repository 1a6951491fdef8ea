// The reports by which the maker learns which advertisement brought a player.
import { host, localError } from './host/hostApi';
import { type LoginRecord, type Route, ROUTES } from './routes';

type Report = [route: Route, fields: object];

export const DEFAULT_VIDEO = { uvid: '1', video_id: 'default', video_name: '默认视频' };

/** The attribution routes have a version of their own. */
const sender = (login: LoginRecord | null) => ({
  v: '1.0.0',
  version: '1.0.0',
  uid: login?.user_id,
  os: host().getSystemInfoSync().platform === 'ios' ? '1' : '2',
});

/** Throws when the player did not come through an advertisement. */
export function arrivalReport(login: LoginRecord | null): Report {
  const query = host().getLaunchOptionsSync().query ?? {};
  const field = (name: string) => query[name] ?? '';
  const common = { ...sender(login), advertiser_id: field('advertiser_id') };
  switch (host().pf) {
    case 'ks': {
      if (!query.callback) throw localError('非快手投放场景，请忽略');
      const ad = { creative_id: field('ksCreativeId'), ad_id: field('ksCampaignId'), group_id: field('ksUnitId') };
      return [ROUTES.KS_REPORT, { ...common, ...ad, clue_token: query.callback, channel: 'kuaishou', event_type: '1' }];
    }
    case 'tt': {
      if (!query.clickid) throw localError('非抖音投放场景，请忽略');
      const ad = {
        creative_id: field('creativeid'),
        ad_id: field('adid') || field('promotionid'),
        group_id: field('projectid'),
        request_id: field('request_id'),
      };
      const channel = field('channel') || (login?.channel ?? '');
      return [ROUTES.DY_REPORT, { ...common, ...ad, click_id: query.clickid, channel, event_type: 'active' }];
    }
    default:
      throw localError('非直投渠道，请忽略');
  }
}

/** Null on a platform that takes no such report. */
export function adViewReport(login: LoginRecord | null): Report | null {
  const { pf } = host();
  const fields = { ...sender(login), ...DEFAULT_VIDEO, video_type: '1', scene: host().getLaunchOptionsSync().scene };
  if (pf === 'ks') return [ROUTES.KS_ZT, { ...fields, channel: 'kuaishou' }];
  return pf === 'tt' ? [ROUTES.DY_ZT, fields] : null;
}
