import type { GameTables } from '../rows/GameTables';
import { type CardQuality, CardStatType } from '../rows/itemRows';
import { decimals, upTo } from './curves';

const TOP_LEVEL = 20;

/** Per cent chance of the qualities 1 to 4, by draw level. */
// oxfmt-ignore
const ODDS = [
  [100, 0, 0, 0], [90, 10, 0, 0], [77.9, 20, 2.1, 0], [73.1, 24, 2.9, 0], [68.3, 28, 3.7, 0],
  [64.5, 31, 4.5, 0], [61.7, 33, 5.3, 0], [61, 32.5, 6.1, 0.4], [57.3, 35, 6.9, 0.8], [53.6, 37.5, 7.7, 1.2],
  [49.9, 40, 8.5, 1.6], [46.2, 42.5, 9.3, 2], [44, 43.5, 10.1, 2.4], [41.9, 41.9, 13.4, 2.8], [39, 41.1, 16.7, 3.2],
  [38, 41.9, 16.5, 3.6], [37, 41.7, 17.3, 4], [36, 41.6, 17.3, 5.1], [35, 41.5, 17.3, 6.2], [34, 41.3, 17.3, 7.4],
];

/** By quality: the bonus at level 1, what each level adds, and the time shop's price. */
const QUALITY = {
  1: { first: 0.02, step: 0.01, price: 60 },
  2: { first: 0.04, step: 0.02, price: 200 },
  3: { first: 0.06, step: 0.03, price: 600 },
  4: { first: 0.1, step: 0.04, price: 2000 },
};

const { WEAPON_ATTACK: ATTACK, WEAPON_HP: ARMOUR, ROLE_HP: HEALTH, FOOD_SPEED: FOOD, COIN } = CardStatType;

/** In id order, which is the order of their pictures. */
const CARDS: [name: string, quality: CardQuality, effects: CardStatType[], copyWriting: string][] = [
  ['小匕首', 1, [ATTACK], '削苹果，也削僵尸'],
  ['伐木斧', 1, [ATTACK], '你掉的是这把铁斧头吗'],
  ['大铁锤', 1, [ATTACK], '大锤八十，小锤四十'],
  ['猎弓', 2, [ATTACK], '百步穿杨，偶尔穿帮'],
  ['炸弹', 2, [ATTACK], '点着了就别拿在手上'],
  ['双剑', 3, [ATTACK, ARMOUR], '一把进攻，\n另一把也进攻'],
  ['二踢脚', 4, [ATTACK, FOOD, COIN], '一响吓人，二响要命'],
  ['火箭', 4, [ATTACK, ARMOUR, HEALTH], '单程票，不退不换'],
  ['盾牌', 1, [ARMOUR], '也能当锅盖用'],
  ['板砖', 1, [ARMOUR], '哪里需要哪里搬'],
  ['城堡', 4, [ARMOUR, HEALTH, COIN], '带轮子的不动产'],
  ['铁锚', 2, [ARMOUR], '稳住，我们能赢'],
  ['锁链', 2, [ARMOUR], '关键时刻不掉链子'],
  ['钢盔', 3, [ARMOUR, HEALTH], '安全第一，发型第二'],
  ['红心', 1, [HEALTH], '扑通，扑通'],
  ['大骨肉', 2, [HEALTH], '吃饱了才有力气挨打'],
  ['鸡腿', 1, [HEALTH], '今晚加个鸡腿'],
  ['闪耀之心', 3, [HEALTH, FOOD], '心里有光，身上不慌'],
  ['燃烧之心', 4, [HEALTH, ATTACK, ARMOUR], '热血是真的会烧起来'],
  ['嫩芽', 1, [FOOD], '给点阳光就灿烂'],
  ['青苹果', 1, [FOOD], '一天一个，僵尸远离我'],
  ['奶酪', 2, [FOOD], '谁也别动它'],
  ['蜜罐', 3, [FOOD, COIN], '甜到能量溢出来'],
  ['电池', 4, [FOOD, ATTACK, HEALTH], '充电五分钟，\n战斗一整天'],
  ['幸运金币', 4, [ATTACK, ARMOUR, FOOD], '两面都是正面'],
  ['钱袋', 2, [COIN], '沉甸甸的安全感'],
  ['零钱包', 1, [COIN], '积少成多'],
  ['奖杯', 2, [COIN], '重在参与，贵在纯金'],
  ['王冠', 3, [COIN, HEALTH], '别低头，会掉'],
  ['守财龙', 4, [COIN, ATTACK, FOOD], '只进不出'],
];
/** Cards that the time shop never sells. */
const NOT_FOR_SALE = [25, 29, 30];

export const CARD_TABLES = {
  drawCardRate: ODDS.map(([level1Rate, level2Rate, level3Rate, level4Rate], index) => ({
    level: index + 1,
    nextLevelNum: 5 * (index + 1),
    level1Rate,
    level2Rate,
    level3Rate,
    level4Rate,
  })),
  drawCard: CARDS.flatMap(([name, quality, effects], index) =>
    effects.map((statsType) => ({
      id: index + 1,
      quality,
      name,
      ...(NOT_FOR_SALE.includes(index + 1) && { bye: 1 as const }),
      statsType,
      statsNum: upTo(TOP_LEVEL).map((level) => decimals(QUALITY[quality].first + QUALITY[quality].step * (level - 1))),
    })),
  ),
  cardCopywriting: CARDS.map(([, quality, , copyWriting], index) => ({
    id: index + 1,
    copyWriting,
    price: QUALITY[quality].price,
  })),
  cardNum: upTo(TOP_LEVEL).map((level) => ({ level, nextLevelNum: level === TOP_LEVEL ? -1 : level + 1 })),
} satisfies Partial<GameTables>;
