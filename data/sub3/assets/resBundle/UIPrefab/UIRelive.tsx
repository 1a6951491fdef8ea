import { ref } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { Plight } from '../../main/UI/Plight';
import { UIRelive } from '../../main/UI/UIRelive';
import { MainButton, QuietButton } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Bubble, Frame, Row, Title } from '../kit/panels';
import { at, Figure, Full, Picture, Shade, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIRelive>();
const plight = ref<Plight>();
const [mask, content, sps, sps3] = [ref(), ref(), ref(), ref()];

export default (
  <Full name="UIRelive">
    <UIRelive
      ref={screen}
      plight={plight}
      anctionType={AnctionType.Pop_ups}
      OA_maskBg={mask}
      OA_maskBg_opacity={205}
      OA_content={content}
    />
    <Shade ref={mask} />
    <Sheet ref={content} name="content">
      <Plight ref={plight} sps={sps} sps3={sps3} />
      <Frame {...at(375, 670)} width={600} height={740} />
      <Picture ref={sps} name="sps" frame="scene/revive_push" {...at(375, 630)}>
        <Figure x={-120} y={-200} scale={1.22} />
        <Bubble text="好心人救一下啊~" x={40} y={181} width={316} height={74} tailX={-90} />
      </Picture>
      <Picture ref={sps3} name="sps3" frame="scene/revive_plank" {...at(375, 630)}>
        <Figure x={111} y={-200} scaleX={-1.22} scaleY={1.22} />
        <Bubble text="好心人救一下啊~" x={83} y={181} width={316} height={74} tailX={22} />
      </Picture>
      <Row {...at(375, 942)} width={524} height={96}>
        <Picture frame="ui/stopwatch" x={-205} y={4} />
        <Text text="增加关卡倒计时" size={36} x={-32} y={2} />
        <Text text="+30S" size={50} color="#7dff8a" rim={TEXT_RIM.green} x={175} y={3} width={140} />
      </Row>
      <node name="Img_dj_di">
        <Title name="Img_dj_titledi" text="顶不住啦！" frame="title/revive" {...at(375, 300)} />
      </node>
      <QuietButton name="btnClose" screen={screen} text="见死不救" />
      <MainButton name="btnAdRelive" screen={screen} text="我来助你！" video />
    </Sheet>
  </Full>
);
