import { type Node, type NodeProps, ref } from '#engine';
import { RedDot } from '../../../kv_res/kit/marks';
import { type Savings, SavingsBar } from '../../../kv_res/kit/SavingsBar';
import { userData } from '../../../QoC/UserData';
import { MenuTitle } from '../../pageLayout/PageMenu';
import { PlayerView } from '../PlayerView';
import { RedDotUtil } from '../RedDotUtil';

const TITLE_X = -130;

class EvolveGoal extends PlayerView {
  title!: Node;
  savings!: Savings;
  redDot!: Node;

  protected refresh(): void {
    const price = userData.evolutionPrice;
    this.title.x = price === undefined ? 0 : TITLE_X;
    this.savings.node.active = price !== undefined;
    if (price !== undefined) this.savings.show(userData.coin, price);
    this.redDot.active = RedDotUtil.checkEvolve();
  }
}

/** The evolve page's title in the menu: says on every page what the player saves for, and how far it is. */
export function EvolveTitle({ title: text, ...node }: NodeProps & { title: string }) {
  const [title, redDot] = [ref(), ref()];
  const savings = ref<Savings>();
  return (
    <node name="title" {...node}>
      <EvolveGoal title={title} savings={savings} redDot={redDot} />
      <MenuTitle ref={title} title={text} />
      <SavingsBar savings={savings} x={46} width={210} />
      <RedDot ref={redDot} x={158} y={30} />
    </node>
  );
}
