import { GameConfig } from '../../QoC/GameConfig';
import { NumUtil } from '../../QoC/NumUtil';
import { slotIndex } from '../../QoC/rows/ids';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { loginProxy } from '../../QoLibs/net/loginProxy';

// Chooses the tips that the main battle's result popup shows.

/** Players who registered before the hints were introduced never get them. */
const OLD_USER_BEFORE = 1724256016000;

/**
 * `line` names a node of the popup: "tips1" advises on the weapon order, "tips2" on the energy level, "tips3" on extra
 * energy, "evolve" on the next era.
 */
export type FailTip =
  | { line: 'tips1'; text: string; order: readonly number[] }
  | { line: 'tips2' | 'tips3' }
  | EvolutionTip;
interface EvolutionTip {
  line: 'evolve';
  price: number;
}

/** On a level beyond the player's era the weapon order helps less than an evolution: it is advised in every third battle. */
const ORDER_TIP_EVERY = 3;

const stillMissing = (words: string, gap: number) =>
  `<outline color=#000000 width=2><color=#ffffff>${words}</color><color=#E01C1C>${NumUtil.num2Str(gap)}</color>金币</outline>`;

function getsHints(): boolean {
  Logger.log('showRuleTips: 注册时间:', loginProxy.regTime);
  if (loginProxy.regTime < OLD_USER_BEFORE) {
    Logger.log('当前属于老用户.');
    return false;
  }
  Logger.log('4000之前是否看过:', userData.doDoubleVideo);
  if (userData.doDoubleVideo === 1 && !userData.getReusltAdTip()) {
    Logger.log('用户在累积4000金币之前，看过双倍获取视频，永远不进行提示');
    return false;
  }
  return true;
}

/**
 * Rich text about a goal that the player could afford only by doubling this battle's coins. Call it before they are
 * booked.
 */
export function ruleTip(income: number): string | undefined {
  if (!getsHints()) return undefined;
  const { heroList, unlockHeroList } = userData;
  const coin = userData.coin + income;
  const isNear = (price: number) => price > coin && price - coin < income;
  Logger.log(' 当前用户的金币:', coin);

  const evolution = userData.evolutionPrice ?? 0;
  Logger.log(' 下一个进化需要金币:', evolution);
  if (isNear(evolution)) return stillMissing(' 加油， 进化还差', evolution - coin);

  const lockedWeapon = heroList.find((id) => !unlockHeroList.includes(id));
  if (lockedWeapon === undefined) {
    Logger.log('武器都已经解锁.');
    return undefined;
  }
  const unlockCoin = GameConfig.getHeroInfo(lockedWeapon)?.unlockCoin ?? 0;
  const weapon = userData.getUpgrapeWeaponCoin(slotIndex(lockedWeapon), unlockCoin);
  Logger.log(' 下一个解锁武器需要金币:', weapon);
  if (weapon >= coin) Logger.log(' 解锁还差金币:', weapon - coin);
  if (!isNear(weapon)) return undefined;
  Logger.log('解锁武器提示');
  return stillMissing('加油， 解锁新武器还差', weapon - coin);
}

/** After a loss on a level beyond the player's era: what helps there is the next era. */
export function evolutionTip(): EvolutionTip | undefined {
  const { era, selectLevel, universeMode, evolutionPrice } = userData;
  if (selectLevel <= era || universeMode >= EUniverseMode.E_Chaos || evolutionPrice === undefined) return undefined;
  return { line: 'evolve', price: evolutionPrice };
}

/**
 * The advice after a loss with that weapon order. On a level of an earlier era and in a chaos universe it is only about
 * energy. Call it before the income is booked.
 */
export function failTip(weaponIds: readonly number[], income: number): FailTip | undefined {
  const { era, selectLevel, timeline } = userData;
  const battle = GameConfig.getBattleInfo(selectLevel, timeline);
  // The best order is that of the player's weapons, also on a level beyond their era.
  const ownLevel = GameConfig.getBattleInfo(era, timeline);
  if (!battle || !ownLevel) return undefined;
  const lacksEnergy = userData.foodSpeedLv < battle.energyLevel;
  if (userData.universeMode >= EUniverseMode.E_Chaos) return lacksEnergy ? { line: 'tips2' } : undefined;
  // Levels of earlier eras offer no extra energy.
  if (selectLevel < era) return { line: 'tips2' };

  const { sequence = [], failTips } = ownLevel;
  if (sequence.length < 3) Logger.error('武器最佳顺序配置错误.');
  const isBestOrder = sequence.length >= 3 && weaponIds.every((id, place) => id === sequence[place]);
  const evolution = evolutionTip();
  if (evolution) {
    const canEvolve = userData.coin + income >= evolution.price;
    const isOrdersTurn = userData.getPlayNumUnlockWp() % ORDER_TIP_EVERY === 0;
    if (isBestOrder || canEvolve || !isOrdersTurn) return evolution;
  }
  if (isBestOrder) return { line: lacksEnergy ? 'tips2' : 'tips3' };
  return failTips ? { line: 'tips1', text: failTips, order: sequence } : undefined;
}
