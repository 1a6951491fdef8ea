import { FILL, type Label, ref, refs, Widget } from '#engine';
import { Picture } from '../kit/Picture';
import { DarkText } from '../kit/Text';
import { Colors } from '../kit/theme';
import { GuideUI } from './GuideUI';

/** Each side of the shade is a strip that reaches beyond the edge of any screen. */
const REACH = 4000;
const SHADE = [
  { top: -REACH, left: -REACH, right: -REACH },
  { bottom: -REACH, left: -REACH, right: -REACH },
  { left: -REACH, top: 0, bottom: 0 },
  { right: -REACH, top: 0, bottom: 0 },
];
/** The ring around the hole is this thick. It hides the hole's square corners. */
const RING = 13;

const [mask, shade, finger, fingerTag, chat, bubble, tail] = refs(7);
const label = ref<Label>();

export const GuideUIPrefab = (
  <node name="GuideUI">
    <Widget {...FILL} />
    <GuideUI
      mask={mask}
      shade={shade}
      finger={finger}
      fingerTag={fingerTag}
      chat={chat}
      bubble={bubble}
      bubbleTail={tail}
      chatLabel={label}
    />
    <node ref={mask} name="mask">
      <node ref={shade}>
        <Widget {...FILL} />
        {SHADE.map((margins) => (
          <Picture frame="white" color={Colors.shade} width={REACH} height={REACH}>
            <Widget {...margins} />
          </Picture>
        ))}
      </node>
      <Picture frame="ui/ring">
        <Widget top={-RING} bottom={-RING} left={-RING} right={-RING} />
      </Picture>
    </node>
    <node ref={finger} name="finger">
      <node ref={fingerTag} y={170}>
        {/* Beside the middle, or it would cover the energy count above the first weapon's button. */}
        <Picture frame="ui/finger" x={56} angle={-25} />
      </node>
    </node>
    <node ref={chat} name="chat">
      <Picture ref={bubble} frame="ui/bubble" width={200} height={100}>
        <Picture ref={tail} frame="ui/bubble_tail" />
        <DarkText y={3} size={32} text="引导语" label={label} />
      </Picture>
    </node>
  </node>
);
