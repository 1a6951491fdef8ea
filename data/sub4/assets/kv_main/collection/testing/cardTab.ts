// Test helper: opens the card tab in a headless game, and records its toasts and sounds.
import { afterEach, vi } from 'vitest';
import { audio, AudioEvent } from '#engine';
import type { Headless } from '#engine/testing/headless';
import { bootWar } from '../../../../testing/bootWar';
import { ALL_GUIDES } from '../../../../testing/presetRecord';
import { find } from '../../../../testing/screen';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import type { GameRecord } from '../../../QoC/record/GameRecord';
import { ServerManager } from '../../../QoC/ServerManager';
import { FuncType } from '../../../QoC/UserData';

export const saved = () => ServerManager.instance.snapshot();

/** Call once, at the top of a test file. */
export function cardTab() {
  const tab = {
    stage: null as unknown as Headless,
    toasts: [] as string[],
    sounds: [] as string[],

    async open(record: Partial<GameRecord> = {}): Promise<void> {
      const war = await bootWar({ record: { funcOpen: FuncType.DRAW_CARD, weakGuide: ALL_GUIDES, ...record } });
      tab.stage = war.stage;
      tab.toasts = [];
      vi.spyOn(ToastMgr.instance, 'showToast').mockImplementation((message) => {
        tab.toasts.push(typeof message === 'string' ? message : (message as { errMsg: string }).errMsg);
      });
      await tab.tap('底部空间/cards');
      tab.sounds = [];
    },

    async tap(path: string, seconds = 0.5): Promise<void> {
      tab.stage.tap(find(path));
      await tab.stage.run(seconds);
    },

    /** Taps the place of a node twice within a frame, and again in each of the next frames. */
    async hammer(path: string, frames = 5): Promise<void> {
      const place = find(path).worldPosition;
      tab.stage.tap(place);
      for (let frame = 0; frame < frames; frame++) {
        tab.stage.tap(place);
        await tab.stage.run(1 / 60);
      }
      await tab.stage.run(0.5);
    },

    /** The list's cells that show an item, in reading order. */
    cells: () =>
      find('list/cells')
        .children.filter((cell) => cell.active)
        .sort((a, b) => b.y - a.y || a.x - b.x),
  };
  audio.on(AudioEvent.REQUESTED, (name: string) => tab.sounds.push(name));
  afterEach(() => void vi.restoreAllMocks());
  return tab;
}
