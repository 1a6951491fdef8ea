import { expect, onTestFinished, test, vi } from 'vitest';
import { headless } from '#engine/testing/headless';
import { AppBase, rootNode } from './AppBase';
import { BlockInputManager } from './BlockInputManager';

test('the blocker stays through the gap between two requests, and for as long as anybody wants it', async () => {
  await headless();
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  AppBase.init();
  const blocker = BlockInputManager.instance;
  blocker.init();
  const blocksAfter = (demand: Partial<BlockInputManager>, ms: number) => {
    Object.assign(blocker, demand);
    vi.advanceTimersByTime(ms);
    return rootNode.getChildByName('BlockInputNode')!.active;
  };
  expect([
    blocksAfter({ netBlockInputNum: 1 }, 0),
    blocksAfter({ netBlockInputNum: 0 }, 99),
    blocksAfter({ netBlockInputNum: 1, popupBlockInputNum: 1 }, 500),
    blocksAfter({ popupBlockInputNum: 0 }, 500),
    blocksAfter({ netBlockInputNum: 0 }, 100),
  ]).toEqual([true, true, true, true, false]);
});
