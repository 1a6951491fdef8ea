import { call, type Label, type ProgressBar, ref, refs, type Sprite } from '#engine';
import { Bar } from '../../../kv_res/kit/Bar';
import { TextButton } from '../../../kv_res/kit/buttons';
import { Row } from '../../../kv_res/kit/panels';
import { Picture } from '../../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../../kv_res/kit/PopupFrame';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { SkillInfoPopup } from './SkillInfoPopup';

const BUTTON = { y: -206, width: 260, height: 112 };

const [popup, spSkill, chipBar, btnUpgrade] = [ref<SkillInfoPopup>(), ref<Sprite>(), ref<ProgressBar>(), ref()];
const [lblSkillName, lblLevel, lblProperty, lblChipCount, lblOperate] = refs<Label>(5);

export const SkillInfoPopupPrefab = (
  <node name="SkillInfoPopup">
    <SkillInfoPopup
      ref={popup}
      {...{ spSkill, lblSkillName, lblLevel, lblProperty, lblChipCount, chipBar, lblOperate, btnUpgrade }}
    />
    <PopupFrame height={600} title="技能详情" onClose={call(popup, 'removeUI')} silentClose>
      <Picture frame="icon/skiilIcon_1" x={-178} y={146} width={180} height={180} sprite={spSkill} />
      <Text x={-66} y={184} width={230} size={46} align="left" label={lblSkillName} />
      <Text x={266} y={180} size={34} align="right" color={Colors.amount} label={lblLevel} />
      <Bar x={101} y={110} width={334} height={42} hue="green" bar={chipBar}>
        <Text name="lblChipCount" size={26} label={lblChipCount} />
      </Bar>
      <Row y={-46} width={POPUP_INNER_WIDTH} height={180}>
        <Text name="lblProperty" y={3} width={POPUP_INNER_WIDTH - 56} wrap size={30} label={lblProperty} />
      </Row>
      <TextButton
        name="btnOperate"
        {...BUTTON}
        x={-138}
        hue="gold"
        text=""
        label={lblOperate}
        onClick={call(popup, 'onOperate')}
      />
      <TextButton
        ref={btnUpgrade}
        name="btnUpgrade"
        {...BUTTON}
        x={138}
        hue="green"
        text="升级"
        onClick={call(popup, 'onUpgrade')}
      />
    </PopupFrame>
  </node>
);
