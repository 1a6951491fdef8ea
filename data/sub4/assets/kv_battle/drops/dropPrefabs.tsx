import { call, type Prefab, ref, Skeleton } from '#engine';
import { AnimNode } from '../../kv_battle_js/core/GameConst';
import { DropEnegyItemCtl } from '../../kv_battle_js/drops/DropEnegyItemCtl';
import { IncomeCoin } from '../../kv_battle_js/drops/IncomeCoin';
import { TouchArea } from '../../kv_res/kit/buttons';
import { Picture } from '../../kv_res/kit/Picture';

export function dropPrefabs(): Prefab[] {
  const bean = ref<DropEnegyItemCtl>();
  return [
    <node name={AnimNode.INCOME_COIN}>
      <IncomeCoin />
      <Picture frame="battle/coin" />
    </node>,
    <Picture name={AnimNode.ENERGY_ITEM} frame="battle/energy" />,
    <node name={AnimNode.DROP_ENERGY}>
      <DropEnegyItemCtl ref={bean} />
      <TouchArea name="bean" width={120} height={120} onClick={call(bean, 'onClick')}>
        <Skeleton figure="battle/bean" animation="animation" />
      </TouchArea>
    </node>,
  ];
}
