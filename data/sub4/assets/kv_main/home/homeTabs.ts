import type { After, IconName } from '../../kv_res/kit/Picture';
import { FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { FuncType, userData } from '../../QoC/UserData';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';

export interface HomeTab {
  /** Also the node name of the tab's button. */
  readonly name: 'dungeons' | 'upgrade' | 'battle' | 'cards' | 'store';
  /** The page's prefab is "fragment/" plus this name. */
  readonly page: After<PrefabPath<'kv_main'>, 'fragment/'>;
  readonly caption: string;
  readonly icon: IconName;
  /** The `funcOpen` bit that unlocks the tab, and the key of its rule in the unlock table. */
  readonly lock?: { readonly flag: FuncType; readonly rule: FuncOpenType };
  /** The id of the guide that points at the tab when it has just been unlocked. */
  readonly guide?: number;
}

const lock = (name: keyof typeof FuncType & keyof typeof FuncOpenType) => ({
  flag: FuncType[name],
  rule: FuncOpenType[name],
});

export const HOME_TABS: readonly HomeTab[] = [
  { name: 'dungeons', page: 'BossFragment', caption: '副本', icon: 'gate', lock: lock('BOSS_LEVEL') },
  { name: 'upgrade', page: 'UpgradeFragment', caption: '升级', icon: 'up', lock: lock('UPGRADE'), guide: 100 },
  { name: 'battle', page: 'BattleFragment', caption: '战斗', icon: 'sword' },
  { name: 'cards', page: 'DrawCardFragment', caption: '卡牌', icon: 'cards', lock: lock('DRAW_CARD'), guide: 104 },
  { name: 'store', page: 'StoreFragment', caption: '商城', icon: 'shop', lock: lock('STORE') },
];

export const BATTLE_TAB = 2;
export const STORE_TAB = 4;

export const pageAddress = ({ page }: HomeTab) => ({ bundleName: 'kv_main', path: `fragment/${page}` }) as const;

export function isOpen({ lock }: HomeTab): boolean {
  return !lock || (userData.funcOpen & lock.flag) === lock.flag;
}

/** The toast for a tap on a locked tab. */
export function lockTip({ lock }: HomeTab): string | undefined {
  return lock && GameConfig.funcOpen[lock.rule]?.clickTip;
}
