import { type Label, type NodeProps, ref, type RefFor, Skeleton } from '#engine';
import { RESULT_WIDTH } from '../../../kv_battle/result/resultPieces';
import { CreamPlate } from '../../../kv_res/kit/panels';
import { DarkText, Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { BestStreak } from './BestStreak';
import type { StreakRating } from './grades';
import { StreakSign } from './StreakSign';

/** The streak's text, centred on 0,0, with the grade to its right. */
export function Streak({ sign, rating, ...place }: NodeProps & { sign: RefFor<StreakSign>; rating: StreakRating }) {
  const [killLabel, killSpine] = [ref<Label>(), ref<Skeleton>()];
  return (
    <node name="streak" {...place}>
      <StreakSign ref={sign} killLabel={killLabel} killSpine={killSpine} rating={rating} />
      <Text name="killLabel" angle={5} opacity={0} size={54} color={Colors.amount} label={killLabel} />
      <node name="killSpine" x={220} y={10} scale={0.8} active={false}>
        <Skeleton ref={killSpine} figure="grade/grade" />
      </node>
    </node>
  );
}

/** For the `moreRows` of `killsResultPopup`. */
export function BestStreakRow({ rating }: { rating: StreakRating }) {
  const [lbMaxKillNums, spKill] = [ref<Label>(), ref<Skeleton>()];
  return (
    <node name="bestStreak" width={RESULT_WIDTH} height={132}>
      <BestStreak lbMaxKillNums={lbMaxKillNums} spKill={spKill} rating={rating} />
      <CreamPlate width={RESULT_WIDTH} height={108} />
      <DarkText name="lbMaxKillNums" x={-231} y={4} align="left" size={38} label={lbMaxKillNums} />
      <node name="spKill" x={170} y={6} scale={0.8}>
        <Skeleton ref={spKill} figure="grade/grade" />
      </node>
    </node>
  );
}
