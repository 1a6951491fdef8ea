import { ref, refs, type Skeleton } from '#engine';
import { PropEnum } from '../../main/Game/props';
import { SIGN_REWARDS } from '../../main/UI/UISign';
import { UISignReward } from '../../main/UI/UISignReward';
import { MainButton } from '../kit/buttons';
import { popup } from '../kit/popup';
import { Prize } from '../kit/prizes';
import { at, Figure, Full } from '../kit/sheet';

const screen = ref<UISignReward>();
const box = ref<Skeleton>();
const [coins, props] = refs(2);
const { opening, Popup } = popup(242);
const gift = SIGN_REWARDS.at(-1)!;

export default (
  <Full name="UISignReward">
    <UISignReward ref={screen} spLihe={box} arrReward={[coins, props]} {...opening} />
    <Popup>
      <Figure skeleton={box} figure="rewards/gift" {...at(375, 880)} scale={1.5} />
      <node ref={coins} {...at(225, 400)}>
        <Prize frame="rewards/prize_coin" amount={gift.coin} />
      </node>
      <node ref={props} {...at(525, 400)}>
        <Prize frame="rewards/prize_frozen" amount={gift.props[PropEnum.addAiXin]} />
      </node>
      <MainButton name="btn_ok" screen={screen} text="OK" />
    </Popup>
  </Full>
);
