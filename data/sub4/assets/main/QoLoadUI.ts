import { bundles, content, director, instantiate, loadCode } from '#engine';
import { loadArt, shownAtHome } from '../kv_res/theme/shownAtHome';
import { QoBundle } from '../QoLibs/config/QoConfig';
import { AppManager } from '../QoLibs/core/AppManager';
import { localError } from '../QoLibs/core/CustomError';
import { TypeUtil } from '../QoLibs/core/TypeUtil';
import type { ServerConfig } from '../QoLibs/net/remoteConfig';
import type { Values } from '../QoLibs/save/dottedKeys';
import { LoadUIBase } from '../QoLibs/startup/LoadUIBase';
import type { AssetFolder } from '../QoLibs/ui/assetPaths';
import { QoGame } from './QoGame';

const gameData = () => loadCode('QoC', () => import('../QoC'));

/** It lies on the page with all controls of the home, which every player needs whatever the record says. */
const HOME_CONTROL = 'ui/tab_bar';

/**
 * Starts in parallel the loads that the start-up steps would request one by one. Failures are reported by the step that
 * needs the file.
 */
export function fetchAhead(): void {
  void Promise.allSettled([
    gameData(),
    bundles.load(QoBundle.COMMON),
    content.loadPicture(HOME_CONTROL),
    loadArt(shownAtHome()),
  ]);
}

/** The game's part of the start-up: passes the downloaded tables and player record to `QoC`. */
export class QoLoadUI extends LoadUIBase {
  protected override dirs: AssetFolder[] = [{ bundleName: 'kv_main', dir: 'layer' }];

  override start(): void {
    super.start();
    director.root.addChild(instantiate(QoGame));
  }

  protected loginComplete(): void {}

  protected async gameConfigRes({ game }: ServerConfig): Promise<void> {
    if (!TypeUtil.isRecord(game)) throw localError('获取配置失败');
    const { completeTables, initTables } = await gameData();
    initTables(await completeTables(game));
  }

  protected async userDataRes(data: { client: Values; server: Values }): Promise<void> {
    (await gameData()).initPlayer(data);
    // Not later: `initPlayer` has begun the record's day, and midnight may pass while the first scene loads.
    AppManager.instance.checkEndTime();
  }
}
