import { call, type Label, type ProgressBar, ref, refs, Widget } from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { TouchArea } from '../../kv_res/kit/buttons';
import { Panel } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';
import { BreathAnim } from '../BreathAnim';
import { LevelBox } from './LevelBox';
import { LevelBoxUI } from './LevelBoxUI';

const PITCH = 199;

const strip = ref<LevelBoxUI>();
const bar = ref<ProgressBar>();
const boxes = refs<LevelBox>(3);

function Box({ index }: { index: number }) {
  const looks = refs(3);
  const [reward, goal] = refs<Label>(2);
  const onClick = call(strip, 'clickBoxItem', String(index));
  return (
    <TouchArea name={`box${index}`} x={PITCH * (index - 1)} width={130} height={124} onClick={onClick}>
      <LevelBox ref={boxes[index]} looks={looks} lblNum={reward} lblKill={goal} />
      <Picture ref={looks[0]} name="state0" frame="ui/box_closed" y={8} />
      <node ref={looks[1]} name="state1" y={10}>
        <Picture frame="ui/box_ready">
          <BreathAnim scale={1.1} />
        </Picture>
        <Picture frame="ui/tag_blue" x={62} y={24} width={84} height={40}>
          <Icon icon="gem" x={-24} y={2} size={34} />
          <Text name="lblNum" x={13} y={3} width={44} size={22} label={reward} />
        </Picture>
      </node>
      <Picture ref={looks[2]} name="state2" frame="ui/box_taken" y={8} />
      <Text name="lblKill" y={-37} size={22} label={goal} />
    </TouchArea>
  );
}

export const LevelBoxUIPrefab = (
  <Panel name="LevelBoxUI" width={536} height={125}>
    <Widget top={95} />
    <CustomWidget bar />
    <LevelBoxUI ref={strip} progressBar={bar} boxNodes={boxes} />
    <Bar y={-13} width={2 * PITCH + 8} gauge="thin" hue="gold" bar={bar} />
    {boxes.map((_, index) => (
      <Box index={index} />
    ))}
  </Panel>
);
