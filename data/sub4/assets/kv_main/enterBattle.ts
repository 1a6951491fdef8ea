import { director, loadNow, physics } from '#engine';
import { BATTLE_BUNDLE } from '../kv_res/battleBundle';
import { BattleCurtain } from '../kv_res/BattleCurtain';
import { BattleEvent } from '../kv_res/BattleEvent';
import { ToastMgr } from '../kv_res/toast/ToastMgr';
import { EBattlerType } from '../QoC/GameConfig';
import { ServerManager } from '../QoC/ServerManager';
import { userData } from '../QoC/UserData';
import { toErrorRecord } from '../QoLibs/core/CustomError';
import { EventManager } from '../QoLibs/core/EventManager';
import { Logger } from '../QoLibs/core/Logger';
import type { AssetFolder, SceneName } from '../QoLibs/ui/assetPaths';
import { ResUtil } from '../QoLibs/ui/ResUtil';
import { SceneManager } from '../QoLibs/ui/SceneManager';
import { TipUtil } from '../QoLibs/ui/TipUtil';

/** How one kind of battle is entered from the home. */
export interface BattleEntry {
  readonly scene: SceneName<'kv_battle'>;
  /** Prefabs and pictures that the battle loads before its curtain opens. */
  readonly folders?: readonly AssetFolder[];
  /** Calls the battle's start operation and writes what the scene will read into `userData`. */
  start(): Promise<void>;
  /** Refunds what `start` has charged. Called if the player returns home without the battle having begun. */
  refund?(): Promise<void>;
  /** Called once the battle has begun. */
  begun?(): void;
}

/** The entry that has been paid for, but whose battle has not begun yet. */
let paidEntry: BattleEntry | null = null;

function forgetPaidEntry(): void {
  paidEntry = null;
  EventManager.instance.off(BattleEvent.GAME_START, onBegun);
}

function onBegun(): void {
  paidEntry?.begun?.();
  forgetPaidEntry();
}

/**
 * Refunds an entry whose battle never began. `MainScene` calls this, because every failed battle start ends at home.
 */
export async function refundFailedEntry(): Promise<void> {
  const entry = paidEntry;
  forgetPaidEntry();
  await entry?.refund?.().catch(Logger.error);
}

export const MAIN_BATTLE = {
  scene: 'Battle',
  folders: (['layer', 'anim', 'skill', 'enemy/enemyCom'] as const).map((dir) => ({ bundleName: BATTLE_BUNDLE, dir })),
  async start() {
    const reply = await ServerManager.instance.gameStart(userData.selectLevel);
    userData.selectBattleType = EBattlerType.MAIN;
    userData.extraFoodAd = reply.extraFoodAd;
    userData.takeOver(reply);
  },
} satisfies BattleEntry;

/** Asks for the battle's files while the curtain is closing. What fails is asked for again behind it. */
function fetchAhead({ folders = [] }: BattleEntry): void {
  void Promise.allSettled([loadNow(() => physics.load()), ...folders.map((folder) => ResUtil.loadDir(folder))]);
}

/**
 * Closes the curtain and runs the battle's scene, which opens the curtain when ready. After a failure the home stays
 * usable. Does nothing once the player has left the home: an entry video may end only then, and must not interrupt
 * another battle.
 */
export async function enterBattle(entry: BattleEntry): Promise<void> {
  if (BattleCurtain.isUp || director.scene?.name !== 'Main') return;
  TipUtil.showLoading(TipUtil.TYPE_SCENE);
  try {
    const curtain = BattleCurtain.putUp();
    fetchAhead(entry);
    await curtain;
    await entry.start();
    paidEntry = entry;
    EventManager.instance.on(BattleEvent.GAME_START, onBegun);
    await ResUtil.loadBundle({ bundleName: BATTLE_BUNDLE });
  } catch (error) {
    Logger.error('进入战斗失败', entry.scene, error);
    await refundFailedEntry();
    BattleCurtain.takeDown();
    ToastMgr.instance.showToast(toErrorRecord(error, ResUtil.LOAD_FAILED));
    return;
  } finally {
    TipUtil.hideLoading(TipUtil.TYPE_SCENE);
  }
  await BattleCurtain.close();
  SceneManager.instance.runScene(entry.scene, BATTLE_BUNDLE);
}
