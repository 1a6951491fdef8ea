import { Camera, FILL, type Prefab, ref, refs, Sprite, Widget } from '#engine';
import { BulletLayer } from '../../kv_battle_js/bullets/BulletLayer';
import { GameManager } from '../../kv_battle_js/core/GameManager';
import { GameNodePool } from '../../kv_battle_js/core/GameNodePool';
import { LANES } from '../../kv_battle_js/core/lanes';
import { LayerHelper } from '../../kv_battle_js/core/LayerHelper';
import { ScreenVibrating } from '../../kv_battle_js/effects/ScreenVibrating';
import type { EnemyHouse } from '../../kv_battle_js/enemies/EnemyHouse';
import { JumperCtl } from '../../kv_battle_js/enemies/JumperCtl';
import { BattleLayer } from '../../kv_battle_js/layer/BattleLayer';
import { GameBg } from '../../kv_battle_js/stage/GameBg';
import { GameImageStyle } from '../../kv_battle_js/theme/GameImageStyle';
import { WaveSpawner } from '../../kv_battle_js/waves/WaveSpawner';
import { GameRecorder } from '../../QoLibs/platform/GameRecorder';
import { battleParts } from '../convoy/battleParts';
import { Convoy } from '../convoy/Convoy';
import { Effects, EffectsTop } from '../effects/Effects';
import { BattleHud } from '../hud/BattleHud';
import { fortress } from '../stage/fortress';
import { ConvoyWalls, RoadWalls } from '../stage/Walls';
import { TestCorner } from './TestCorner';

const STRIP_HEIGHT = 1020;

/** The main battle, or with a subclass as `Layer` a battle of the same build. Lanes, bullets and effects share one frame, whose origin is the middle of the screen. */
export function battleLayer(name = 'BattleLayer', Layer = BattleLayer): Prefab {
  const parts = battleParts();
  const [stage, shaken, farStrip, road, camera, bannerRoot, safeXWall] = refs(7);
  const [bulletLayer, enemyBulletLayer, roleBulletLayer, boomTargetLayer] = refs(4);
  const [bg, farBg, ta, ta01, ta02] = refs<Sprite>(5);
  const lanes = refs(LANES.length);
  const climbing = refs(LANES.length);
  const house = ref<EnemyHouse>();
  const spawner = ref<WaveSpawner>();
  const recorder = ref<GameRecorder>();
  const towers = fortress({ house, ta, ta01, ta02 });
  const lane = (row: number) => <node ref={lanes[row]} name={LANES[row].container} />;

  return (
    <node name={name}>
      <Widget {...FILL} />
      <GameManager recorder={recorder} />
      <GameNodePool />
      <LayerHelper bg={road} car={parts.car} carRight={parts.carRight} roleCar={parts.roleCar} />
      <GameImageStyle {...{ bg, farBg, ta, ta01, ta02 }} chariot={parts.chariot} role={parts.role} />
      <WaveSpawner ref={spawner} lanes={lanes} bannerRoot={bannerRoot} />
      <JumperCtl />
      <ScreenVibrating bgNode={shaken} />
      <Layer
        {...{
          camera,
          bulletLayer,
          enemyBulletLayer,
          roleBulletLayer,
          boomTargetLayer,
          safeXWall,
          spawner,
        }}
        selfNode={parts.selfNode}
        enemyHouse={house}
        effectLayer={parts.effectLayer}
        fireButtons={parts.fireButtons}
      />

      <node ref={camera} name="Camera">
        <Camera target={stage} />
      </node>
      <node ref={stage} name="Stage">
        <node ref={shaken} name="Land">
          <node ref={farStrip} name="farBg" y={523} width={1} height={STRIP_HEIGHT}>
            <Sprite ref={farBg} fit="tile" />
          </node>
          <node ref={road} name="bg" y={-147} width={1} height={STRIP_HEIGHT}>
            <Sprite ref={bg} fit="tile" />
            <GameBg {...parts.journey} farBgNode={farStrip} />
          </node>
        </node>
        <RoadWalls />
        <Effects parts={parts} />
        {towers.behind}
        {lane(2)}
        <Convoy parts={parts} exWalls={climbing}>
          <ConvoyWalls climbing={climbing} safeXWall={safeXWall} />
        </Convoy>
        {lane(1)}
        {lane(0)}
        {towers.before}
        <node ref={boomTargetLayer} name="boomTarget" y={-120} width={750} height={160} />
        <node ref={bulletLayer} name="bullet" />
        <node ref={roleBulletLayer} name="roleBullet" />
        <node ref={enemyBulletLayer} name="enemyBullet">
          <BulletLayer roleBulletLayer={roleBulletLayer} />
        </node>
        <EffectsTop parts={parts} />
      </node>

      <node ref={bannerRoot} name="banner">
        <Widget top={206} right={205} />
      </node>
      <BattleHud parts={parts} />
      <TestCorner spawner={spawner} />
      <node name="GameRecorder">
        <GameRecorder ref={recorder} />
      </node>
    </node>
  );
}
