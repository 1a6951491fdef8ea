import {
  call,
  Camera,
  DESIGN_WIDTH,
  FILL,
  type Label,
  type Prefab,
  type ProgressBar,
  ref,
  refs,
  Skeleton,
  type Sprite,
  Widget,
} from '#engine';
import { GameManager } from '../../kv_battle/core/GameManager';
import { GameNodePool } from '../../kv_battle/core/GameNodePool';
import { LANES } from '../../kv_battle/core/lanes';
import { LayerHelper } from '../../kv_battle/core/LayerHelper';
import { ScreenVibrating } from '../../kv_battle/effects/ScreenVibrating';
import type { EnemyHouse } from '../../kv_battle/enemies/EnemyHouse';
import { fortress } from '../../kv_battle/stage/fortress';
import { RoadWalls } from '../../kv_battle/stage/Walls';
import { WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { Picture } from '../../kv_res/kit/Picture';
import { MINI_MODES } from '../../QoC/miniModes';
import { ModeTopBar, SideCovers } from '../shared/modeBars';
import { DEFENSE_STREAKS } from '../shared/streak/grades';
import { Streak } from '../shared/streak/streakPieces';
import type { StreakSign } from '../shared/streak/StreakSign';
import { EscapeGauge } from '../shared/wall/wallPieces';
import { DEFENSE } from './boards';
import { DefenseGameLayer } from './DefenseGameLayer';
import { ShellEffects } from './ShellEffects';
import { PlayerSide } from './wallPrefab';

/** The colour at the top of the land's picture, which fills taller screens. */
const SKY = '#43327e';
/** The camera starts this far to the right; the land's picture reaches no further. */
const GLIDE = 120;
/** The ceiling's height above the lanes' origin, out of every shell's reach. */
const CEILING = 1500;
const TRAY_HEIGHT = 122;

/** A node at the origin of the lanes. */
const OnRoad = () => <Widget bottom={DEFENSE.roadOrigin} />;

/** Back to front: land, tower, wall and lanes, board, shots and blasts, and the UI that the camera does not move. */
export function layerPrefab(): Prefab {
  const { pivot, wallX } = DEFENSE;
  const [stage, shaken, camera, bannerRoot, sideGameNode, shellCountSlot] = refs(6);
  const [selfNode, roleCar, enemyHouse, roleBulletLayer, effectLayer] = refs(5);
  const [ta, ta01, ta02] = refs<Sprite>(3);
  const [killProLb, dfHpLabel] = refs<Label>(2);
  const [layer, spawner, streak] = [ref<DefenseGameLayer>(), ref<WaveSpawner>(), ref<StreakSign>()];
  const [dfHpBar, dieSp, lanes] = [ref<ProgressBar>(), ref<Skeleton>(), refs(LANES.length)];
  const house = fortress({ house: ref<EnemyHouse>(), node: enemyHouse, ta, ta01, ta02 });

  return (
    <node name="DefenGameLayer">
      <Widget {...FILL} />
      <GameManager />
      <GameNodePool />
      <LayerHelper bg={shaken} roleCar={roleCar} />
      <WaveSpawner ref={spawner} lanes={lanes} bannerRoot={bannerRoot} />
      <ScreenVibrating bgNode={shaken} />
      <DefenseGameLayer
        ref={layer}
        {...{ camera, spawner, selfNode, enemyHouse, roleBulletLayer, effectLayer }}
        {...{ sideGameNode, shellCountSlot, killProLb, ta, ta01, ta02 }}
      />

      <node ref={camera} name="Camera" x={GLIDE}>
        <Camera target={stage} />
      </node>
      <Picture name="sky" frame="white" fit="stretch" color={SKY} height={600}>
        <Widget top={0} left={0} right={0} />
      </Picture>
      <node ref={stage} name="Stage">
        <Widget {...FILL} />
        <node name="Land">
          <OnRoad />
          <Picture ref={shaken} frame="defenseLand/land" fit="pivot" solid />
        </node>
        <Picture name="tower" frame="defense/tower" fit="pivot" x={pivot.x} y={pivot.y - 62} />
        <node name="Road">
          <OnRoad />
          <RoadWalls ceiling={CEILING} />
          {house.behind}
          <PlayerSide {...{ selfNode, roleCar, dfHpBar, dfHpLabel, streak, dieSp }} />
          {LANES.map(({ container }, row) => <node ref={lanes[row]} name={container} />).toReversed()}
          {house.before}
          <node name="wallDust" x={wallX - 80} active={false}>
            <Skeleton ref={dieSp} figure="battle/collapse" />
          </node>
        </node>
        <node ref={sideGameNode} name="board">
          <Widget {...FILL} />
        </node>
        <node name="Shots">
          <OnRoad />
          <node ref={roleBulletLayer} name="roleBullet" />
          <node ref={effectLayer} name="effect">
            <ShellEffects effectTopLayer={effectLayer} />
          </node>
          <node ref={bannerRoot} name="banner" x={120} y={170} />
        </node>
      </node>
      <SideCovers />
      <node name="tray" width={DESIGN_WIDTH} height={TRAY_HEIGHT} anchorY={0}>
        <Widget bottom={0} />
        <AboveHomeBar />
        <Picture frame="ui/tray" y={TRAY_HEIGHT} anchorY={1} width={DESIGN_WIDTH} height={TRAY_HEIGHT + 120} />
        <node ref={shellCountSlot} name="shells" x={-187} y={54} />
        <EscapeGauge x={181} y={54} bar={dfHpBar} label={dfHpLabel} />
      </node>
      <node name="streakPlace">
        <Widget top={138} />
        <Streak x={55} sign={streak} rating={DEFENSE_STREAKS} />
      </node>
      <ModeTopBar title={MINI_MODES.defense.row.name} progress={killProLb} onQuit={call(layer, 'onQuitGame')} />
    </node>
  );
}
