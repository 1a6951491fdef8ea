import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { GameConfig } from '../GameConfig';
import type { Counts, GameRecord } from '../record/GameRecord';
import { addCopies } from '../record/ownedItems';
import { ReportName } from '../ReportName';
import { CARD_QUALITY_ORDER, type LevelStep } from '../rows/itemRows';
import ToolUtil from '../ToolUtil';
import { type Ledger, refuse } from './Ledger';

/** The record changes that add `copies` of each card in `ids`. */
export function withCards(data: Readonly<GameRecord>, ids: readonly number[], copies = 1) {
  const changes = { cards: { ...data.cards }, cardLevel: { ...data.cardLevel } };
  for (const id of ids) addCopies(changes.cards, changes.cardLevel, id, copies);
  return changes;
}

export function withSkills(data: Readonly<GameRecord>, ids: readonly number[]) {
  const changes = { skills: { ...data.skills }, skillLevel: { ...data.skillLevel } };
  for (const id of ids) addCopies(changes.skills, changes.skillLevel, id, 1);
  return changes;
}

/** The level and the spare copies of an item after one upgrade. `stats` has a value for each of its levels. */
function upgraded(
  spares: Counts,
  levels: Counts,
  id: number,
  stepOf: (level: number) => LevelStep | undefined,
  stats: readonly number[] = [],
) {
  const level = levels[id] || refuse('升级所需数量不足');
  const cost = stepOf(level)?.nextLevelNum ?? -1;
  // A server's `stats` may end before the steps do.
  if (cost < 0 || level >= stats.length) refuse('已是最高等级');
  if (!(spares[id] >= cost)) refuse('升级所需数量不足');
  return { level: level + 1, spare: spares[id] - cost };
}

/** Drawing, buying and upgrading cards. */
export function cardOperations(ledger: Ledger) {
  /** The draw level can rise within a batch: each card is drawn with the odds of the level reached so far. */
  function drawCards(count: number, price: number, counter: 'drawCount1' | 'drawCount10') {
    const { data } = ledger;
    const diamond = ledger.afterPaying('diamond', price);
    const topLevel = GameConfig.drawCardRate.length;
    const pools = CARD_QUALITY_ORDER.map(GameConfig.getQualityCard);
    let { drawCardLevel, drawCardNum } = data;
    const cardIds = Array.from({ length: count }, () => {
      const odds = GameConfig.getDrawOdds(drawCardLevel);
      const drawn = pools[RandomUtil.randomArray(CARD_QUALITY_ORDER.map((quality) => odds[`level${quality}Rate`]))];
      // The game may lack all of a server's cards of that quality.
      const pool = [drawn, ...pools].find(({ length }) => length > 0)!;
      if (drawCardLevel < topLevel && ++drawCardNum >= odds.nextLevelNum) {
        drawCardLevel++;
        drawCardNum = 0;
      }
      return pool[ToolUtil.randomNumber(0, pool.length - 1)];
    });
    const drawn = { diamond, drawCardLevel, drawCardNum };
    const changed = ledger.commit({
      ...drawn,
      ...withCards(data, cardIds),
      drawCardSum: data.drawCardSum + count,
      [counter]: data[counter] + 1,
    });
    return { changed, ...drawn, cardIds };
  }

  function giftTaken(giftIndex: number) {
    const now = TimeUtil.getTime();
    return ledger.data.storeTimeGifts.map((gift, index) => ({
      ...gift,
      lastByTime: index === giftIndex ? now : gift.lastByTime,
    }));
  }

  return {
    /** `free` is honoured for the player's very first draw only. */
    async drawCardOne(free: boolean) {
      const price = free && ledger.data.drawCardSum === 0 ? 0 : GameConfig.basic.drawCardDiamond;
      const { cardIds, ...drawn } = drawCards(1, price, 'drawCount1');
      return { ...drawn, cardId: cardIds[0] };
    },

    async drawCardTen() {
      return drawCards(10, GameConfig.basic.drawCardTenDiamond, 'drawCount10');
    },

    async upgradeCard(cardId: number) {
      const { cards, cardLevel } = ledger.data;
      const stats = GameConfig.getCardInfo(cardId)?.statsNum;
      const { level, spare } = upgraded(cards, cardLevel, cardId, GameConfig.getCardNumInfo, stats);
      const changed = ledger.commit({
        cards: { ...cards, [cardId]: spare },
        cardLevel: { ...cardLevel, [cardId]: level },
      });
      return { changed, cardId, cardIdLevel: level, cardIdNum: spare };
    },

    buyCard(cardId: number, count: number, diamondCost: number, giftIndex = 0) {
      const changed = ledger.commit({
        diamond: ledger.afterPaying('diamond', diamondCost),
        ...withCards(ledger.data, [cardId], count),
        storeTimeGifts: giftTaken(giftIndex),
      });
      return { changed, cardId, cardNum: count, diamond: changed.diamond, storeTimeGifts: changed.storeTimeGifts };
    },

    addCards(cardId: number, count = 1, giftIndex = 0) {
      const changed = ledger.commit({
        ...withCards(ledger.data, [cardId], count),
        storeTimeGifts: giftTaken(giftIndex),
      });
      return { changed, cardId, num: count, storeTimeGifts: changed.storeTimeGifts };
    },
  };
}

/** Drawing, equipping and upgrading skills. */
export function skillOperations(ledger: Ledger) {
  function _drawSkill(): number {
    const { timeline, era } = ledger.data;
    const skills = Object.entries(GameConfig.skillCopywriting).filter(([id]) => GameConfig.getSkillInfo(Number(id)));
    const weights = skills.map(([, skill]) => (timeline >= skill.timeline && era >= skill.era ? skill.weight : 0));
    return Number(skills[RandomUtil.randomArray(weights)][0]);
  }

  function drawSkills(count: number, price: number) {
    const silver = ledger.afterPaying('silver', price);
    const skillIds = Array.from({ length: count }, _drawSkill);
    const changed = ledger.commit({ silver, ...withSkills(ledger.data, skillIds) });
    return { changed, skillIds, silver };
  }

  return {
    async drawSkillOne() {
      const { skillIds, ...drawn } = drawSkills(1, GameConfig.basic.drawSkillSilver);
      return { ...drawn, skillId: skillIds[0] };
    },

    async drawSkillTen() {
      return drawSkills(10, GameConfig.basic.drawSkillTenSilver);
    },

    /** Equips a skill. A skill that is already equipped keeps its slot, so it never fills two. */
    async useSkill(skillId: number, slot: number) {
      const equippedAt = ledger.data.useSkills.indexOf(skillId);
      if (equippedAt >= 0) return { changed: {}, skillId, index: equippedAt };
      const useSkills = ledger.data.useSkills.map((id, index) => (index === slot ? skillId : id));
      const changed = ledger.commit({ useSkills });
      ReportUtil.reportEvent(ReportName.card2_equip, { name: skillId, is_equip: true, slot });
      return { changed, skillId, index: slot };
    },

    /** Unequips a skill. The returned `index` is -1 if the skill was not equipped. */
    async unUseSkill(skillId: number) {
      const slot = ledger.data.useSkills.indexOf(skillId);
      const changed = ledger.commit({ useSkills: ledger.data.useSkills.map((id) => (id === skillId ? 0 : id)) });
      ReportUtil.reportEvent(ReportName.card2_equip, { name: skillId, is_equip: false, slot });
      return { changed, skillId, index: slot };
    },

    async upgradeSkill(skillId: number) {
      const { skills, skillLevel } = ledger.data;
      const stats = GameConfig.getSkillInfo(skillId)?.statsNum;
      const { level, spare } = upgraded(skills, skillLevel, skillId, GameConfig.getSkillNumInfo, stats);
      const changed = ledger.commit({
        skills: { ...skills, [skillId]: spare },
        skillLevel: { ...skillLevel, [skillId]: level },
      });
      ReportUtil.reportEvent(ReportName.card2_update, { name: skillId, value_old: level - 1, value_new: level });
      return { changed, skillId, skillLevel: level, skillIdNum: spare };
    },
  };
}
