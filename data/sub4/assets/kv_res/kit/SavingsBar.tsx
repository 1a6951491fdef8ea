import { Component, type Label, type NodeProps, type ProgressBar, ref, type RefFor, stopTweens, tween } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';
import { Bar } from './Bar';
import { Icon } from './Picture';
import { Text } from './Text';

/** Shows how much of a price has been saved. */
export class Savings extends Component {
  bar!: ProgressBar;
  label!: Label;

  /** `gained` is the part of `coin` that has just been earned: the bar grows by it. */
  show(coin: number, price: number, gained = 0): void {
    const missing = price - coin;
    this.label.text = missing > 0 ? `还差${NumUtil.num2Str(missing)}` : '金币够了！';
    stopTweens(this.bar);
    this.bar.progress = Math.min(1, (coin - gained) / price);
    if (gained > 0) {
      tween(this.bar)
        .delay(0.6)
        .to(0.6, { progress: Math.min(1, coin / price) }, { easing: 'cubicOut' })
        .start();
    }
  }
}

export function SavingsBar({ savings, ...node }: NodeProps & { width: number; savings: RefFor<Savings> }) {
  const [bar, label] = [ref<ProgressBar>(), ref<Label>()];
  return (
    <node {...node}>
      <Savings ref={savings} bar={bar} label={label} />
      <Bar width={node.width} height={38} hue="gold" bar={bar}>
        <Text x={8} width={node.width - 60} size={24} label={label} />
      </Bar>
      <Icon icon="coin" x={-node.width / 2} size={60} />
    </node>
  );
}
