import { call, ClipPlayer, type FrameClip, type Label, type ProgressBar, ref, refs } from '#engine';
import { Bar } from '../kit/Bar';
import { TouchArea } from '../kit/buttons';
import { RedDot } from '../kit/marks';
import { Panel } from '../kit/panels';
import { Icon, Picture } from '../kit/Picture';
import { Text } from '../kit/Text';
import { DailyTaskUI } from './DailyTaskUI';

const PANEL = { width: 480, height: 76 };

// oxfmt-ignore
const FLASH: FrameClip = {
  loop: true,
  tracks: [{ property: 'flash', keys: [[0, 0], [0.35, 0.5, 'sineInOut'], [0.7, 0, 'sineInOut'], [1, 0]] }],
};

const strip = ref<DailyTaskUI>();
const [reward, count, progress] = refs<Label>(3);
const [finishMark, redDot, taskInfo, btnHide, btnOpen] = refs(5);
const bar = ref<ProgressBar>();
const flash = ref<ClipPlayer>();

export const DailyTaskUIPrefab = (
  <node name="DailyTaskUI">
    <DailyTaskUI
      ref={strip}
      lblDiamond={reward}
      lblFinishNum={count}
      lblProgress={progress}
      progressBar={bar}
      ndFinish={finishMark}
      btnOpenAnim={flash}
      {...{ redDot, taskInfo, btnHide, btnOpen }}
    />
    {/* The plate runs on past the right edge of the screen, like a tab. */}
    <TouchArea ref={btnOpen} name="btnOpen" x={196} width={150} onClick={call(strip, 'onOpen')}>
      <Picture frame="ui/button_violet" width={160} height={80}>
        <ClipPlayer ref={flash} clip={FLASH} />
      </Picture>
      <Icon icon="gem" x={-44} y={5} size={54} />
      <Text x={10} y={5} size={26} text="日常" />
      <RedDot ref={redDot} x={-70} y={32} />
    </TouchArea>
    <node ref={taskInfo} name="taskInfo">
      <TouchArea ref={btnHide} name="btnHide" x={-274} onClick={call(strip, 'onHide')}>
        <Picture frame="ui/square_violet" width={66} height={66} />
        <Picture frame="ui/arrow_right" y={3} width={44} height={44} />
      </TouchArea>
      <TouchArea name="btnReceive" {...PANEL} sound={null} onClick={call(strip, 'onReceiveReward')}>
        <node name="panel">
          <Panel {...PANEL} />
          <Picture frame="ui/tag_gold" x={-171} y={4} width={116} height={48}>
            <Text y={3} size={22} outline={3} text="日常" label={count} />
          </Picture>
          <Text x={-104} y={14} width={226} size={23} align="left" text="收集进度" label={progress} />
          <Bar x={8} y={-11} width={226} gauge="tiny" hue="green" bar={bar} />
          <Icon icon="gem" x={152} y={4} size={52} />
          <Text x={174} y={4} width={52} size={26} align="left" text="10" label={reward} />
          <node ref={finishMark} name="ndFinish">
            <Picture frame="ui/done" x={218} y={34} width={48} height={50} />
            <Icon icon="hand" x={132} y={-30} size={72} angle={-25} />
          </node>
        </node>
      </TouchArea>
    </node>
  </node>
);
