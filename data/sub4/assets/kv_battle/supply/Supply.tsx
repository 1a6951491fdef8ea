import { call, ref, Skeleton } from '#engine';
import { TouchArea } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import type { BattleParts } from '../convoy/battleParts';
import { WeaponSupply } from './WeaponSupply';

/**
 * The supply crate, which lands on the roadside. Until then its touch area reaches up past the parachute: a finger comes
 * late to what falls so fast.
 */
export function Supply({ parts }: { parts: BattleParts }) {
  const supply = ref<WeaponSupply>();
  const crate = ref();
  const figure = ref<Skeleton>();
  return (
    <node name="supply">
      <WeaponSupply ref={supply} weaponSupplyNode={crate} crateFigure={figure} fireButtons={parts.fireButtons} />
      <TouchArea
        ref={crate}
        name="crate"
        width={150}
        height={320}
        anchorY={75 / 320}
        active={false}
        onClick={call(supply, 'onBtnWeaponSupply')}
      >
        <node name="Anim">
          <Skeleton ref={figure} figure="battle/crate" animation="falling" />
        </node>
        <VideoMark x={44} y={30} />
      </TouchArea>
    </node>
  );
}
