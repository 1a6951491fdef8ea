import { App } from '../../data/sub3/assets/main/Core/App';
import { type GameData, MAX_LIFE } from '../../data/sub3/assets/main/Core/GameData';
import { page } from '../../data/sub3/assets/main/Core/page';
import { ContentEnum } from '../../data/sub3/assets/main/Core/UIManage';
import { StoneSupply } from '../../data/sub3/assets/main/Game/level/StoneSupply';
import { differences } from './checks';
import type { Device, Subject } from './Subject';

/** The screens that no button opens: from the menu, and in a level. */
const MENU_SCREENS = [
  'UISign',
  'UIDailyChallenge',
  'UITheme',
  'UISelectLanguage',
  'UIStartReward',
  'UIAddHeart',
  'UIWinRank',
  'UIRank',
  'UISideBar',
] as const;
const LEVEL_SCREENS = ['UIPause', 'UIAddTool', 'UIBombRevive'] as const;
const LEVEL_SCREEN_CHANCE = 0.02;
/** Far below the pit, whose bottom takes the stones away. */
const ABYSS = -3000;

const board = () => App.GameManage.mapmgr;

const screen = (): string =>
  App.UIManage.layer(ContentEnum.UIContentTop).drawOrder.findLast((node) => node.active)?.name ?? 'no screen';

function linkPair(device: Device): boolean {
  // The tutorial accepts only the pair that it has lifted.
  const lifted = board()?.guide['lifted'];
  const path = lifted?.length ? lifted : board()?.checkHasCanEliminate()?.pathArr;
  if (path) for (const cell of [path[0], path.at(-1)!]) device.tap(cell.node);
  return Boolean(path);
}

/** Nothing when the level is decided: its result screen is about to open. */
function openLevelScreen(random: () => number): void {
  if (!board()?.isUndecided || board()!.hasDie) return;
  const name = LEVEL_SCREENS[Math.floor(random() * LEVEL_SCREENS.length)];
  const bomb = board()?.arrHasTile[0]?.tile;
  const args = { UIPause: null, UIAddTool: { toolType: Math.floor(random() * 3) }, UIBombRevive: bomb };
  if (bomb) App.UIManage.showUI(name, null, args[name]);
}

export const link: Subject = {
  listeners: () => [...App.EventManage['dic']].map(([event, components]) => [event, components.size]),
  screen,
  isAtHome: () => screen() === 'UIMenu',
  record: () => App.gameData,
  impossibleTotals() {
    const stones = board()?.tNode?.getComponentInChildren(StoneSupply)?.node.children ?? [];
    return [
      App.gameData.life > MAX_LIFE && 'life is above its limit',
      stones.some(({ y }) => y < ABYSS) && 'a stone has fallen past the pit, uncounted',
    ].filter((fault) => fault !== false);
  },
  // The puzzle saves what has changed every ten seconds.
  unsaved() {
    const saved = page.store.getItem('Tovalink');
    if (!saved || App.LocaloManage.hasDataUp) return [];
    const stored = JSON.parse(saved) as GameData;
    return differences(App.gameData, (key) => stored[key as keyof GameData]);
  },
  specialMove(device, random) {
    if (screen() === 'UIGame') {
      if (random() > LEVEL_SCREEN_CHANCE || !App.getCanControl()) return linkPair(device);
      openLevelScreen(random);
      return true;
    }
    if (screen() !== 'UIMenu' || !App.getCanControl() || random() < 0.5) return false;
    App.UIManage.showUI(MENU_SCREENS[Math.floor(random() * MENU_SCREENS.length)]);
    return true;
  },
};
