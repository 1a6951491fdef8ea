import { ref, type Skeleton } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { UILife } from '../../main/UI/UILife';
import { MainButton, PictureButton, QuietButton } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Frame, Title } from '../kit/panels';
import { at, Figure, Full, Picture, Shade, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UILife>();
const figure = ref<Skeleton>();
const [mask, content] = [ref(), ref()];

export default (
  <Full name="UILife" zIndex={999}>
    <UILife
      ref={screen}
      figure={figure}
      anctionType={AnctionType.Pop_ups}
      OA_maskBg={mask}
      OA_maskBg_opacity={242}
      OA_content={content}
    />
    <Shade ref={mask} />
    <Sheet ref={content} name="content">
      <Frame {...at(375, 803)} width={600} height={486} />
      <Figure skeleton={figure} {...at(424, 574)} scale={1.36} />
      <Picture frame="scene/lives_heart" {...at(375, 764)} />
      <Text text="+3" size={108} rim={TEXT_RIM.red} {...at(372, 760)} />
      <Text text="看视频立即获得体力+3" size={36} {...at(375, 949)} />
      <node name="bg">
        <Title text="体力不足" frame="title/lives" {...at(375, 240)} />
      </node>
      {/* Hidden: the quiet button below closes the popup. */}
      <PictureButton name="btn_close" screen={screen} frame="ui/button_close" {...at(657, 570)} active={false} />
      <QuietButton name="close" screen={screen} text="不了，谢谢" />
      <MainButton name="btn_Ad" screen={screen} text="补充体力" video />
    </Sheet>
  </Full>
);
