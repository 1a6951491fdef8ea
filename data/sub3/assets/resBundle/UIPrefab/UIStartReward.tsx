import { Layout, ref, type Skeleton } from '#engine';
import { RewardBox } from '../../main/Game/widgets/RewardBox';
import { UIStartReward } from '../../main/UI/UIStartReward';
import { MainButton, QuietButton } from '../kit/buttons';
import { Heading, popup } from '../kit/popup';
import { Prize, PRIZE_PICTURES } from '../kit/prizes';
import { at, Figure, Full } from '../kit/sheet';

const screen = ref<UIStartReward>();
const rewardBox = ref<RewardBox>();
const spBox = ref<Skeleton>();
const slots = ref();
const { opening, Popup } = popup(236);

export default (
  <Full name="UIStartReward">
    <UIStartReward ref={screen} rewardBox={rewardBox} {...opening} />
    <Popup>
      <Heading text="START REWARD" y={220} width={660} />
      <node name="rewardBox" {...at(375, 930)}>
        <RewardBox ref={rewardBox} spBox={spBox} content={slots} arrRewardImg={PRIZE_PICTURES} />
        <Figure skeleton={spBox} figure="rewards/gift" scale={1.5} />
        <node ref={slots} name="content" y={150}>
          <Layout />
          <node name="slot" width={100}>
            <Prize name="move" frame="rewards/prize_coin" />
          </node>
        </node>
      </node>
      <node name="nod_adBtn">
        <MainButton name="btn_ad" screen={screen} text="Get" video />
        <QuietButton name="btn_no" screen={screen} text="No,thanks" />
      </node>
    </Popup>
  </Full>
);
