import {
  BoxCollider,
  call,
  Camera,
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  FILL,
  type Label,
  type NodeProps,
  type Prefab,
  type ProgressBar,
  ref,
  type RefFor,
  refs,
  Skeleton,
  Widget,
} from '#engine';
import { GameManager } from '../../kv_battle/core/GameManager';
import { GameNodePool } from '../../kv_battle/core/GameNodePool';
import { LayerHelper } from '../../kv_battle/core/LayerHelper';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { ScreenVibrating } from '../../kv_battle/effects/ScreenVibrating';
import { AnimAction } from '../../kv_battle/enemies/AnimAction';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { Bar } from '../../kv_res/kit/Bar';
import { CreamPlate } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { DarkText, Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { MINI_MODES } from '../../QoC/miniModes';
import { progressText, SideCovers } from '../shared/modeBars';
import { QuitButton } from '../shared/modePieces';
import { WATER_STREAKS } from '../shared/streak/grades';
import { Streak } from '../shared/streak/streakPieces';
import type { StreakSign } from '../shared/streak/StreakSign';
import { UnseenWall } from '../shared/wall/wallPieces';
import { BASIN } from './boards';
import { WaterFailedEff } from './WaterFailedEff';
import { WaterGameLayer } from './WaterGameLayer';
import { WaterSpawner } from './WaterSpawner';

/** Where the land's picture ends, from the bottom of the screen. */
const LAND_TOP = 1750;
const WALL = { thickness: 200, length: 8000 };
const JETTY_Y = 234;
const TRAY_HEIGHT = 98;

/** From back to front. */
const FARM = [
  ['palm', 716, 112],
  ['mill', 46, 104],
  ['house', 158, 106],
  ['well', 268, 112],
  ['sunflowers', 646, 106],
  ['sheep', 348, 106],
  ['melons', 448, 102],
  ['carrots', 560, 102],
] as const;
const INTRUDERS = ['enemy/l1_1/Enemy1', 'enemy/l1_1/Enemy2'] as const;

/** A node as large as the basin, with its origin at the lower left. */
const Sheet = ({ children, ...node }: NodeProps) => (
  <node anchorX={0} anchorY={0} {...node}>
    <Widget {...FILL} />
    {children}
  </node>
);

const Wall = ({ children, ...node }: NodeProps) => (
  <node name="wall" {...node}>
    <BoxCollider group={PhyGroup.WallTop} />
    {children}
  </node>
);

function Walls() {
  const { thickness, length } = WALL;
  const leftX = BASIN.bank - thickness / 2;
  return (
    <Sheet name="Walls">
      <Wall x={leftX} width={thickness} height={length} />
      <Wall x={DESIGN_WIDTH - leftX} width={thickness} height={length} />
      <Wall width={length} height={thickness}>
        <Widget top={BASIN.pier - thickness} />
      </Wall>
    </Sheet>
  );
}

function Farm({ ref: endEff }: { ref: RefFor<WaterFailedEff> }) {
  const [farmRoot, enemyRoot] = refs(2);
  return (
    <node name="farm">
      <Widget bottom={0} />
      <AboveHomeBar />
      <WaterFailedEff ref={endEff} farmRoot={farmRoot} enemyRoot={enemyRoot} />
      <node ref={farmRoot} name="farmRoot">
        {FARM.map(([part, x, y]) => (
          <Picture name={part} frame={`water/farm_${part}`} fit="pivot" x={x} y={y} />
        ))}
      </node>
      <node ref={enemyRoot} name="enemyRoot">
        {FARM.map(([, x, y], index) => (
          <node name="intruder" x={x} y={y} active={false}>
            <Skeleton figure={INTRUDERS[index % INTRUDERS.length]} animation={AnimAction.RUN} />
          </node>
        ))}
      </node>
    </node>
  );
}

/** Back to front: the land, swimmers and organs with their numbers, the board, the balls, and the tray. */
export function layerPrefab(): Prefab {
  const [land, roleCar, camera, swimming, sideGameNode] = refs(5);
  const [enemyContainer, organGameNode, effectLayer, roleBulletLayer] = refs(4);
  const [killProLb, dfHpLabel] = refs<Label>(2);
  const [layer, spawner, streak] = [ref<WaterGameLayer>(), ref<WaterSpawner>(), ref<StreakSign>()];
  const [dfHpBar, endEff] = [ref<ProgressBar>(), ref<WaterFailedEff>()];
  const middle = DESIGN_WIDTH / 2;

  return (
    <node name="WaterGameLayer">
      <Widget {...FILL} />
      <GameManager />
      <GameNodePool />
      <LayerHelper bg={land} roleCar={roleCar} />
      <ScreenVibrating bgNode={land} />
      <WaterSpawner ref={spawner} enemyContainer={enemyContainer} organGameNode={organGameNode} />
      <WaterGameLayer
        ref={layer}
        {...{ camera, spawner, streak, endEff, sideGameNode, roleBulletLayer, effectLayer }}
        {...{ killProLb, dfHpBar, dfHpLabel }}
      />
      <UnseenWall ref={roleCar} />

      <node name="Basin" x={-middle} width={DESIGN_WIDTH} anchorX={0} anchorY={0}>
        <Widget top={0} bottom={0} />
        <Sheet ref={land} name="Land">
          <Picture frame="waterLand/oasis" fit="pivot" solid x={middle} y={DESIGN_HEIGHT / 2} />
          {/* Its mirror image continues the banks on taller screens. */}
          <Picture frame="waterLand/oasis" fit="pivot" x={middle} y={2 * LAND_TOP - DESIGN_HEIGHT / 2} scaleY={-1} />
          <Picture frame="waterLand/jetty" fit="pivot" x={middle} y={JETTY_Y} />
          <Farm ref={endEff} />
        </Sheet>
        <Walls />
        <node ref={camera} name="Camera">
          <Camera target={swimming} />
        </node>
        <node ref={swimming} name="Swimming">
          <node ref={enemyContainer} name="enemies" />
          <node ref={organGameNode} name="organs" />
          <node ref={effectLayer} name="effect" />
        </node>
        <Picture name="pier" frame="waterLand/jetty" fit="pivot" x={middle} scaleY={-1}>
          <Widget top={-30} />
        </Picture>
        <Sheet ref={sideGameNode} name="board" />
        <node ref={roleBulletLayer} name="balls" />
        <Streak x={middle - 80} y={410} sign={streak} rating={WATER_STREAKS} />
      </node>
      <SideCovers />
      <node name="tray" width={DESIGN_WIDTH} height={TRAY_HEIGHT} anchorY={0}>
        <Widget bottom={0} />
        <AboveHomeBar />
        <Picture frame="ui/tray" y={TRAY_HEIGHT} anchorY={1} width={DESIGN_WIDTH} height={TRAY_HEIGHT + 120} />
        <QuitButton x={104 - middle} y={42} onClick={call(layer, 'onQuitGame')} />
        <CreamPlate name="title" x={-17} y={42} width={296} height={79}>
          <DarkText y={19} size={23} color={Colors.tan} text={MINI_MODES.water.row.name} />
          <DarkText name="killProLb" y={-9} size={29} text={progressText(0)} label={killProLb} />
        </CreamPlate>
        <Bar name="dfHpBar" x={273} y={44} width={180} height={46} hue="red" progress={1} bar={dfHpBar}>
          <Icon icon="skull" x={-96} y={-5} size={92} />
          <Text name="dfHpLabel" x={12} y={1} size={36} label={dfHpLabel} />
        </Bar>
      </node>
    </node>
  );
}
