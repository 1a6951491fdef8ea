export interface GuideInfo {
  /** Also the guide's bit in `userData.weakGuide`, so a saved guide's id is at most 30. */
  readonly id: number;
  /** Node names from the overlay's parent down to the target; unnamed levels may lie between them. */
  readonly nodePath?: string;
  readonly showFinger: boolean;
  readonly text?: string;
  /** A weak guide lets touches through everywhere, not only through the hole. */
  readonly weak: boolean;
}

const guide = (id: number, nodePath: string, text: string, weak = false): GuideInfo => ({
  id,
  nodePath,
  showFinger: true,
  text,
  weak,
});

// A guide that waits for a purchase is weak, so that a player who spends the coins elsewhere is never locked in.
const GUIDES = [
  guide(1, 'Fire0', '点击添加武器！', true),
  guide(3, 'foodRow/btnUpgrade', '升级后能量涨得更快！', true),
  guide(4, 'foodRow/btnUpgrade', '按住不放，连续升级！', true),
  guide(5, 'cars/car2/unlockBtn', '解锁新的武器！', true),
  guide(10, 'btnDrawOne', '第一次抽卡免费！'),
  guide(20, '底部空间/cards', '技能开放啦！'),
  guide(21, 'skillToggle', '来看看技能吧！'),
  guide(22, 'btnDrawOne', '抽取你的第一个技能！'),
  guide(23, 'list/content', '点击技能查看详情'),
  guide(24, 'btnOperate', '装备后即可在战斗中使用'),
  guide(26, 'dungeon1/btnStart', '挑战副本，赢取奖励！'),
  guide(27, '底部空间/dungeons', '副本开放啦！'),
  guide(100, '底部空间/upgrade', '用金币让战车变强！'),
  guide(104, '底部空间/cards', '卡牌开放啦！'),
];

/** The target and text of each guide. */
export class GuideConfig {
  static getGuideInfo(id: number): GuideInfo | undefined {
    return GUIDES.find((info) => info.id === id);
  }
}
