import { expect, test } from 'vitest';
import art from '../../art/link';
import { LANDS } from '../../art/link/lands';
import { SKINS } from '../../art/link/skins';
import { jsonData1 } from '../../data/sub3/assets/Json/jsonData1';
import { THEME_PRICES } from '../../data/sub3/assets/main/Game/themePrices';
import { Session } from '../../data/sub3/testing/Session';
import { upTo } from './Audit';
import { auditTests } from './auditTests';

/** The numbers of the tile skins, and of the backgrounds. */
const THEMES = upTo(THEME_PRICES.length);

/** By their number in the level data. */
const CAST = ['meinv', 'guowang', 'gongzhu', 'velmira', 'huangshang'];
const PUSHING = ['idle', 'push1', 'push3', 'push5', 'victory', 'die'];
const UNDER_PLANK = ['banzi_idle', 'banzi_push1', 'banzi_push2', 'banzi_victory', 'banzi_die'];
const ON_RESULTS = ['victory_jiesuan', 'die_jiesuan'];

auditTests('link', art, async (audit) => {
  await Session.open();
  for (const { tileId, type, rockColor, levelType, bottomPlayer, topPlayer } of Object.values(jsonData1.level)) {
    audit.pictures(...upTo(type).map((kind) => `tile${tileId}/${kind}`));
    audit.pictures(...upTo(4).map((shape) => `stage/stone${rockColor ?? 1}_${shape}`));
    const name = CAST[bottomPlayer - 1];
    audit.pictures(`ui/head_${name}`);
    await audit.figure(
      `cast/${name}`,
      levelType === 3
        ? { animations: [...UNDER_PLANK, ...ON_RESULTS], skins: ['left', 'plank'], bones: ['aim'] }
        : { animations: [...PUSHING, ...ON_RESULTS] },
    );
    if (topPlayer) await audit.figure(`cast/${CAST[topPlayer - 1]}`, { animations: ['push1', 'push5'] });
  }
  // `GameManage.loadTile` loads the skin whole: the first two have spare kinds.
  const kinds = (skin: number) => upTo([24, 28][skin - 1] ?? 21);
  audit.pictures(...THEMES.flatMap((skin) => ['tile', ...kinds(skin)].map((name) => `tile${skin}/${name}`)));
  audit.pictures(...THEMES.map((land) => `bg/${land}`));
  audit.pictures('share/share');
  audit.pictures(...THEMES.flatMap((item) => [`littileImg/themeTile/${item}`, `littileImg/themeBg/${item}`]));
  await audit.figure('rewards/gift', { animations: ['close', 'open', 'stand01'] });
  await audit.figure('front/logo', { animations: ['biaoti'] });
  await audit.figure('title/win', { animations: ['kong'] });
  await audit.figure('title/lose', { animations: ['kong', 'shibai1', 'shibai2'] });
  await audit.figure('board/finger', { animations: ['dianji'] });
  for (const name of ['board/burst', 'board/blast']) await audit.figure(name, { animations: ['animation'] });
});

test('the shop has a price for each tile skin and background that is drawn, and a drawing for each price', () => {
  const prices = THEME_PRICES.length;
  expect({ SKINS: SKINS.length, LANDS: LANDS.length }).toEqual({ SKINS: prices, LANDS: prices });
});
