import { game, view } from '#engine';
import { TypeUtil } from '../../core/TypeUtil';
import type { SystemInfo } from '../HostApi';
import { page } from './page';

/** Parses a host's ten-digit version folder: "1002003004" is version 1.002.003, build 4. */
export function versionInPath(path: string): { version: string; versionCode: number } {
  const code = path.split('/').findLast((part) => TypeUtil.isConvertNumber(part));
  if (!code) return { version: '1.0.0', versionCode: 0 };
  return { version: `${code[0]}.${code.slice(1, 4)}.${code.slice(4, 7)}`, versionCode: Number(code.slice(7, 10)) };
}

export function readSystemInfo(): SystemInfo {
  const inPixels = (length: number) => Math.round(length * view.scale);
  const [width, height] = [inPixels(view.width), inPixels(view.height)];
  return {
    ...versionInPath(page.path()),
    language: game.platform.language,
    platform: game.platform.system,
    system: /(?:Android|OS) ([\d_.]+)/.exec(page.userAgent())?.[1].replaceAll('_', '.') ?? '',
    brand: '',
    model: '',
    appName: '',
    packageName: '',
    windowWidth: width,
    windowHeight: height,
    screenWidth: width,
    screenHeight: height,
    statusBarHeight: 0,
    safeArea: { top: inPixels(view.safeInsets.top), left: inPixels(view.safeInsets.left) },
    imei: 'web',
    androidId: '',
    oaid: 'web',
    ip: '0.0.0.0',
    mac: '0.0.0.0',
  };
}
