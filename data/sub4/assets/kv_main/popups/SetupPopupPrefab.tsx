import { type Call, call, type Label, ref, type RefFor, refs, type Toggle } from '#engine';
import { IconButton } from '../../kv_res/kit/buttons';
import { Row } from '../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { CustomButton } from '../../QoLibs/widgets/CustomButton';
import { CustomToggle } from '../../QoLibs/widgets/CustomToggle';
import { SetupPopup } from './SetupPopup';

interface SwitchProps {
  name: string;
  y: number;
  icon: IconName;
  caption: string;
  ref: RefFor<Toggle>;
  onCheck: Call;
}

/** A labelled on/off switch. The whole row is its touch area. */
function Switch({ icon, caption, ref: toggle, onCheck, ...row }: SwitchProps) {
  const [on, off] = refs(2);
  return (
    <Row {...row} width={POPUP_INNER_WIDTH} height={125}>
      <CustomToggle ref={toggle} checkMark={on} unCheckMark={off} checks={[onCheck]} pressedScale={0.98} />
      <CustomButton />
      <Icon icon={icon} x={-201} y={3} size={96} />
      <Text x={-143} y={3} text={caption} size={38} align="left" />
      <Picture ref={on} name="Checkmark" frame="ui/toggle_on" x={166} y={5} />
      <Picture ref={off} name="Sprite" frame="ui/toggle_off" x={166} y={5} />
    </Row>
  );
}

const popup = ref<SetupPopup>();
const [music, effect, angel] = refs<Toggle>(3);
const uid = ref<Label>();
const adButton = ref();

export const SetupPopupPrefab = (
  <node name="SetupPopup">
    <SetupPopup
      ref={popup}
      bgColor={Colors.shade}
      music={music}
      effect={effect}
      angel={angel}
      uidLabel={uid}
      btnAd={adButton}
    />
    <PopupFrame y={-4} height={573} title="设置" onClose={call(popup, 'onBtnClose')}>
      <Switch ref={music} name="music" y={158} icon="music" caption="音乐" onCheck={call(popup, 'onCheckMusic')} />
      <Switch ref={effect} name="effect" y={30} icon="sound" caption="音效" onCheck={call(popup, 'onCheckEffect')} />
      <Switch
        ref={angel}
        name="angel"
        y={-98}
        icon="protractor"
        caption="量角器"
        onCheck={call(popup, 'onCheckAngel')}
      />
      <Text x={-46} y={-216} width={430} size={24} color={Colors.lilac} label={uid} />
      <IconButton
        name="btnCopy"
        x={222}
        y={-215}
        hue="violet"
        icon="copy"
        size={92}
        onClick={call(popup, 'onBtnCopy')}
      />
      <IconButton
        ref={adButton}
        name="btnAd"
        y={-350}
        hue="red"
        icon="video"
        size={92}
        onClick={call(popup, 'onBtnAd')}
      />
    </PopupFrame>
  </node>
);
