import { FILL, type Label, ref, refs, Widget } from '#engine';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { Picture } from '../../kv_res/kit/Picture';
import { DarkText } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';

/** Four strips of the given thickness around the parent's rectangle. */
const Surround = ({ thickness, color }: { thickness: number; color: string }) => {
  const out = -thickness;
  const sides = [
    { top: out, left: out, right: out },
    { bottom: out, left: out, right: out },
    { left: out, top: 0, bottom: 0 },
    { right: out, top: 0, bottom: 0 },
  ];
  return (
    <>
      {sides.map((margins) => (
        <Picture frame="white" color={color} width={thickness} height={thickness}>
          <Widget {...margins} />
        </Picture>
      ))}
    </>
  );
};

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
        <Surround thickness={4000} color={Colors.shade} />
      </node>
      <Surround thickness={5} color="#ffe83a" />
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
