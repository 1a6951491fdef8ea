import { GameConfig } from '../../../QoC/GameConfig';
import { NumUtil } from '../../../QoC/NumUtil';
import { ServerManager } from '../../../QoC/ServerManager';
import { userData } from '../../../QoC/UserData';

/** A short press, a repeat while held, or the release after repeats. Only the release buys nothing. */
export type Press = 'tap' | 'repeat' | 'release';

const foodAt = (level: number) => GameConfig.getFoodInfo(level, userData.era, userData.timeline);
const heroAt = (level: number) => GameConfig.getRoleLevelInfo(level, userData.era, userData.timeline);

/** What differs between the two upgrades: energy speed and hero hit points. */
export const UPGRADE_STATS = {
  foodSpeedLv: {
    icon: 'bean',
    caption: '能量增长速度',
    text: (level: number) => `${foodAt(level).speed.toFixed(2)}/s`,
    price: (level: number) => foodAt(level).price,
    buy: (press: Press) => ServerManager.instance.upgradeFoodSpeed(press !== 'release', false),
  },
  roleHpLv: {
    icon: 'heart',
    caption: '英雄血量',
    text: (level: number) => NumUtil.num2Str(heroAt(level).hp),
    price: (level: number) => heroAt(level).price,
    buy: (press: Press) => ServerManager.instance.upgradeRoleHp(press !== 'release', false),
  },
} as const;
export type UpgradeStat = keyof typeof UPGRADE_STATS;

export const nextLevelPrice = (stat: UpgradeStat): number => UPGRADE_STATS[stat].price(userData[stat] + 1);
