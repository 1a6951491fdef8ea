import { ref, refs, type Skeleton } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { UILose } from '../../main/UI/UILose';
import { IconButton, MainButton } from '../kit/buttons';
import { Bubble, Sign } from '../kit/panels';
import { ResultStage } from '../kit/ResultStage';
import { at, Figure, Full, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UILose>();
const [banner, figure] = [ref<Skeleton>(), ref<Skeleton>()];
const [stage, actor] = refs(2);
const buttons = refs(3);
const small = { screen, width: 300, height: 84 };

export default (
  <Full name="UILose">
    <UILose
      ref={screen}
      sp={banner}
      figure={figure}
      anctionType={AnctionType.Fly_TCB}
      OA_maskBg={stage}
      OA_maskBg_opacity={255}
      OA_content={actor}
      arrBottomNode={buttons}
    />
    <ResultStage
      ref={stage}
      backdrop="scene/lose"
      props="scene/lose_props"
      block="scene/lose_block"
      blockAt={[570, 736]}
      floor={930}
      propsY={800}
      curtain={0}
    />
    <Sheet name="content" edge="bottom">
      <node ref={actor} {...at(392, 928)}>
        <Figure skeleton={figure} scale={1.5} />
        <Bubble text="扶我起来我还能扛..." x={-16} y={422} width={400} height={88} tailX={-76} />
      </node>
      <Sign name="Img_js_blackdi" {...at(375, 400)} width={220} height={56}>
        <Text name="lab_today" size={32} y={2} width={200} />
      </Sign>
      <MainButton ref={buttons[0]} name="btn_replay" screen={screen} text="再次挑战" {...at(375, 1131)} />
      <IconButton
        ref={buttons[1]}
        name="btn_ok"
        colour="violet"
        icon="ui/icon_home"
        text="返回主页"
        {...at(210, 1268)}
        {...small}
      />
      <IconButton
        ref={buttons[2]}
        name="btn_share"
        colour="blue"
        icon="ui/icon_share"
        text="喊朋友试试"
        {...at(540, 1268)}
        {...small}
      />
    </Sheet>
    <Sheet>
      <Figure name="失败了" skeleton={banner} figure="title/lose" {...at(375, 236)} />
    </Sheet>
  </Full>
);
