import { DESIGN_WIDTH, FILL, type Label, ref, Sprite, Widget } from '#engine';
import { at, Figure, Picture, Sheet, TileFloor, Valance } from '../resBundle/kit/sheet';
import { Text } from '../resBundle/kit/Text';
import { ContentEnum } from './Core/UIManage';
import { LoadingScreen } from './LoadingScreen';
import { RootNode } from './RootNode';

const CURTAIN = ['front/curtain_left', 'front/curtain_right'] as const;
/** Where a wide screen shows more curtains, in design widths from the middle one. The last is drawn on top. */
const BESIDE = [-2, 2, -1, 1];

const uiParent = ref();
const loading = ref<LoadingScreen>();
const bar = ref<Sprite>();
const claw = ref();
const word = ref<Label>();

/** The launch scene. Its root node is persistent. */
export const Scene = (
  <node name="Scene">
    <node name="root">
      <Widget {...FILL} />
      <RootNode uiParent={uiParent} loading={loading} />
      <node name="loadNode">
        <Widget {...FILL} />
        <LoadingScreen ref={loading} barSprite={bar} zhuazi={claw} loadLabel={word} />
        <Sheet edge="bottom">
          <TileFloor />
          <node ref={claw} name="zhuazi" y={-366}>
            <Sprite frame="front/claw" />
          </node>
          {/* Nobody peeps out of the curtains beside the middle one, so a piece behind each closes its gap. */}
          {BESIDE.map((place) => (
            <Picture frame="front/curtain_left" fit="pivot" x={(place + 0.25) * DESIGN_WIDTH} />
          ))}
          {BESIDE.flatMap((place) =>
            CURTAIN.map((frame) => (
              <Picture frame={frame} fit="pivot" x={place * DESIGN_WIDTH} scaleX={place % 2 ? -1 : 1} />
            )),
          )}
          <Figure figure="front/curtain" animation="idle" />
          <Picture frame="front/bar" {...at(375, 1191)} width={568} height={54} />
          <Picture frame="front/loading_fill" sprite={bar} {...at(375, 1191)} />
          <Text label={word} size={58} rim {...at(375, 1265)} anchorX={0} />
        </Sheet>
        {/* Where the menu has it, on tall screens too, since the one fades into the other. */}
        <Figure figure="front/logo" animation="idle" y={395} scale={0.96} />
        <Valance />
      </node>
      <node ref={uiParent} name="uiParent">
        <Widget {...FILL} />
        {Object.values(ContentEnum).map((name) => (
          <node name={name}>
            <Widget {...FILL} />
          </node>
        ))}
      </node>
    </node>
  </node>
);
