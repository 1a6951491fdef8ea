import { call, type Prefab, ref, Skeleton } from '#engine';
import { TouchArea } from '../../kv_res/kit/buttons';
import { Picture } from '../../kv_res/kit/Picture';
import { AnimNode } from '../core/GameConst';
import { DropEnegyItemCtl } from './DropEnegyItemCtl';
import { IncomeCoin } from './IncomeCoin';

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
