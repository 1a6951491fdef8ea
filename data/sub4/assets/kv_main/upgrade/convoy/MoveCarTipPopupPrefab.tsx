import { call, ref, refs } from '#engine';
import { TextButton } from '../../../kv_res/kit/buttons';
import { Sunk } from '../../../kv_res/kit/panels';
import { Icon, Picture } from '../../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../../kv_res/kit/PopupFrame';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { MoveCarTipPopup } from './MoveCarTipPopup';

const popup = ref<MoveCarTipPopup>();
const CARS = [
  ['car/t1_1/car1', 'car/t1_1/battery1'],
  ['car/t1_1/car2', 'car/t1_1/battery2'],
  ['car/t1_1/car3', 'car/t1_1/battery3'],
] as const;
const cars = refs(CARS.length);

export const MoveCarTipPopupPrefab = (
  <node name="MoveCarTipPopup">
    <MoveCarTipPopup ref={popup} bgColor={Colors.shade} cars={cars} />
    <PopupFrame title="调整顺序" height={866}>
      <Sunk y={120} width={POPUP_INNER_WIDTH} height={486}>
        {CARS.map(([body, weapon], floor) => (
          <node ref={cars[floor]} x={-40} y={136 * (floor - 1) - 4}>
            <Picture frame={body} />
            <Picture frame={weapon} />
            {floor === CARS.length - 1 && <Icon icon="hand" x={40} y={-44} size={110} />}
          </node>
        ))}
      </Sunk>
      <Text y={-172} text="上下拖动战车，调整武器顺序" size={32} />
      <Text y={-222} text="最下层先挨打，把最结实的放下面" size={26} color={Colors.lilac} />
      <TextButton
        name="btnClose"
        y={-328}
        width={POPUP_INNER_WIDTH}
        height={117}
        hue="gold"
        text="知道了"
        onClick={call(popup, 'clickClose')}
      />
    </PopupFrame>
  </node>
);
