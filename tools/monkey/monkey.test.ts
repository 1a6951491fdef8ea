import { describe, expect, it } from 'vitest';
import { director, Node } from '#engine';
import { patternChooser } from '#engine/testing/framePatterns';
import { brokenNumbers, GrowthWatch } from './checks';
import { playDevice } from './monkey';

// Together, because most of the time goes into starting four processes.
it.concurrent.each(['war', 'link'] as const)('%s survives two short visits of the monkey', async (game) => {
  const screens = new Set<string>();
  for await (const report of playDevice({ game, age: 'late', seed: 1, seconds: 90, framesOf: patternChooser() }, 2)) {
    expect(report.faults).toEqual({});
    for (const screen of Object.keys(report.screens)) screens.add(screen);
  }
  expect(screens.size).toBeGreaterThan(3);
});

describe('the checks', () => {
  it('find broken numbers', () => {
    expect(brokenNumbers({ coin: 3, cards: { 7: -1 }, list: [NaN] })).toEqual([
      'record.cards.7 is -1',
      'record.list.0 is NaN',
    ]);
  });

  it('find nodes and listeners that pile up, and pass over a steady count', () => {
    let leaked = 0;
    const watch = new GrowthWatch({ listeners: () => Object.entries({ steady: 5, leaking: ++leaked }) });
    const faults = Array.from({ length: 12 }).flatMap(() => {
      director.root.addChild(new Node('left'));
      return watch.sample();
    });
    expect(faults).toEqual([expect.stringContaining('nodes at /left'), expect.stringContaining('of leaking')]);
  });
});
