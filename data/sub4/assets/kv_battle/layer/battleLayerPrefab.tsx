import { Camera, FILL, type Prefab, ref, refs, Sprite, Widget } from '#engine';
import { Sky } from '../../kv_res/kit/Sky';
import { GameRecorder } from '../../QoLibs/platform/GameRecorder';
import { BulletLayer } from '../bullets/BulletLayer';
import { type BattleParts, battleParts } from '../convoy/battleParts';
import { Convoy } from '../convoy/Convoy';
import { GameManager } from '../core/GameManager';
import { GameNodePool } from '../core/GameNodePool';
import { LANES } from '../core/lanes';
import { LayerHelper } from '../core/LayerHelper';
import { Effects, EffectsTop } from '../effects/Effects';
import { ScreenVibrating } from '../effects/ScreenVibrating';
import type { EnemyHouse } from '../enemies/EnemyHouse';
import { BattleHud } from '../hud/BattleHud';
import { FoodTray } from '../hud/FoodTray';
import { fortress, type HouseKind } from '../stage/fortress';
import { GameBg } from '../stage/GameBg';
import { type ConvoyWallRefs, ConvoyWalls, RoadWalls } from '../stage/Walls';
import { GameImageStyle } from '../theme/GameImageStyle';
import { WaveSpawner } from '../waves/WaveSpawner';
import type { BattleLayer } from './BattleLayer';
import { TestCorner } from './TestCorner';

const STRIP_HEIGHT = 1020;

/** The parts of a battle layer that depend on who travels the road: the convoy or the titan. */
export interface Traveller {
  /** The traveller itself, with its walls. Drawn between the back lane and the other lanes. */
  side: Prefab;
  effects: Prefab;
  effectsTop: Prefab;
  hud: Prefab;
  /** The convoy's refs for `LayerHelper` and `GameImageStyle`. */
  cars?: Pick<BattleParts, 'car' | 'carRight'>;
  dressed?: Pick<BattleParts, 'chariot' | 'role'>;
  /** The enemy's house if left out. */
  houseKind?: HouseKind;
}

const convoy = (parts: BattleParts, walls: ConvoyWallRefs): Traveller => ({
  side: (
    <Convoy parts={parts} exWalls={walls.climbing}>
      <ConvoyWalls {...walls} />
    </Convoy>
  ),
  effects: <Effects parts={parts} />,
  effectsTop: <EffectsTop parts={parts} />,
  hud: (
    <BattleHud parts={parts} traveller="ui/icon_wagon">
      <FoodTray parts={parts} />
    </BattleHud>
  ),
  cars: { car: parts.car, carRight: parts.carRight },
  dressed: { chariot: parts.chariot, role: parts.role },
});

/**
 * The layer of the main battle or of a dungeon. Lanes, bullets and effects share one coordinate space, whose origin is
 * the centre of the screen.
 */
export function battleLayerPrefab(name: string, Layer: new () => BattleLayer, traveller = convoy): Prefab {
  const parts = battleParts();
  const [stage, shaken, farStrip, road, bannerRoot, safeXWall] = refs(6);
  const { camera, spawner } = parts;
  const [bulletLayer, enemyBulletLayer, roleBulletLayer, boomTargetLayer] = refs(4);
  const [sky, bg, farBg, ta, ta01, ta02] = refs<Sprite>(6);
  const lanes = refs(LANES.length);
  const climbing = refs(LANES.length);
  const house = ref<EnemyHouse>();
  const recorder = ref<GameRecorder>();
  const { side, effects, effectsTop, hud, cars, dressed, houseKind } = traveller(parts, { climbing, safeXWall });
  const towers = fortress({ house, ta, ta01, ta02 }, 0, houseKind);
  const lane = (row: number) => <node ref={lanes[row]} name={LANES[row].container} />;

  return (
    <node name={name}>
      <Widget {...FILL} />
      <GameManager recorder={recorder} />
      <GameNodePool />
      <LayerHelper bg={road} {...cars} roleCar={parts.roleCar} />
      <GameImageStyle {...{ sky, bg, farBg, ta, ta01, ta02 }} {...dressed} />
      <WaveSpawner ref={spawner} lanes={lanes} bannerRoot={bannerRoot} />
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
      <Sky sprite={sky} y={403} />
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
        {effects}
        {/* Enemies come from behind the gate, but the player's own house must not hide the soldiers who defend it. */}
        {houseKind ? [towers.behind, lane(2)] : [lane(2), towers.behind]}
        {side}
        {lane(1)}
        {lane(0)}
        {towers.before}
        <node ref={boomTargetLayer} name="boomTarget" y={-120} width={750} height={160} />
        <node ref={bulletLayer} name="bullet" />
        <node ref={roleBulletLayer} name="roleBullet" />
        <node ref={enemyBulletLayer} name="enemyBullet">
          <BulletLayer roleBulletLayer={roleBulletLayer} />
        </node>
        {effectsTop}
      </node>

      <node ref={bannerRoot} name="banner">
        <Widget top={206} right={205} />
      </node>
      {hud}
      <TestCorner spawner={spawner} />
      <node name="GameRecorder">
        <GameRecorder ref={recorder} />
      </node>
    </node>
  );
}
