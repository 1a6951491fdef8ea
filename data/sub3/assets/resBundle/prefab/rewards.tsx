import { Particles } from '#engine';
import { Picture } from '../kit/sheet';

export const heart = <Picture name="heart" frame="ui/heart" y={-200} opacity={0} />;

export const rewardOne = (
  <Picture name="rewardOne" frame="later/coin" opacity={0}>
    <node>
      <Particles frames={['board/spark']} burst={5} />
    </node>
  </Picture>
);
