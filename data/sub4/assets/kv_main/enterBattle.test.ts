import { afterEach, expect, test, vi } from 'vitest';
import { director } from '#engine';
import { DUNGEONS_OPEN } from '../../testing/dungeonRecord';
import { onDay } from '../../testing/gameClock';
import { holdNextVideo, saved, visitHome } from '../../testing/homeVisit';
import { MODES_OPEN } from '../../testing/modeRecord';
import { find } from '../../testing/screen';
import { BattleCurtain } from '../kv_res/BattleCurtain';
import { BOSS_DUNGEON } from '../QoC/dungeons';
import { paidEntries } from '../QoC/paidEntries';
import { hasWatchedVideo } from './dungeons/dungeonEntry';

afterEach(() => void vi.restoreAllMocks());

const NOON = onDay(1);

test.each<[string, string[], () => boolean]>([
  ['a small mode', ['btnSideGame'], () => paidEntries.has('side')],
  [
    'a dungeon',
    ['dungeons', 'dungeon1/btnStart', 'btnConfirm', 'btnClose', 'battle'],
    () => hasWatchedVideo(BOSS_DUNGEON),
  ],
])(
  'a video for %s that ends during another battle leaves that battle alone and pays the next entry',
  async (_, way, isPaid) => {
    const visit = await visitHome(
      {
        ...DUNGEONS_OPEN,
        dungeonChallengeNum: { 1: 2, 2: 0, 3: 0 },
        sideGamePlayCount: 1,
        miniGameFreeTime: NOON + 300_000,
      },
      NOON,
    );
    const video = holdNextVideo();
    await visit.tap(...way);
    await visit.tap('btnGame');
    await visit.war.stage.until(() => director.scene?.name === 'Battle' && !BattleCurtain.isUp);
    video.watched();
    await visit.war.stage.run(5);
    expect([director.scene?.name, isPaid(), saved().sideGamePlayCount, saved().dungeonVideoNum[1]]).toEqual([
      'Battle',
      true,
      1,
      0,
    ]);
  },
);

test.each([
  ['grey before the second level is won', { level: 2, passLevel: 1 }, true],
  ['coloured from then on', MODES_OPEN, false],
])('the buttons of the small modes are %s', async (_, record, grey) => {
  const visit = await visitHome(record);
  expect(find('btnSideGame').grey).toBe(grey);
  await visit.tap('btnMiniGameEnter');
  expect([1, 2, 3].map((id) => find(`game${id}/btnStart`).grey)).toEqual([grey, grey, grey]);
});
