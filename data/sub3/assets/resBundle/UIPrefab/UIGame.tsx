import { BlockInput, type Label, ref, refs, type Skeleton, Sprite, Widget } from '#engine';
import { Guide } from '../../main/Game/Guide';
import { LinkLayer } from '../../main/Game/LinkLayer';
import { MapMgr } from '../../main/Game/MapMgr';
import { PropEnum } from '../../main/Game/props';
import { Translated } from '../../main/UI/lettering/Translated';
import { LevelStrip } from '../../main/UI/play/LevelStrip';
import { PropButton } from '../../main/UI/play/PropButton';
import { UIGame } from '../../main/UI/UIGame';
import { PictureButton, Plate, Pressable, QuietButton } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Frame, Sign } from '../kit/panels';
import { at, Figure, Frieze, Full, Picture, Scenery, Shade, Sheet, WIDEST } from '../kit/sheet';
import { Text } from '../kit/Text';
import { bomb, halo, pathPoint, planOne, tileOne, xiaochu } from '../prefab/board';
import { type1 } from '../prefab/level/type1';
import { type3 } from '../prefab/level/type3';

const screen = ref<UIGame>();
const mapMgr = ref<MapMgr>();
const links = ref<LinkLayer>();
const guide = ref<Guide>();
const shouZhi = ref<Skeleton>();
const topImgs = ref<LevelStrip>();
const [tileContent, topContent, info, red, frost, raised, front, tipNode] = refs(8);
const [clock, stoneCount] = refs<Label>(2);
const [stoneBar, jdt] = refs<Sprite>(2);
const [seals, heads] = [refs<Sprite>(4), refs<Sprite>(4)];
const numbers = refs<Label>(4);
const props = refs<PropButton>(4);
const flyIcons = refs(4);

const PROPS = [
  { prop: PropEnum.refresh, name: 'btn_refresh', picture: 'refresh' },
  { prop: PropEnum.hint, name: 'btn_hint', picture: 'hint' },
  { prop: PropEnum.addAiXin, name: 'btn_addAiXin', picture: 'frozen' },
  { prop: PropEnum.cheHui, name: 'btn_Before', picture: 'undo' },
] as const;

function Prop({ prop, name, picture }: (typeof PROPS)[number]) {
  const [countBadge, videoBadge] = refs(2);
  const countLabel = ref<Label>();
  return (
    <PictureButton name={name} screen={screen} frame={`ui/prop_${picture}`} {...at(104 + 180 * prop, 1283)} width={176}>
      <PropButton ref={props[prop]} {...{ prop, countBadge, countLabel, videoBadge }} flyIcon={flyIcons[prop]} />
      <node name="Background">
        <Picture ref={countBadge} name="landian" frame="ui/badge" x={66} y={25}>
          <Text name="lab_refreshNum" label={countLabel} size={25} rim={TEXT_RIM.violet} width={34} />
        </Picture>
        <Picture ref={videoBadge} frame="ui/video" x={62} y={26} scale={0.6} />
      </node>
    </PictureButton>
  );
}

/** A cord by which a sign hangs from the valance. */
const Cord = ({ x }: { x: number }) => <Picture frame="stage/rope" x={x} y={34} width={12} height={34} zIndex={-1} />;

const header = (
  <Sheet name="top" edge="top">
    <Frieze frame="front/valance" {...at(375, 66)} />
    <PictureButton name="btn_pause" screen={screen} frame="ui/button_pause" {...at(53, 48)} />
    <node name="topImgs">
      <LevelStrip ref={topImgs} {...{ jdt, seals, numbers, heads }} />
      <Picture frame="front/bar" {...at(259, 50)} width={274} height={32} />
      <Picture frame="front/bar_fill" sprite={jdt} {...at(259, 50)} width={296} height={16} />
      {seals.map((seal, slot) => (
        <Picture frame="ui/seal_done" sprite={seal} {...at(136 + 82 * slot, 50)}>
          <Text label={numbers[slot]} size={34} y={2} width={50} />
        </Picture>
      ))}
      {heads.map((head, slot) => (
        <Picture frame={null} sprite={head} {...at(171 + 82 * slot, 38)} scale={0.75} />
      ))}
    </node>
    <node name="nod_score">
      <Sign name="fenshudi" {...at(515, 50)} width={136} height={40}>
        <Text name="lab_level" size={25} y={2} width={128} />
      </Sign>
    </node>
    {/* The drift arrow hangs at the right, where it never covers the pusher. */}
    <node name="nod_move" {...at(690, 208)}>
      {(['up', 'down', 'left', 'right'] as const).map((direction) => (
        <node name={direction}>
          <Cord x={0} />
          <Picture frame={`ui/drift_${direction}`} />
        </node>
      ))}
    </node>
    <node ref={info} name="info">
      <node name="time_bg" {...at(349, 143)}>
        <Cord x={-33} />
        <Cord x={39} />
        <Sign width={130} height={42} />
        <Picture frame="ui/stopwatch" x={-45} y={4} scale={0.53} />
        <Text label={clock} size={28} x={18} y={2} width={88} />
      </node>
      <node name="jdtdi" {...at(584, 143)}>
        <Cord x={-134} />
        <Cord x={126} />
        <Picture frame="front/bar" width={316} height={50} />
        <Picture frame="ui/status_fill" sprite={stoneBar} />
        <Text label={stoneCount} size={25} rim width={290} />
      </node>
    </node>
  </Sheet>
);

const board = (
  <node name="MapMgr" width={700} height={700}>
    <Widget bottom={112} />
    <MapMgr ref={mapMgr} {...{ tileContent, topContent, links, guide, planOne, tileOne, bomb, type1, type3 }} />
    <node ref={topContent} name="topContent" />
    <node ref={tileContent} name="tileContent" />
  </node>
);

export default (
  <Full name="UIGame">
    <UIGame ref={screen} {...{ mapMgr, info, clock, stoneBar, stoneCount, topImgs, props, red, frost }} />
    <Full name="content">
      <Scenery name="spr_bg">
        <Widget bottom={584} />
      </Scenery>
      {board}
      <Full name="infomation">
        <Sheet name="bottom" edge="bottom">
          <Picture frame="ui/tray" {...at(375, 1280)} width={WIDEST} height={112} />
          {PROPS.map(Prop)}
        </Sheet>
        {header}
      </Full>
    </Full>
    {[
      { ref: frost, name: 'frost', color: '#7fd8ff' },
      { ref: red, name: 'red', color: '#ff2a42' },
    ].map(({ color, ...glow }) => (
      <Full {...glow} active={false}>
        <Sprite fit="stretch" frame="stage/glow" color={color} />
      </Full>
    ))}
    <Full name="Guide" active={false}>
      <Guide ref={guide} {...{ raised, front, shouZhi, tipNode, halo }} />
      <Shade opacity={158} />
      {/* Blocks all touches but the header's, so that the tutorial can be paused and left. */}
      <node>
        <Widget top={110} bottom={0} left={0} right={0} />
        <BlockInput />
      </node>
      {/* Moves with the board when the screen changes, and the lifted tiles with it. */}
      <Sheet ref={raised} name="raised" edge="bottom" />
    </Full>
    <Sheet ref={front} name="guideFront" edge="bottom" active={false}>
      <Frame ref={tipNode} name="tipNode" {...at(375, 1051)} width={638} height={330}>
        <Translated />
        <Picture frame="board/rule" y={41} />
        <Text text="Cannot exceed 3 lines!" size={42} y={-90} width={560} />
      </Frame>
      <Figure name="shouZhi" skeleton={shouZhi} figure="board/finger" />
    </Sheet>
    <Sheet name="pathContent" edge="bottom">
      <LinkLayer ref={links} pathPoint={pathPoint} xiaochu={xiaochu} />
    </Sheet>
    <QuietButton name="btn_skip" screen={screen} text="SKIP" {...at(620, 240)} active={false} />
    <node name="friendPanret" {...at(680, 330)}>
      <Pressable name="btn_shareFriend" screen={screen} width={130} height={84} active={false}>
        <Plate colour="blue" width={130} height={84} />
        <Picture frame="ui/icon_share" y={5} scale={0.8} />
      </Pressable>
    </node>
    <node name="nod_addTool">
      {PROPS.map(({ prop, picture }) => (
        <node ref={flyIcons[prop]} active={false}>
          <Picture frame="board/glow" scale={1.8} />
          <Picture frame={`ui/prop_${picture}`} scale={1.3} />
        </node>
      ))}
    </node>
  </Full>
);
