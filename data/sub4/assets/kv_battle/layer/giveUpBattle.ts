import type { Component } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { SceneManager } from '../../QoLibs/ui/SceneManager';
import { TipUtil } from '../../QoLibs/ui/TipUtil';

/** For a battle that can't be loaded or laid out: tells the player, and goes home. */
export function giveUpBattle(layer: Component, error: unknown): void {
  if (!layer.isValid) return;
  Logger.error('NodePoolInit error:', error);
  TipUtil.showErrorToast({ errMsg: ResUtil.LOAD_FAILED });
  SceneManager.instance.backScene();
}
