import { call, type Label, type Prefab, type PrefabEntry, type ProgressBar, ref, refs, Skeleton } from '#engine';
import type { BattleParts } from '../../kv_battle/convoy/battleParts';
import { ConvoyFollower } from '../../kv_battle/convoy/ConvoyFollower';
import { LANES } from '../../kv_battle/core/lanes';
import { HitMarks } from '../../kv_battle/effects/Effects';
import { BattleHud } from '../../kv_battle/hud/BattleHud';
import type { FireButton } from '../../kv_battle/hud/FireButton';
import { BuyButton, Food, TrayFrame, UPPER_ROW_Y } from '../../kv_battle/hud/FoodTray';
import { battleLayerPrefab, type Traveller } from '../../kv_battle/layer/battleLayerPrefab';
import { type ConvoyWallRefs, ConvoyWalls, Wall, type WallFaces } from '../../kv_battle/stage/Walls';
import { Bar } from '../../kv_res/kit/Bar';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { ROLE_INIT_Y, SELF_Y } from '../../kv_res/theme/convoyHeights';
import { BaseSoldierCard } from './BaseSoldierCard';
import { DungeonTitanLayer } from './DungeonTitanLayer';
import { entityPrefabs, TITAN_FEET } from './entityPrefabs';
import { HeroSummons } from './HeroSummons';
import { MyHouse } from './MyHouse';
import { SoldierButtons } from './SoldierButtons';
import { TITAN_PLACE, TitanCar } from './TitanCar';
import { TitanEffectLayer } from './TitanEffectLayer';
import { TitanImpacts } from './TitanImpacts';

/** Fighters strike from as far as the car's box reaches: wide enough for their second row. */
const CAR_SIZE = { width: 560, height: 220 };
/** The point between the titan's feet, relative to the car's node. */
const FEET = { x: TITAN_PLACE.x + TITAN_FEET.x, y: TITAN_PLACE.y + TITAN_FEET.y };
/**
 * The first row of fighters blocks the titan; the second strikes it from beyond the stones and the trample.
 * Shooters stand further back than their wall: see `SoldierButtons`.
 */
const FACES: WallFaces = { fighters: [182, 186, 190], shooters: 180 };

/**
 * An overhang that keeps soldiers who jump onto others too far away to block. Without it a pile of soldiers could stop
 * the titan for good, and the sturdiest kind alone would win every level.
 */
const BELLY = { face: 234, aboveLane: 128, size: 700 };

const Belly = () => (
  <>
    {LANES.map(({ y, wallGroup }) => (
      <Wall
        group={wallGroup}
        friction={0}
        x={BELLY.face - BELLY.size / 2}
        y={y - SELF_Y + BELLY.aboveLane + BELLY.size / 2}
        width={BELLY.size}
        height={BELLY.size}
      />
    ))}
  </>
);

function titanSide(parts: BattleParts, walls: ConvoyWallRefs): Traveller {
  const [feet, wound, belly, face] = refs(4);
  const [hp, power] = refs<Label>(2);
  const hpBar = ref<ProgressBar>();
  const impacts = ref<Skeleton>();
  const { wreck } = parts;
  return {
    side: (
      <node ref={parts.selfNode} name="Self" y={SELF_Y} width={400} height={520}>
        <node ref={parts.roleCar} name="角色" y={ROLE_INIT_Y} {...CAR_SIZE}>
          {/* The titan's own figure replaces `spAnim` when the battle is set up. */}
          <TitanCar
            {...{ hpBar, wound }}
            faces={[face, parts.journey.role]}
            hpLabel={hp}
            lbMaxPow={power}
            spAnim={wreck}
            dieSp={wreck}
            top={feet}
            wheel={feet}
            exWalls={[...walls.climbing, belly]}
          />
          <node ref={feet} name="feet" {...FEET} />
          <node ref={wound} name="wound" x={90} y={90} />
          <Text name="power" size={20} label={power} active={false} />
        </node>
        <node name="wreck" active={false}>
          <Skeleton ref={wreck} />
        </node>
        <ConvoyWalls {...walls} faces={FACES} />
        <node ref={belly} name="belly">
          <Belly />
        </node>
      </node>
    ),
    effects: (
      <node ref={parts.effectLayer} name="effect">
        <TitanEffectLayer effectTopLayer={parts.effectTopLayer} />
        <TitanImpacts figure={impacts} camera={parts.camera} />
      </node>
    ),
    effectsTop: (
      <node name="effectTop">
        <node ref={parts.effectTopLayer} name="effects" />
        <node name="titanFront">
          <ConvoyFollower convoy={parts.selfNode} />
          <node name="impacts" x={FEET.x} y={ROLE_INIT_Y + FEET.y} active={false}>
            <Skeleton ref={impacts} figure="titan/effects/impacts" />
          </node>
        </node>
        <HitMarks />
      </node>
    ),
    hud: (
      <BattleHud parts={parts}>
        <Bar name="titanHp" x={22} y={-272} width={640} height={44} hue="red" progress={1} bar={hpBar}>
          <Text width={400} size={28} label={hp} />
          <Picture ref={face} x={-330} y={4} width={92} height={92} />
        </Bar>
        <SoldierTray parts={parts} />
      </BattleHud>
    ),
    houseKind: { House: MyHouse, hue: 'green', flashes: true },
  };
}

function SoldierTray({ parts }: { parts: BattleParts }): Prefab {
  const buttons = refs<FireButton>(3);
  const cards = refs<BaseSoldierCard>(3);
  const figures = refs<Skeleton>(3);
  const [summons, portrait, left] = [ref<HeroSummons>(), ref<Skeleton>(), ref<Label>()];
  const [button, videoMark] = refs(2);
  return (
    <TrayFrame upperRow={[button]}>
      <SoldierButtons ref={parts.fireButtons} fireBtnArr={buttons} cards={cards} spawner={parts.spawner} />
      <node name="summons" y={UPPER_ROW_Y}>
        <HeroSummons
          ref={summons}
          spawner={parts.spawner}
          heroVideoSigh={videoMark}
          portrait={portrait}
          leftLabel={left}
        />
        <TextButton
          ref={button}
          name="btnSuperSolder"
          width={440}
          height={86}
          hue="gold"
          onClick={call(summons, 'onBtnSuperSolder')}
        >
          <node name="portrait" x={-148} y={-24} scale={0.4}>
            <Skeleton ref={portrait} />
          </node>
          <Text x={-6} y={FACE_LIFT} size={38} text="召唤英雄" />
          <Text x={134} y={FACE_LIFT} size={34} label={left} />
          <VideoMark ref={videoMark} x={200} y={35} active={false} />
        </TextButton>
      </node>
      <Food parts={parts} />
      {buttons.map((fire, slot) => (
        <BuyButton ref={fire} parts={parts} slot={slot}>
          <node name="soldierSpine" x={22} y={-18} scale={0.82}>
            <Skeleton ref={figures[slot]} />
            <BaseSoldierCard ref={cards[slot]} spAnim={figures[slot]} />
          </node>
        </BuyButton>
      ))}
    </TrayFrame>
  );
}

export default {
  'layer/DungeonTitanLayer': () => battleLayerPrefab('DungeonTitanLayer', DungeonTitanLayer, titanSide),
  ...entityPrefabs(),
} as Record<string, PrefabEntry>;
