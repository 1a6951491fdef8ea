import { ref, type Skeleton } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { UIWin } from '../../main/UI/UIWin';
import { MainButton, QuietButton } from '../kit/buttons';
import { Bubble } from '../kit/panels';
import { ResultStage } from '../kit/ResultStage';
import { at, Figure, Full, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIWin>();
const [banner, figure] = [ref<Skeleton>(), ref<Skeleton>()];
const [stage, actor, buttons] = [ref(), ref(), ref()];

export default (
  <Full name="UIWin">
    <UIWin
      ref={screen}
      sp={banner}
      figure={figure}
      anctionType={AnctionType.Fly_TCB}
      OA_maskBg={stage}
      OA_maskBg_opacity={255}
      OA_content={actor}
      arrBottomNode={[buttons]}
    />
    <ResultStage
      ref={stage}
      backdrop="scene/win"
      props="scene/win_props"
      block="scene/win_block"
      blockAt={[546, 912]}
      floor={978}
      propsY={888}
      curtain={-46}
    />
    <Sheet name="content" edge="bottom">
      <node ref={actor} {...at(360, 972)}>
        <Figure skeleton={figure} scale={1.56} />
        <Bubble text="我现在强的可怕！" x={177} y={568} width={330} height={84} tailX={-57} />
      </node>
      {/* The time played, which is written at each win but not shown, and a place for a sticker beside it. */}
      <node name="nod_time">
        <node name="nod_biaoQingBao" />
        <node name="nod_passImg" opacity={0}>
          <Text name="lab_useTime" size={32} />
        </node>
      </node>
      <node ref={buttons} name="nod_button">
        <QuietButton name="btn_share" screen={screen} text="炫耀一下" active={false} />
        <MainButton name="btn_Next" screen={screen} text="下一关" />
      </node>
    </Sheet>
    <Sheet>
      <Figure name="过关啦!" skeleton={banner} figure="title/win" {...at(375, 232)} />
    </Sheet>
  </Full>
);
