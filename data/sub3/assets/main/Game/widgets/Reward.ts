import { App } from '../../Core/App';
import { PROP_COUNTERS, type PropEnum } from '../props';

export interface Reward {
  coin: number;
  props: Partial<Record<PropEnum, number>>;
}

export const propsOf = ({ props }: Reward): [prop: PropEnum, count: number][] =>
  Object.entries(props).map(([prop, count]) => [Number(prop) as PropEnum, count]);

export function grantReward(reward: Reward): void {
  App.gameData.coin += reward.coin;
  for (const [prop, count] of propsOf(reward)) App.gameData[PROP_COUNTERS[prop]] += count;
}
