import { App } from '../../data/sub3/assets/main/Core/App';
import { type GameData, MAX_LIFE } from '../../data/sub3/assets/main/Core/GameData';
import { Session } from '../../data/sub3/testing/Session';
import { differences } from './checks';
import type { Age, OpenSubject } from './Subject';

const RECORDS: Record<Age, Partial<GameData> | undefined> = {
  new: undefined,
  middle: { curLevel: 12, coin: 400, star: 40, life: 2, hintCount: 3, refreshCount: 3 },
  late: { curLevel: 75, coin: 90_000, star: 900, hintCount: 50, refreshCount: 50, addCheHuiCount: 50 },
};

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

export const open: OpenSubject = async (storage, age, seed) => {
  const store = {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, text: string) => void storage.set(key, text),
  };
  const session = await Session.open({ store, seed, record: storage.size === 0 ? RECORDS[age] : undefined });
  const screen = () => session.screens.at(-1) ?? 'no screen';

  function linkPair(): boolean {
    const board = App.GameManage.mapmgr;
    // The tutorial accepts only the pair that it has lifted.
    const path = board?.guide['lifted'].length ? board.guide['lifted'] : board?.checkHasCanEliminate()?.pathArr;
    if (path) for (const cell of [path[0], path.at(-1)!]) session.stage.tap(cell.node);
    return Boolean(path);
  }

  function openLevelScreen(random: () => number): void {
    const name = LEVEL_SCREENS[Math.floor(random() * LEVEL_SCREENS.length)];
    const bomb = session.board.arrHasTile[0]?.tile;
    const args = { UIPause: null, UIAddTool: { toolType: Math.floor(random() * 3) }, UIBombRevive: bomb };
    if (bomb) App.UIManage.showUI(name, null, args[name]);
  }

  return {
    stage: session.stage,
    listeners: () => [...App.EventManage['dic']].map(([event, components]) => [event, components.size]),
    screen,
    isAtHome: () => screen() === 'UIMenu',
    record: () => App.gameData,
    impossibleTotals: () => (App.gameData.life > MAX_LIFE ? ['life is above its limit'] : []),
    // The puzzle saves what has changed every ten seconds.
    unsaved() {
      if (!storage.has('Tovalink') || App.LocaloManage.hasDataUp) return [];
      const { saved } = session;
      return differences(App.gameData, (key) => saved[key as keyof GameData]);
    },
    specialMove(random) {
      if (screen() === 'UIGame') {
        if (random() > LEVEL_SCREEN_CHANCE || !App.getCanControl()) return linkPair();
        openLevelScreen(random);
        return true;
      }
      if (screen() !== 'UIMenu' || !App.getCanControl() || random() < 0.5) return false;
      App.UIManage.showUI(MENU_SCREENS[Math.floor(random() * MENU_SCREENS.length)]);
      return true;
    },
  };
};
