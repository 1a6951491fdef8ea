import { call, type Label, ref, refs, RichText } from '#engine';
import { TextButton } from '../../../kv_res/kit/buttons';
import { Row, Slate, Sunk } from '../../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../../kv_res/kit/PopupFrame';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { EvolveTipPopup } from './EvolveTipPopup';

const WARNING =
  '<outline color=#000000 width=2>进化会<color=#FF0000>重置进度</color>，不过你拥<br/>有了<color=#00ff00>更先进的武器</color>，来一波<br/>降维打击吧！</outline>';
const ROWS: [IconName, string][] = [
  ['sword', '关卡'],
  ['bean', '能量增长等级'],
  ['heart', '英雄血量等级'],
  ['coin', '金币'],
];

const [popup, btnClose, waitLabel] = [ref<EvolveTipPopup>(), ref(), ref<Label>()];
const [before, after] = [refs<Label>(ROWS.length), refs<Label>(ROWS.length)];

export const EvolveTipPopupPrefab = (
  <node name="EvolveTipPopup">
    <EvolveTipPopup ref={popup} bgColor={Colors.shade} {...{ btnClose, waitLabel, before, after }} />
    <PopupFrame title="温馨提示" height={780}>
      <Slate y={244} width={POPUP_INNER_WIDTH - 4} height={168}>
        <node>
          <RichText text={WARNING} fontSize={36} lineHeight={48} />
        </node>
      </Slate>
      {ROWS.map(([icon, caption], index) => (
        <Row y={110 - 88 * index} width={POPUP_INNER_WIDTH} height={82}>
          <Icon icon={icon} x={-226} y={3} size={66} />
          <Text x={-188} y={3} text={caption} size={26} align="left" />
          <Text x={92} y={3} size={30} align="right" color={Colors.lilac} label={before[index]} />
          <Picture frame="ui/arrow_right" x={124} y={3} scale={0.46} />
          <Text x={156} y={3} size={30} align="left" color={Colors.amount} label={after[index]} />
        </Row>
      ))}
      <Sunk y={-282} width={POPUP_INNER_WIDTH - 12} height={100}>
        <Text size={46} color={Colors.lilac} label={waitLabel} />
      </Sunk>
      <TextButton
        ref={btnClose}
        name="btnClose"
        y={-282}
        width={POPUP_INNER_WIDTH}
        height={117}
        hue="gold"
        text="进化"
        onClick={call(popup, 'clickClose')}
      />
    </PopupFrame>
  </node>
);
