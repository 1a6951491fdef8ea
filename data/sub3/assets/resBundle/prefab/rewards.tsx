import { Particles, ref, refs, type Sprite } from '#engine';
import { RewardOne } from '../../main/Game/RewardOne';
import { Cost } from '../kit/Cost';
import { Picture } from '../kit/sheet';

export const heart = <Cost of="life" name="heart" y={-200} opacity={0} scale={1.5} />;

const rewardImg = ref<Sprite>();
const [trail, burst] = refs<Particles>(2);

export const rewardOne = (
  <node name="rewardOne">
    <RewardOne
      rewardImg={rewardImg}
      arrRewardImg={['ui/icon_refresh', 'ui/icon_hint', 'ui/icon_frozen', 'rewards/coin']}
      arrTuowei={[trail, burst]}
    />
    <Particles ref={trail} frames={['board/spark']} rate={60} speed={[0, 40]} lifetime={[0.15, 0.3]} trail />
    <Picture frame="rewards/coin" sprite={rewardImg} />
    <node>
      <Particles ref={burst} frames={['board/spark']} burst={6} speed={[400, 600]} lifetime={[0.1, 0.1]} />
    </node>
  </node>
);
