import { call, type FigureName, FILL, type Label, type Node, ref, type RefFor, refs, Skeleton, Widget } from '#engine';
import { ScreenVibrating } from '../../kv_battle/effects/ScreenVibrating';
import { spineEffectCtl as TintEffect } from '../../kv_battle/effects/spineEffectCtl';
import { Sunk } from '../../kv_res/kit/panels';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { MINI_MODES } from '../../QoC/miniModes';
import { QuitBar, SideCovers } from '../shared/modeBars';
import { ModeResultFrame, modeScene, resultParts } from '../shared/modePieces';
import { ModeScene } from '../shared/ModeScene';
import { DropGameLayer } from './DropGameLayer';
import { DropResultPopup } from './DropResultPopup';
import { boardPrefab, CROWD_TOP } from './fall/boardPrefab';
import { FallingSky } from './fall/FallingSky';
import { battlerItem as BattlerItem } from './fight/battlerItem';
import { GroundFight } from './fight/GroundFight';

/** Each sky must cover one and a half screens, or a gap shows before it wraps around. */
const SKY_HEIGHT = 2700;
const GROUND_HEIGHT = 1750;
/** The colour at the bottom of the ground's picture. */
const SOIL = '#5f3f54';
const BELOW_GROUND = { y: -GROUND_HEIGHT / 2, anchorY: 1, width: 1000, height: 400 };
/** The armies' roots, from the middle of the screen. The rows are so far apart that units only meet within a row. */
const ARMIES = { x: 270, y: -200, height: 680 };

class DropGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.drop;
}

function Unit({ root, figure }: { root: RefFor<Node>; figure: FigureName }) {
  const [skeleton, effectCtl] = [ref<Skeleton>(), ref<TintEffect>()];
  return (
    <node ref={root} active={false}>
      <Skeleton ref={skeleton} figure={figure} />
      <TintEffect ref={effectCtl} skeleton={skeleton} />
      <BattlerItem objSpine={skeleton} effectCtl={effectCtl} />
    </node>
  );
}

function layerPrefab() {
  const [layer, sky, fight] = [ref<DropGameLayer>(), ref<FallingSky>(), ref<GroundFight>()];
  const [stage, farBg1, farBg2, battlebg, dropGameNode, targetStar, airplaneStop] = refs(7);
  const [myAmyRoot, enemyAmyRoot, soldierPrefab, enemyPrefab, hitEffect] = refs(5);
  const [lbRoleNum, spAirplane, spineFogArr] = [ref<Label>(), ref<Skeleton>(), refs<Skeleton>(2)];
  return (
    <node name="DropGameLayer">
      <Widget {...FILL} />
      <DropGameLayer
        ref={layer}
        {...{ sky, fight, dropGameNode, lbRoleNum, targetStar, spAirplane, airplaneStop, spineFogArr }}
      />
      <ScreenVibrating bgNode={stage} />
      <node ref={stage} name="stage">
        <FallingSky ref={sky} {...{ farBg1, farBg2, battlebg }} />
        <node ref={battlebg} name="battlebg" anchorY={0} active={false}>
          <node name="fight">
            <Widget centerY={0} />
            <GroundFight ref={fight} {...{ myAmyRoot, enemyAmyRoot, soldierPrefab, enemyPrefab, hitEffect }} />
            <Picture frame="dropLand/ground" />
            {/* Its mirror image continues the sky on taller screens; a mirrored soil would show its barrels upside down. */}
            <Picture frame="dropLand/ground" y={GROUND_HEIGHT} scaleY={-1} />
            <Picture frame="white" fit="stretch" color={SOIL} {...BELOW_GROUND} />
            <node ref={myAmyRoot} name="myAmyRoot" {...ARMIES} x={-ARMIES.x} />
            <node ref={enemyAmyRoot} name="enemyAmyRoot" {...ARMIES} />
            {spineFogArr.map((fog, index) => (
              <node x={-ARMIES.x + 170 - 240 * index} y={ARMIES.y - 30} active={false}>
                <Skeleton ref={fog} figure="drop/fog" />
              </node>
            ))}
            <Unit root={soldierPrefab} figure="drop/soldier" />
            <Unit root={enemyPrefab} figure="drop/raider" />
            <node ref={hitEffect} active={false}>
              <Skeleton figure="drop/hit" />
            </node>
          </node>
        </node>
        {/* In front of the ground, whose picture is higher than most screens and would cut off the lowest islands. */}
        {[farBg1, farBg2].map((farBg) => (
          <Picture ref={farBg} frame="dropSky/sky" fit="tile" anchorY={0} width={1000} height={SKY_HEIGHT} />
        ))}
      </node>
      <node ref={dropGameNode} name="dropGameNode">
        <Widget {...FILL} />
      </node>
      <node>
        <Widget top={CROWD_TOP} />
        <node ref={airplaneStop} x={20} y={250} />
        <node name="helicopter" x={-560} y={330}>
          <Skeleton ref={spAirplane} figure="drop/helicopter" animation="idle" />
        </node>
      </node>
      <SideCovers />
      <QuitBar onQuit={call(layer, 'onQuitGame')}>
        <Sunk x={-49} y={-1} width={222} height={70}>
          <Picture frame="drop/head" fit="pivot" x={-72} y={-4} scale={0.86} />
          <Text name="lbRoleNum" x={32} width={140} size={56} text="0" label={lbRoleNum} />
        </Sunk>
        <Sunk x={155} y={-1} width={150} height={70} />
        <Picture ref={targetStar} name="targetStar" frame="drop/star" fit="pivot" x={113} y={-2}>
          <Text name="lbNum" x={68} y={2} size={44} color={Colors.amount} text="0" />
        </Picture>
      </QuitBar>
    </node>
  );
}

function popupPrefab() {
  const [popup, parts] = [ref<DropResultPopup>(), resultParts()];
  const [lbObstacleNum, lbSodier] = refs<Label>(2);
  const figure = (caption: string, icon: 'star' | 'head', value: RefFor<Label>) => (
    <node height={72}>
      <Picture frame={`drop/${icon}`} x={-212} scale={0.85} />
      <Text x={-164} text={caption} size={34} align="left" />
      <Text x={241} size={44} align="right" label={value} />
    </node>
  );
  return (
    <node name="DropResultPopup">
      <DropResultPopup ref={popup} {...parts} {...{ lbObstacleNum, lbSodier }} />
      <ModeResultFrame popup={popup} parts={parts} rewardIcon="coin" heading="挑战结果">
        {figure('破坏障碍：', 'star', lbObstacleNum)}
        {figure('剩余士兵：', 'head', lbSodier)}
      </ModeResultFrame>
    </node>
  );
}

export default {
  DropGame: modeScene(MINI_MODES.drop, DropGameScene),
  'dropGame/DropGameLayer': layerPrefab,
  'dropGame/DropModeLevel1': boardPrefab,
  'popup/DropResultPopup': popupPrefab,
};
