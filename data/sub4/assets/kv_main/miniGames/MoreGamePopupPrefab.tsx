import { call, type Label, Layout, Mask, ref, refs, ScrollView, type Sprite } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Sunk } from '../../kv_res/kit/panels';
import { Picture } from '../../kv_res/kit/Picture';
import { PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Colors } from '../../kv_res/kit/theme';
import { MiniGameItem } from './MiniGameItem';
import { MoreGamePopup } from './MoreGamePopup';

const CARD = { width: 612, height: 252 };
/** The list's height cuts the fourth card, so that the player sees that the list scrolls. */
const LIST = { width: 620, height: 940 };

const [popup, item] = [ref<MoreGamePopup>(), ref<MiniGameItem>()];
const [miniGameItem, content, btnStart, btnVideo] = refs(4);
const [spTitle, spGameIcon] = refs<Sprite>(2);
const lbState = ref<Label>();

const card = (
  <Picture ref={miniGameItem} name="miniGameItem" active={false} frame="ui/panel" color={Colors.ink} {...CARD}>
    <MiniGameItem ref={item} {...{ spTitle, spGameIcon, btnStart, btnVideo, lbState }} />
    <Picture sprite={spGameIcon} frame="moreGame/game1" />
    <Picture sprite={spTitle} frame="moreGame/title_1" x={-144} y={80} />
    <TextButton
      ref={btnStart}
      name="btnStart"
      x={200}
      y={-70}
      width={184}
      height={89}
      hue="gold"
      text=""
      label={lbState}
      onClick={call(item, 'onBtnStartGame')}
    >
      <VideoMark ref={btnVideo} x={72} y={38} />
    </TextButton>
  </Picture>
);

export const MoreGamePopupPrefab = (
  <node name="MoreGamePopup">
    <MoreGamePopup ref={popup} bgColor={Colors.shade} miniGameItem={miniGameItem} content={content} />
    <PopupFrame y={-30} width={672} height={1040} title="更多玩法" hue="violet" onClose={call(popup, 'onBtnClose')}>
      <Sunk y={-14} width={LIST.width + 8} height={LIST.height + 12} />
      <node name="list" y={-14} {...LIST}>
        <Mask />
        <ScrollView content={content} />
        <node ref={content} name="content" y={LIST.height / 2} anchorY={1} width={LIST.width}>
          <Layout type="column" spacingY={12} paddingY={12} />
        </node>
        {card}
      </node>
    </PopupFrame>
  </node>
);
