import { call, Camera, DESIGN_WIDTH, FILL, type Particles, type Prefab, ref, refs, Sprite, Widget } from '#engine';
import { BulletLayer } from '../../../kv_battle/bullets/BulletLayer';
import { battleParts } from '../../../kv_battle/convoy/battleParts';
import { HERO_FEET, LoneHeroCar } from '../../../kv_battle/convoy/Convoy';
import { GameManager } from '../../../kv_battle/core/GameManager';
import { GameNodePool } from '../../../kv_battle/core/GameNodePool';
import { LANES } from '../../../kv_battle/core/lanes';
import { LayerHelper } from '../../../kv_battle/core/LayerHelper';
import { HitMarks, Wreck } from '../../../kv_battle/effects/Effects';
import { ScreenVibrating } from '../../../kv_battle/effects/ScreenVibrating';
import type { EnemyHouse } from '../../../kv_battle/enemies/EnemyHouse';
import { fortress } from '../../../kv_battle/stage/fortress';
import { ConvoyWalls, RoadWalls } from '../../../kv_battle/stage/Walls';
import { GameImageStyle } from '../../../kv_battle/theme/GameImageStyle';
import { WaveSpawner } from '../../../kv_battle/waves/WaveSpawner';
import { Beams } from '../../../kv_res/kit/Beams';
import { Sparks } from '../../../kv_res/kit/bursts';
import { LeftOfHomeButton } from '../../../kv_res/kit/LeftOfHomeButton';
import { Picture } from '../../../kv_res/kit/Picture';
import { Sky } from '../../../kv_res/kit/Sky';
import { SELF_Y } from '../../../kv_res/theme/convoyHeights';
import { CustomWidget } from '../../../QoLibs/widgets/CustomWidget';
import { QuitButton } from '../../shared/modePieces';
import type { BallMode } from '../ballModes';
import type { BallLayer } from './BallLayer';
import type { BallRoleWeapon } from './BallRoleWeapon';
import { LAND_TILE, RollingLand } from './RollingLand';
import { CABINET_REACH, Surround } from './Surround';
import { WideShot } from './WideShot';

/** The scenery strips start left of the screen, so that a screen shake does not reveal their ends. */
const STRIP = { anchorX: 0, width: 2 * LAND_TILE, height: 1020 };
const STRIP_LEFT = -DESIGN_WIDTH / 2 - 20;

/** `direction` is 1 where the board lies above the battle, -1 where below. */
function SurroundPiece({ direction }: { direction: number }) {
  const [left, right, end] = refs(3);
  const stripes = { frame: 'ui/stripes', fit: 'tile' } as const;
  return (
    <node name="surround">
      <Surround sides={[left, right]} end={end} />
      <Picture ref={left} {...stripes} x={-DESIGN_WIDTH / 2} anchorX={1} />
      <Picture ref={right} {...stripes} x={DESIGN_WIDTH / 2} anchorX={0} />
      <Picture ref={end} {...stripes} y={direction * CABINET_REACH} anchorY={direction > 0 ? 0 : 1} />
    </node>
  );
}

/**
 * Back to front: land, board, battle. Board, lanes and bullets share one coordinate space, with its origin mid-screen.
 */
export function ballLayerPrefab(
  ballMode: BallMode,
  Layer: new () => BallLayer,
  Weapon: new () => BallRoleWeapon,
): Prefab {
  const { laneShift, mini, car } = ballMode;
  const parts = battleParts();
  const [stage, shaken, far, near, camera, bannerRoot, safeXWall, boardNode, effectNode] = refs(9);
  const [wideShot, battle] = refs(2);
  const [enemyBulletLayer, roleBulletLayer] = refs(2);
  const [sky, bg, farBg, ta, ta01, ta02] = refs<Sprite>(6);
  const [lanes, climbing] = [refs(LANES.length), refs(LANES.length)];
  const [layer, house, spawner, sparks] = [ref<BallLayer>(), ref<EnemyHouse>(), ref<WaveSpawner>(), ref<Particles>()];
  const enemyHouse = ref();
  const towers = fortress({ house, ta, ta01, ta02, node: enemyHouse }, laneShift);
  const lane = (row: number) => <node ref={lanes[row]} name={LANES[row].container} />;
  const chest = { x: HERO_FEET.x, y: -120 };

  return (
    <node name={mini.row.layer.split('/').at(-1)}>
      <Widget {...FILL} />
      <GameManager />
      <GameNodePool />
      <LayerHelper bg={near} roleCar={parts.roleCar} />
      <GameImageStyle {...{ sky, bg, farBg, ta, ta01, ta02 }} chariot={parts.chariot} role={parts.role} />
      <WaveSpawner ref={spawner} lanes={lanes} bannerRoot={bannerRoot} />
      <ScreenVibrating bgNode={shaken} />
      <Layer
        ref={layer}
        selfNode={parts.selfNode}
        {...{ camera, wideShot, spawner, safeXWall, boardNode, enemyHouse, enemyBulletLayer, roleBulletLayer }}
      />

      <node ref={camera} name="Camera">
        <Camera target={stage} />
      </node>
      <node ref={wideShot} name="WideShot" {...WideShot.around(ballMode.ammoInlet)}>
        <WideShot target={battle} />
      </node>
      {/* Not as wide as the window, or its sun would be too large for what shows between the surround's sides. */}
      <node width={DESIGN_WIDTH}>
        <Sky sprite={sky} y={403 + laneShift} />
      </node>
      <node ref={shaken} name="Land">
        <RollingLand near={near} far={far} />
        <node x={STRIP_LEFT} y={laneShift}>
          <node ref={far} name="farBg" y={523} {...STRIP}>
            <Sprite ref={farBg} fit="tile" />
          </node>
          <node ref={near} name="bg" y={-147} {...STRIP}>
            <Sprite ref={bg} fit="tile" />
          </node>
        </node>
      </node>
      <node ref={boardNode} name="board">
        <Widget {...FILL} />
      </node>
      <node ref={battle} name="Battle">
        <node ref={stage} name="Stage">
          <node y={laneShift}>
            <RoadWalls />
          </node>
          {towers.behind}
          {lane(2)}
          <LoneHeroCar
            parts={parts}
            {...car}
            y={SELF_Y + laneShift}
            exWalls={climbing}
            weapon={<Weapon weaponSp={parts.role} effectNode={effectNode} sparks={sparks} />}
            behind={<Beams ref={effectNode} {...chest} active={false} radius={130} color="#7af0ffcc" />}
          >
            <ConvoyWalls climbing={climbing} safeXWall={safeXWall} />
            <Sparks particles={sparks} {...chest} scale={1.8} />
          </LoneHeroCar>
          {lane(1)}
          {lane(0)}
          {towers.before}
          <node ref={roleBulletLayer} name="roleBullet" />
          <node ref={enemyBulletLayer} name="enemyBullet">
            <BulletLayer roleBulletLayer={roleBulletLayer} />
          </node>
          <Wreck parts={parts} />
          <HitMarks />
        </node>
      </node>
      <node ref={bannerRoot} name="banner" x={170} y={laneShift + 40} />
      <SurroundPiece direction={-Math.sign(laneShift)} />
      <node name="top" width={DESIGN_WIDTH} height={86}>
        <Widget top={0} />
        <CustomWidget bar />
        <node width={DESIGN_WIDTH}>
          <LeftOfHomeButton end={610} />
          <QuitButton x={512 - DESIGN_WIDTH / 2} onClick={call(layer, 'onQuitGame')} />
        </node>
      </node>
    </node>
  );
}
