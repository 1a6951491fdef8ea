import { afterEach, expect, test, vi } from 'vitest';
import { bootWar } from '../../../testing/bootWar';
import { find, shown } from '../../../testing/screen';
import { userData } from '../../QoC/UserData';
import { DAY_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';

vi.mock(import('../builtFunctions'), async (original) => {
  const real = await original();
  return { ...real, isBuilt: (name) => name === 'signIn' || real.isBuilt(name) };
});

afterEach(() => void vi.restoreAllMocks());

test.each<[string, number, 1 | 2 | null, boolean[]]>([
  ['is hidden before the sixth battle', 5, null, [false, false]],
  ['has a dot until the first sign-in', 6, null, [true, true]],
  ['has none when every day so far is done', 6, 2, [true, false]],
  ['has one while a day can still be doubled', 6, 1, [true, true]],
])('the sign-in button %s', async (_, gameCount, fourthDay, look) => {
  await bootWar({ record: { gameCount } });
  if (fourthDay) {
    vi.spyOn(userData, 'getSevenSignTime').mockReturnValue(TimeUtil.getTime() - 3 * DAY_TIMESTAMPS);
    vi.spyOn(userData, 'getSevenSignState').mockReturnValue({ 1: 2, 2: 2, 3: 2, 4: fourthDay, 5: 0, 6: 0, 7: 0 });
  }
  const page = find('BattleFragment');
  page.active = false;
  page.active = true;
  expect([Boolean(shown('btnSign')), Boolean(shown('btnSign/hond'))]).toEqual(look);
});
