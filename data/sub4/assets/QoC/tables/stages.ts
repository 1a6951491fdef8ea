import { ERAS } from '../rows/ids';

type StageRow = [name: string, weapons: string, hero: 'fights' | 'shoots', bossId: number, copyWriting: string];

// The hand-written data of each stage: names, texts, and values that must agree with the pictures.
// oxfmt-ignore
const ROWS: StageRow[] = [
  ['石器时代', '石矛 吹箭筒 火陶罐', 'fights', 2, '一根木棍，一块石头，出发！'],
  ['热兵器时代', '刺刀火枪 舰炮 火药桶', 'shoots', 3, '大人，时代变了'],
  ['工业时代', '蒸汽圆锯 转管机枪 高压锅炉', 'shoots', 4, '汽笛一响，黄金万两'],
  ['重兵器时代', '近防机枪 火箭筒 榴弹炮', 'fights', 5, '一切恐惧都源于火力不足'],
  ['电光时代', '电磁线圈 电光枪 无人机', 'shoots', 6, '今晚全场由我供电'],
  ['星际时代', '等离子刃 星际飞弹 星际光炮', 'fights', 6, '我们的征途是星辰大海'],
  ['迷雾废土', '电锯 射钉枪 燃烧瓶', 'fights', 7, '捡来的破烂，也能称王'],
  ['毒沼密林', '荆棘 猪笼草 孢子囊', 'shoots', 7, '红伞伞，白杆杆，别乱吃'],
  ['冰封绝境', '冰锥 寒霜枪 大雪球', 'shoots', 11, '让僵尸们冷静一下'],
  ['赤火燎原', '熔岩巨口 喷火器 岩浆弹', 'fights', 8, '星星之火，烤得外焦里嫩'],
  ['雷暴苍穹', '雷神锤 风暴灯 雷鼓', 'shoots', 9, '今日天气：局部有雷'],
  ['虚空深渊', '虚空爪 棱镜 裂隙', 'shoots', 9, '你凝视深渊，深渊眨了眨眼'],
  ['竹海风云', '青锋刀 连珠弓 酒葫芦', 'fights', 10, '初入江湖，请多指教'],
  ['大漠孤烟', '弯刀 神灯 流沙罐', 'shoots', 10, '驼铃声里，刀光如月'],
  ['雪岭剑影', '玄铁重剑 飞针扇 金钟', 'fights', 11, '重剑无锋，专治不服'],
  ['水寨烟波', '鱼叉 突火枪 河豚', 'shoots', 7, '此河是我开，留下买路财'],
  ['皇城夜宴', '方天戟 爆竹 烟花', 'fights', 12, '今夜的烟花为你而放'],
  ['云海仙宫', '飞剑 玉笛 炼丹炉', 'fights', 12, '一人得道，战车升天'],
];

/** The eighteen stages in order. A stage is an era and the main level of the same number. */
export const STAGES = ROWS.map(([name, weapons, hero, bossId, copyWriting], index) => ({
  id: index + 1,
  timeline: Math.floor(index / ERAS) + 1,
  era: (index % ERAS) + 1,
  name,
  weaponNames: weapons.split(' '),
  heroShoots: hero === 'shoots',
  bossId,
  copyWriting,
}));
export type Stage = (typeof STAGES)[number];
