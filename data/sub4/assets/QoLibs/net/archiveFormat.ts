// The archive on the default server. Format "v2" is flat ("game_coin"); any other, such as "v3", is nested and uploaded by
// path ("game.coin").
import { appProxy } from '../core/appProxy';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import { daySlot } from '../save/daySlot';
import { underPrefix, withPrefix, type Values } from '../save/dottedKeys';
import { StringUtil } from '../text/StringUtil';
import { TimeUtil } from '../time/TimeUtil';
import { recordIn } from './envelope';
import type { PlayerRecord } from './GameHttpInterface';
import { loginProxy } from './loginProxy';

const copyOf = (value: unknown): Values => (TypeUtil.isObject(value) ? { ...value } : {});

export const isFlatFormat = (): boolean => qo.gameConfig.server === 'v2';

export function splitArchive(archive: Values): PlayerRecord {
  const part = (name: string): Values =>
    isFlatFormat() || !(name in archive) ? underPrefix(`${name}_`, archive) : { ...recordIn(archive[name]) };
  return { base: part('base'), game: part('game'), report: part('report') };
}

export function joinParts(base: Values, game: Values, report: Values): Values {
  const joint = isFlatFormat() ? '_' : '.';
  return {
    ...withPrefix(`base${joint}`, base),
    ...withPrefix(`game${joint}`, game),
    ...withPrefix(`report${joint}`, report),
  };
}

/** The host app's and the game's versions, in the servers' format. */
export function versions(): { appVersion: string; clientVersion: string } {
  const { version, versionCode } = qo.getSystemInfoSync();
  return {
    appVersion: `${version}.${versionCode ?? 0}`,
    clientVersion: `${appProxy.clientVersion}.${appProxy.clientCode}`,
  };
}

/** The archive's updated `login` record, plus a `reg` record if the archive has none yet. */
export function startRecords(archive: Values): Values {
  const { brand, model, system } = qo.getSystemInfoSync();
  const { scene, query } = qo.getLaunchOptionsSync() ?? {};
  const launchQuery = StringUtil.copyObj(query);
  delete launchQuery?.ad_params;
  const facts = { cfgVersion: loginProxy.version, device: `${brand}-${model}`, ...versions(), scene, launchQuery };

  const login: Values = { ...copyOf(archive.login), ...facts, system };
  const day = TimeUtil.getDiffDayNum(loginProxy.regTime, TimeUtil.getTime());
  const slot = daySlot(day);
  if (slot >= 0) {
    const perDay = TypeUtil.isArray(login.login_day) ? [...login.login_day] : [];
    perDay[slot] = TypeUtil.toAmount(perDay[slot]) + 1;
    login.login_day = perDay;
    login[`login_${day}`] = TypeUtil.toAmount(login[`login_${day}`]) + 1;
  }
  return archive.reg ? { login } : { login, reg: facts };
}
