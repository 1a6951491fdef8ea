import { call, ref, refs } from '#engine';
import { MoveCarTipPopup } from '../../kv_main_js/upgrade/convoy/MoveCarTipPopup';
import { TextButton } from '../../kv_res/kit/buttons';
import { Sunk } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';

const popup = ref<MoveCarTipPopup>();
const cars = refs(2);

export const MoveCarTipPopupPrefab = (
  <node name="MoveCarTipPopup">
    <MoveCarTipPopup ref={popup} bgColor={Colors.shade} cars={cars} />
    <PopupFrame title="调整顺序" height={730}>
      <Sunk y={120} width={POPUP_INNER_WIDTH} height={350}>
        <node ref={cars[1]} x={-40} y={64}>
          <Picture frame="car/t1_1/car2" />
          <Picture frame="car/t1_1/battery2" />
        </node>
        <node ref={cars[0]} x={-40} y={-72}>
          <Picture frame="car/t1_1/car1" />
          <Picture frame="car/t1_1/battery1" />
          <Icon icon="hand" x={40} y={-44} size={110} />
        </node>
      </Sunk>
      <Text y={-104} text="上下拖动战车，调整武器顺序" size={32} />
      <Text y={-154} text="越靠下的战车越先迎敌" size={26} color={Colors.lilac} />
      <TextButton
        name="btnClose"
        y={-260}
        width={POPUP_INNER_WIDTH}
        height={117}
        hue="gold"
        text="知道了"
        onClick={call(popup, 'clickClose')}
      />
    </PopupFrame>
  </node>
);
