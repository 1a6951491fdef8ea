import { BlockInput, DESIGN_HEIGHT, DESIGN_WIDTH, Skeleton } from '#engine';
import { BgFit } from '../QoLibs/widgets/BgFit';

export const BattleLoadingUI = (
  <node name="BattleLoadingUI" width={DESIGN_WIDTH} height={DESIGN_HEIGHT}>
    <BgFit />
    <BlockInput />
    <node name="Container">
      <node name="anim">
        <Skeleton figure="curtain/curtain" />
      </node>
    </node>
  </node>
);
