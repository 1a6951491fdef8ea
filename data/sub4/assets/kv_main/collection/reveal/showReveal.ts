import type { Prefab } from '#engine';
import { PopupManager } from '../../../QoLibs/ui/PopupManager';

export interface RevealParams {
  /** One cell for each entry, repeats included. */
  cards?: readonly number[];
  skills?: readonly number[];
  /** Runs once, when the popup begins to close. */
  callback?: () => void;
}

const POPUPS = { cards: 'popup/DrawCardPopup', skills: 'popup/DrawSkillPopup' } as const;

export type RevealKind = keyof typeof POPUPS;

/**
 * Shows items that the player has just received; add them to `userData` first. If the caller passes the popup's
 * `prefab`, the popup opens in this frame and no load can fail.
 */
export function showReveal(kind: RevealKind, ids: readonly number[], callback?: () => void, prefab?: Prefab): void {
  const params: RevealParams = { [kind]: ids, callback };
  PopupManager.instance.show({ bundleName: 'kv_main', path: POPUPS[kind], name: POPUPS[kind], prefab, params });
}
