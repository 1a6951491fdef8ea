/** The values of every `rewardType` field. For a card or a skill the row's `rewardNum` holds the item's id. */
export const RewardType = { COIN: 1, DIAMOND: 2, SILVER: 3, CARD: 4, SKILL: 5 } as const;
export type RewardType = (typeof RewardType)[keyof typeof RewardType];
