import { type PictureName, pictureNamed } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { Counts } from '../../QoC/record/GameRecord';
import type { CardQuality, LevelStep } from '../../QoC/rows/itemRows';
import { userData } from '../../QoC/UserData';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';

/** What differs between cards and skills; both are owned, listed and upgraded by the same code. */
export interface ItemKind {
  readonly key: 'cards' | 'skills';
  /** The detail popup's path, and the parameter name under which that popup takes the id. */
  readonly infoPopup: { path: PrefabPath<'kv_main'>; idKey: string };
  /** Spare copies by id. The keys are the items that the player owns. */
  spares(): Counts;
  level(id: number): number;
  /** How many levels the item has. A server's item may have fewer than there are steps. */
  levels(id: number): number;
  step(level: number): LevelStep | undefined;
  isNew(id: number): boolean;
  markNew(id: number): void;
  markSeen(id: number): void;
  name(id: number): string;
  icon(id: number): PictureName;
  readonly levelPrefix: string;
}

export const CARDS: ItemKind = {
  key: 'cards',
  infoPopup: { path: 'popup/CardInfoPopup', idKey: 'cardId' },
  spares: () => userData.cards,
  level: (id) => userData.getCardLevel(id),
  levels: (id) => GameConfig.getCardInfo(id)?.statsNum.length ?? 0,
  step: GameConfig.getCardNumInfo,
  isNew: userData.hasNewCard,
  markNew: userData.addNewCard,
  markSeen: userData.removeNewCard,
  name: (id) => GameConfig.getCardInfo(id)?.name ?? '',
  icon: (id) => pictureNamed(`icon/${id}`),
  levelPrefix: '等级 ',
};

export const SKILLS: ItemKind = {
  key: 'skills',
  infoPopup: { path: 'popup/SkillInfoPopup', idKey: 'skillId' },
  spares: () => userData.skills,
  level: (id) => userData.getSkillLevel(id),
  levels: (id) => GameConfig.getSkillInfo(id)?.statsNum.length ?? 0,
  step: GameConfig.getSkillNumInfo,
  isNew: userData.hasNewSkill,
  markNew: userData.addNewSkill,
  markSeen: userData.removeNewSkill,
  name: (id) => GameConfig.getSkillInfo(id)?.desc ?? '',
  icon: (id) => pictureNamed(`icon/skiilIcon_${id}`),
  levelPrefix: 'lv.',
};

export const CARD_QUALITIES: Readonly<Record<CardQuality, { name: string; color: string }>> = {
  1: { name: '普通', color: '#b8bcbb' },
  2: { name: '稀有', color: '#2792ff' },
  3: { name: '史诗', color: '#b026ff' },
  4: { name: '传说', color: '#ffae21' },
};

export const cardQuality = (cardId: number): CardQuality => GameConfig.getCardInfo(cardId)?.quality ?? 1;

/** An item's progress towards its next level, for the bar and the upgrade arrow. */
export function upgradeProgress(kind: ItemKind, id: number) {
  const spare = kind.spares()[id] ?? 0;
  const level = kind.level(id);
  const needed = kind.step(level)?.nextLevelNum ?? -1;
  const isTop = needed < 0 || level >= kind.levels(id);
  return {
    isTop,
    canUpgrade: !isTop && spare >= needed,
    share: isTop ? 0 : spare / needed,
    text: isTop ? '已满' : `${spare}/${needed}`,
  };
}
