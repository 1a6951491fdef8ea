import { Button, call, FILL, Label, ProgressBar, ref, Sprite, Widget } from '#engine';
import { HEALTH_NOTICE } from '../QoC_CONFIG/texts';
import { CustomWidget } from '../QoLibs/widgets/CustomWidget';
import { LoadScene } from './LoadScene';
import { POSTER } from './poster';
import { QoLoadUI } from './QoLoadUI';

const INK = '#2b1838';
const SMALL_PRINT = { fontSize: 18, lineHeight: 22, color: '#b8a4d0' };

const bg = ref();
const wagon = ref();
const loadNode = ref();
const loadUI = ref<QoLoadUI>();
const fill = ref<Sprite>();
const bar = ref<ProgressBar>();
const caption = ref<Label>();
const version = ref<Label>();
const advice = ref<Label>();

const LoadUI = (
  <node ref={loadNode} name="LoadUI">
    <Widget {...FILL} />
    <QoLoadUI ref={loadUI} nextSceneBundle="kv_main" nextSceneName="Main" versionLabel={version} adviceLabel={advice} />
    <node name="logo" y={POSTER.logo.y}>
      <Sprite frame={POSTER.logo.frame} />
    </node>
    <node name="btnAge" width={110} height={97}>
      <Widget left={17} top={11} />
      <CustomWidget bar />
      <Sprite frame="loading/badge" />
      <Button pressedScale={0.95} clicks={[call(loadUI, 'onBtnAge')]} />
      <node y={3}>
        <Label text={'适龄\n提示'} fontSize={27} lineHeight={29} outline={2.7} outlineColor={INK} />
      </node>
    </node>
    <node name="advice" y={-534} anchorY={1}>
      <Label ref={advice} text={HEALTH_NOTICE} fontSize={22} lineHeight={26} color="#d8c8ea" />
    </node>
    <node name="smallPrint" width={710} height={44}>
      <Widget bottom={8} />
      <node x={-355} y={11} anchorX={0}>
        <Label text="版本" {...SMALL_PRINT} />
      </node>
      <node name="version" x={-311} anchorX={0}>
        <Label ref={version} align="left" {...SMALL_PRINT} />
      </node>
      <node x={355} y={11} anchorX={1}>
        <Label text="游戏信息" {...SMALL_PRINT} />
      </node>
      <node x={355} y={-11} anchorX={1}>
        <Label text="Clashmere" {...SMALL_PRINT} />
      </node>
    </node>
  </node>
);

/** The launch scene. It needs the pictures of the folder "loading" and nothing else. */
export const Load = (
  <node name="Load">
    <LoadScene bg={bg} loadUI={loadNode} progressBar={bar} progressLabel={caption} wagon={wagon} />
    <node ref={bg} name="bg">
      <node y={POSTER.top.y}>
        <Sprite frame={POSTER.top.frame} />
      </node>
      <node y={POSTER.bottom.y}>
        <Sprite frame={POSTER.bottom.frame} />
      </node>
    </node>
    <node name="progress" y={-461} width={588} height={40}>
      <Sprite frame="loading/bar" />
      <ProgressBar ref={bar} barSprite={fill} />
      <node width={580} height={32}>
        <Sprite ref={fill} frame="loading/fill" />
      </node>
      <node ref={wagon} y={22}>
        <Sprite frame="loading/wagon" />
      </node>
      <node name="caption" y={-47}>
        <Label ref={caption} fontSize={28} outline={2.8} outlineColor={INK} />
      </node>
    </node>
    {LoadUI}
  </node>
);
