import { Logger } from '../core/Logger';
import { qo } from '../host/qo';
import { ResUtil } from '../ui/ResUtil';
import { TipUtil } from '../ui/TipUtil';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 8000;
const FAILURES_BEFORE_TIP = 3;

/** Loads the bundles in order, retrying each until it succeeds, and calls `onLoaded` after each. */
export async function loadInTurn(bundles: string[], onLoaded: (bundleName: string) => void): Promise<void> {
  for (let failures = 0; bundles.length > 0;) {
    const [bundleName] = bundles;
    try {
      await ResUtil.loadBundle({ bundleName });
    } catch (error) {
      if (failures === 0) Logger.error('资源加载失败', bundleName, error);
      await new Promise((resolve) => setTimeout(resolve, Math.min(FIRST_PAUSE * 2 ** failures, LONGEST_PAUSE)));
      // Some web views never retry a script that failed once, so offer a restart. The bundle may still load while the
      // tip is open; its button then only closes it.
      if (++failures === FAILURES_BEFORE_TIP)
        TipUtil.showTipPopup('资源加载失败，请检查网络后重试', () => bundles[0] === bundleName && qo.restartGame());
      continue;
    }
    failures = 0;
    bundles.shift();
    onLoaded(bundleName);
  }
}
