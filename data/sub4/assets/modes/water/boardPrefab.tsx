import {
  CircleCollider,
  DESIGN_WIDTH,
  FILL,
  Graphics,
  type Label,
  type Prefab,
  type ProgressBar,
  ref,
  type RefFor,
  refs,
  type Sprite,
  Widget,
} from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { CreamPlate } from '../../kv_res/kit/panels';
import { Picture } from '../../kv_res/kit/Picture';
import { DarkText, Text } from '../../kv_res/kit/Text';
import { AimHint } from '../shared/cannon/cannonPieces';
import { Nudge } from '../shared/Nudge';
import { BARREL, type Place } from '../shared/places';
import { BASIN } from './boards';
import { FloatingBody } from './entityPrefabs';
import { OrganKind } from './poolKeys';
import { WaterBaseSensor } from './WaterBaseSensor';
import { WaterModelBase } from './WaterModelBase';
import { WaterShooter } from './WaterShooter';

/** The pickup for the second gun. It never steps down, and balls pass through it. */
function WeaponOrgan(place: Place) {
  const look = ref();
  return (
    <node name="wWeaponSensor" {...place}>
      <WaterBaseSensor funcTag={OrganKind.WEAPON} look={look} />
      <node name="Sensor">
        <FloatingBody />
        <CircleCollider radius={BASIN.weaponRadius} sensor />
      </node>
      <Picture ref={look} frame="water/bubble" fit="pivot" />
    </node>
  );
}

function WaterCannon({ ref: shooter }: { ref: RefFor<WaterShooter> }) {
  const [turret, barrel, shooterPos] = refs(3);
  const [gunSp, cdBar, lineGraphics, boomLb] = [ref<Sprite>(), ref<ProgressBar>(), ref<Graphics>(), ref<Label>()];
  return (
    <node name="cannon" x={DESIGN_WIDTH / 2 - BASIN.cannon.x}>
      <WaterShooter
        ref={shooter}
        weaponFrames={['water/gun0', 'water/gun1']}
        {...{ turret, barrel, shooterPos, gunSp, cdBar, lineGraphics, boomLb }}
      />
      <node name="lineGraphics">
        <Graphics ref={lineGraphics} />
      </node>
      <Picture frame="water/trolley" fit="pivot" />
      <node ref={turret} name="turret">
        {/* A `Gun` kicks its barrel along x, but these guns are drawn pointing up. */}
        <node angle={90}>
          <node ref={barrel} name="barrel">
            <Picture name="gun" frame="water/gun0" fit="pivot" angle={-90} sprite={gunSp} />
          </node>
        </node>
        <node ref={shooterPos} name="shooterPos" y={BARREL} />
      </node>
      {[-1, 1].map((side) => (
        <Picture frame="water/arrow" fit="pivot" x={side * 100} y={8} angle={side < 0 ? 180 : 0} scale={1.2}>
          <Nudge by={side * 8} />
        </Picture>
      ))}
      <CreamPlate y={-62} width={226} height={54}>
        <DarkText name="boomLb" y={4} size={32} label={boomLb} />
      </CreamPlate>
      <Bar name="cdBar" y={-30} width={110} gauge="tiny" hue="green" bar={cdBar} active={false} />
    </node>
  );
}

/** The board's origin is the lower left corner of the basin. */
export function boardPrefab(weaponPlace: Place | undefined): Prefab {
  const [MoveNode, GMTips, aimHint] = refs(3);
  const dfShooter = ref<WaterShooter>();
  return (
    <node name="waterGameLevel" anchorX={0} anchorY={0}>
      <Widget {...FILL} />
      <WaterModelBase {...{ MoveNode, GMTips, aimHint, dfShooter }} />
      {weaponPlace && <WeaponOrgan {...weaponPlace} />}
      <AimHint ref={aimHint} x={DESIGN_WIDTH / 2} y={470} />
      <node name="rail" {...BASIN.cannon}>
        <WaterCannon ref={dfShooter} />
      </node>
      <Text
        ref={GMTips}
        name="GMTips"
        x={DESIGN_WIDTH / 2}
        y={400}
        text="通过第2关 ，主界面进入 玩法"
        size={28}
        active={false}
      />
      <node ref={MoveNode} name="MoveNode">
        {/* Wider than the basin: a finger that leaves the touch area would cancel its shot. */}
        <Widget {...FILL} left={-2000} right={-2000} />
      </node>
    </node>
  );
}
