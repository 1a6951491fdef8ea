import type { Prefab } from '#engine';
import { PopupManager } from '../../../QoLibs/ui/PopupManager';

export interface RevealParams {
  /** One cell for each entry, repeats included. */
  cards?: readonly number[];
  skills?: readonly number[];
  /** Runs once, when the popup begins to close. */
  callback?: () => void;
}

const POPUPS = { cards: 'popup/DrawCardPopup', skills: 'popup/DrawSkillPopup' };

export type RevealKind = keyof typeof POPUPS;

/**
 * Shows what the player has just been given: add it to `userData` first.
 * A caller that holds the popup's `prefab` gets it in this frame, with no load that could fail.
 */
export function showReveal(kind: RevealKind, ids: readonly number[], callback?: () => void, prefab?: Prefab): void {
  const params: RevealParams = { [kind]: ids, callback };
  PopupManager.instance.show({ bundleName: 'kv_main', path: POPUPS[kind], name: POPUPS[kind], prefab, params });
}
