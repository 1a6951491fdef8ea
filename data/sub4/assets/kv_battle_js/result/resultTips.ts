import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { loginProxy } from '../../QoLibs/net/loginProxy';

// The one line of advice on a main battle's result, as rich text.

/** Players who registered before the hints were introduced never get them. */
const OLD_USER_BEFORE = 1724256016000;

const MORE_ENERGY =
  '<color=#ffffff>天下武功，唯快不破！【</color><color=#24ff3e>升级能量等级</color>】 ，化身基建狂魔！';
const MORE_LUCK = '<color=#ffffff>别灰心！你只需要一点好运气，或者…… 【</color><color=#24ff3e>额外能量</color>】？';

/** Tells of a goal that this battle's coins, doubled, would pay for. Ask before they are booked. */
export function ruleTip(income: number): string | undefined {
  Logger.log('showRuleTips: 注册时间:', loginProxy.regTime);
  if (loginProxy.regTime < OLD_USER_BEFORE) {
    Logger.log('当前属于老用户.');
    return undefined;
  }
  Logger.log('4000之前是否看过:', userData.doDoubleVideo);
  if (userData.doDoubleVideo === 1 && !userData.getReusltAdTip()) {
    Logger.log('用户在累积4000金币之前，看过双倍获取视频，永远不进行提示');
    return undefined;
  }

  const lockedWeapon = userData.heroList.find((id) => !userData.unlockHeroList.includes(id));
  const goals = [
    [' 加油， 进化还差', GameConfig.getEvolveInfo(userData.era + 1, userData.getTimelineByEra(userData.era + 1))?.coin],
    ['加油， 解锁新武器还差', GameConfig.getHeroInfo(lockedWeapon ?? 0)?.unlockCoin],
  ] as const;
  Logger.log(
    ' 当前用户的金币:',
    userData.coin,
    ' 下一个进化需要金币:',
    goals[0][1],
    ' 下一个解锁武器需要金币:',
    goals[1][1],
  );
  for (const [words, price = 0] of goals) {
    const gap = price - userData.coin;
    if (gap > 0 && gap < 2 * income) {
      return `<outline color=#000000 width=2><color=#ffffff>${words}</color><color=#E01C1C>${NumUtil.num2Str(gap)}</color>金币</outline>`;
    }
  }
  return undefined;
}

/** What to change after losing with that order of weapons. The advice is written for a level fought in its own era. */
export function failTip(weaponIds: readonly number[]): string | undefined {
  const battle = GameConfig.getBattleInfo(userData.selectLevel, userData.timeline);
  if (!battle || userData.selectLevel !== userData.era) return undefined;
  const lacksEnergy = userData.foodSpeedLv < battle.energyLevel;
  if (userData.universeMode >= EUniverseMode.E_Chaos) return lacksEnergy ? MORE_ENERGY : undefined;

  const { sequence = [] } = battle;
  if (sequence.length < 3) Logger.error('武器最佳顺序配置错误.');
  else if (weaponIds.every((id, place) => id === sequence[place])) return lacksEnergy ? MORE_ENERGY : MORE_LUCK;
  return battle.failTips || undefined;
}
