import { call, type Label, Layout, ref, refs, type Sprite } from '#engine';
import { TextButton, TouchArea, type TouchAreaProps } from '../../kv_res/kit/buttons';
import { CreamPlate, Sunk } from '../../kv_res/kit/panels';
import { Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { DarkText, Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { BossLevelPopup } from './BossLevelPopup';
import { EntryCount } from './EntryCount';
import type { EntryCounter } from './EntryCounter';

const PICTURE_Y = 226;
const LEVEL_Y = 66;

const [popup, counter] = [ref<BossLevelPopup>(), ref<EntryCounter>()];
const [lbTitle, lblLevel, lblDesc, lblReward] = refs<Label>(4);
const [spPicture, spCurrency] = refs<Sprite>(2);
const [leftNode, rightNode] = refs(2);

const Arrow = ({ side, ...area }: TouchAreaProps & { side: -1 | 1 }) => (
  <TouchArea {...area} x={224 * side} y={LEVEL_Y} width={96} height={96}>
    <Picture frame={side < 0 ? 'ui/arrow_left' : 'ui/arrow_right'} />
  </TouchArea>
);

export default (
  <node name="BossLevelPopup">
    <BossLevelPopup
      ref={popup}
      bgColor={Colors.shade}
      {...{ lbTitle, spPicture, lblLevel, lblDesc, lblReward, spCurrency, counter, leftNode, rightNode }}
    />
    <PopupFrame height={780} title="" hue="red" titleLabel={lbTitle} onClose={call(popup, 'onBtnClose')}>
      <Picture y={PICTURE_Y} frame="ui/panel" color={Colors.ink} width={POPUP_INNER_WIDTH} height={198} />
      <Picture y={PICTURE_Y} frame="dungeon/bg1" scale={0.768} sprite={spPicture} />
      <CreamPlate y={LEVEL_Y} width={320} height={84}>
        <DarkText y={4} size={40} label={lblLevel} />
      </CreamPlate>
      <Arrow ref={leftNode} name="btnLeft" side={-1} onClick={call(popup, 'onBtnLeft')} />
      <Arrow ref={rightNode} name="btnRight" side={1} onClick={call(popup, 'onBtnRight')} />
      <Text y={-34} width={POPUP_INNER_WIDTH - 40} wrap size={28} color={Colors.lilac} label={lblDesc} />
      <Sunk y={-146} width={POPUP_INNER_WIDTH - 4} height={104}>
        <node name="reward">
          <Layout spacingX={12} />
          <Text text="奖励" size={32} />
          <Picture frame="currency/2" width={76} height={76} sprite={spCurrency} />
          <Text size={46} color={Colors.amount} label={lblReward} />
        </node>
      </Sunk>
      <TextButton
        name="btnConfirm"
        y={-282}
        width={POPUP_INNER_WIDTH}
        height={117}
        hue="gold"
        onClick={call(popup, 'onBtnConfirm')}
      >
        <EntryCount counter={counter}>
          <Text text="挑战" size={46} />
          <node width={16} />
        </EntryCount>
      </TextButton>
    </PopupFrame>
  </node>
);
