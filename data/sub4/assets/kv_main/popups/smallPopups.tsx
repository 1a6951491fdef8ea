// Popups of one picture, one line and a button or two.
import { call, type Label, ref } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { Row } from '../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text, type TextProps } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { FloatAnim } from '../../QoLibs/widgets/FloatAnim';
import { AdvertisePopup } from './AdvertisePopup';
import { CustomSliderPopup } from './CustomSliderPopup';
import { DoubleRewardPopup } from './DoubleRewardPopup';
import { PausePopup } from './PausePopup';

const HEIGHT = 540;
const BUTTON = { y: -176, width: POPUP_INNER_WIDTH, height: 112 };
const HALF_BUTTON = { ...BUTTON, width: 260 };

const Subject = ({ icon, ...line }: { icon: IconName } & TextProps) => (
  <Row y={52} width={POPUP_INNER_WIDTH} height={310}>
    <Picture frame="ui/disc" y={42} width={180} height={180} color="#ffffff1c" />
    <Icon icon={icon} y={36} size={150}>
      <FloatAnim timer={2} distance={10} />
    </Icon>
    <Text y={-96} width={POPUP_INNER_WIDTH - 50} {...line} />
  </Row>
);

const pause = ref<PausePopup>();

export const PausePopupPrefab = (
  <node name="PausePopup">
    <PausePopup ref={pause} bgColor={Colors.shade} />
    <PopupFrame height={HEIGHT} title="提示" onClose={call(pause, 'onBtnClose')}>
      <Subject icon="sword" text="是否结束战斗？" size={42} />
      <TextButton name="btnConfirm" {...BUTTON} hue="red" text="确定" onClick={call(pause, 'onBtnConfirm')} />
    </PopupFrame>
  </node>
);

const double = ref<DoubleRewardPopup>();
const diamonds = ref<Label>();

export const DoubleRewardPopupPrefab = (
  <node name="DoubleRewardPopup">
    <DoubleRewardPopup ref={double} bgColor={Colors.shade} rewardLabel={diamonds} />
    <PopupFrame height={HEIGHT} title="提示" hue="gold" onClose={call(double, 'onBtnClose')}>
      <Subject icon="gems" text="+0" size={56} label={diamonds} />
      <TextButton
        name="btnGet"
        {...HALF_BUTTON}
        x={-138}
        hue="green"
        text="领 取"
        onClick={call(double, 'onBtnGetReward')}
      />
      <TextButton
        name="btnDouble"
        {...HALF_BUTTON}
        x={138}
        hue="gold"
        text="钻石x2"
        video
        onClick={call(double, 'onBtnGetDouble')}
      />
    </PopupFrame>
  </node>
);

const slider = ref<CustomSliderPopup>();
const coins = ref<Label>();
const action = ref<Label>();

export const CustomSliderPopupPrefab = (
  <node name="CustomSliderPopup">
    <CustomSliderPopup ref={slider} bgColor={Colors.shade} rewardLabel={coins} btnLabel={action} />
    <PopupFrame height={HEIGHT} title="侧边栏奖励" hue="pink" onClose={call(slider, 'onBtnRemove')}>
      <Subject icon="gift" size={46} label={coins} />
      <TextButton name="btnGet" {...BUTTON} hue="green" text="" label={action} onClick={call(slider, 'onBtnGet')} />
    </PopupFrame>
  </node>
);

const advertise = ref<AdvertisePopup>();

export const AdvertisePopupPrefab = (
  <node name="AdvertisePopup">
    <AdvertisePopup ref={advertise} bgColor={Colors.shade} />
    <PopupFrame height={HEIGHT} title="广告说明" onClose={call(advertise, 'onBtnClose')}>
      <Subject icon="video" text="带此标记的按钮需观看一段视频" size={32} />
      <TextButton name="btnConfirm" {...BUTTON} hue="blue" text="确定" onClick={call(advertise, 'onBtnClose')} />
    </PopupFrame>
  </node>
);
