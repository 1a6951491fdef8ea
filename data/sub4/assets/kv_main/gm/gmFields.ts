import { userData } from '../../QoC/UserData';

/**
 * The GM form's fields in display order. A non-numeric text is refused, except in an `optional` field, where it counts
 * as 0.
 */
export const GM_FIELDS = [
  { name: 'coinEt', caption: '金币', read: () => userData.coin },
  { name: 'diamondEt', caption: '钻石', read: () => userData.diamond },
  { name: 'levelEt', caption: '关卡', read: () => userData.level },
  { name: 'eraEt', caption: '时代', read: () => userData.proEra },
  { name: 'gameCountEt', caption: '游戏局数', read: () => userData.gameCount },
  { name: 'foodLvEt', caption: '能量等级', read: () => userData.foodSpeedLv },
  { name: 'foodAdEt', caption: '能量视频', read: () => userData.foodAdSum },
  { name: 'timeLine', caption: '宇宙', read: () => userData.proTimeline },
  { name: 'silverEt', caption: '氪银', read: () => userData.silver },
  { name: 'dungeonEnegenLv', caption: '副本能量', read: () => userData.GMdungeonEnegenLv, optional: true },
  { name: 'sideGameModeEt', caption: '闯关关卡', read: () => userData.sideGameGMMode, optional: true },
  { name: 'pullerGameModeEt', caption: '拔销关卡', read: () => userData.pullerGameGMMode, optional: true },
] as const;

export type GmField = (typeof GM_FIELDS)[number]['name'];
