// The pooled prefabs of the water mode: swimmers, organs, the boss and the ball.
import {
  BoxCollider,
  CircleCollider,
  type Label,
  type Prefab,
  type PrefabChildren,
  ProgressBar,
  ref,
  refs,
  RigidBody,
  Skeleton,
  type Sprite,
  Widget,
} from '#engine';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { spineEffectCtl as Tints } from '../../kv_battle/effects/spineEffectCtl';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { ORGAN_HEIGHT } from '../../QoC/tables/boards/gateHeights';
import { BaseWaterBltPhy } from './BaseWaterBltPhy';
import { BASIN } from './boards';
import { EnemyWater } from './EnemyWater';
import { BALL_KEY, enemyKey, ORGAN_KEYS, OrganKind } from './poolKeys';
import { WaterBaseSensor } from './WaterBaseSensor';

/** The body of a swimmer or organ. Its group collides only with balls, and the aim ray ignores it. */
export const FloatingBody = () => <RigidBody type="static" group={PhyGroup.sidePlank1} />;

/** Balls are in the default group, so they pass through each other. */
export const BallBody = ({ body = ref<RigidBody>() }) => (
  <>
    <RigidBody ref={body} gravityScale={0} fixedRotation allowSleep={false} bullet />
    <CircleCollider radius={BASIN.ballRadius} restitution={1} friction={0} />
  </>
);

export function ballPrefab(): Prefab {
  const [body, trail] = [ref<RigidBody>(), ref()];
  return (
    <node name={BALL_KEY}>
      <BallBody body={body} />
      <BaseWaterBltPhy body={body} trail={trail} />
      <Picture ref={trail} frame="water/trail" fit="pivot" />
      <Picture frame="water/ball" fit="pivot" />
    </node>
  );
}

/** `children` go on the plate, beside the hit points. */
function Swimmer({ figure, children }: { figure: 'bather' | 'diver' | 'giant'; children?: PrefabChildren }) {
  const parts = { spAnim: ref<Skeleton>(), effects: ref<Tints>(), hpLb: ref<Label>(), hpBar: ref<ProgressBar>() };
  const plate = ref<Sprite>();
  const isBoss = figure === 'giant';
  return (
    <>
      <FloatingBody />
      <EnemyWater {...parts} isOrganBoss={isBoss} />
      <Tints ref={parts.effects} skeleton={parts.spAnim} />
      <node name="figure">
        <Skeleton ref={parts.spAnim} figure={`water/${figure}`} />
      </node>
      <node name="plate">
        <ProgressBar ref={parts.hpBar} barSprite={plate} progress={1} />
        <Picture frame={isBoss ? 'water/plateGiant' : 'water/plate'} y={isBoss ? -68 : -30} sprite={plate}>
          <Text name="hpLb" y={1} size={isBoss ? 54 : 34} outline={0} label={parts.hpLb} />
        </Picture>
        {children}
      </node>
    </>
  );
}

export const swimmerPrefab = (kind: 1 | 2): Prefab => (
  <node name={enemyKey(kind)} width={2 * BASIN.swimmerRadius} height={2 * BASIN.swimmerRadius}>
    <Swimmer figure={kind === 1 ? 'bather' : 'diver'} />
    <CircleCollider radius={BASIN.swimmerRadius} />
  </node>
);

export function bossPrefab(): Prefab {
  const descLb = ref<Label>();
  return (
    <node name={ORGAN_KEYS[OrganKind.BOSS]} {...BASIN.giant}>
      <WaterBaseSensor descLb={descLb} />
      <Swimmer figure="giant">
        <Text name="descLb" x={104} y={70} size={36} label={descLb} />
      </Swimmer>
      <BoxCollider tag={OrganKind.BOSS} />
    </node>
  );
}

/**
 * Each kind's pictures: glowing edges where balls pass, a steel frame where they bounce, teeth where they are eaten.
 */
const ORGAN_LOOKS = {
  [OrganKind.COPY]: { cover: 'open', end: 'copies' },
  [OrganKind.COPY_AND_BOUNCE]: { cover: 'solid', end: 'copiesAndBounces' },
  [OrganKind.BOUNCE]: { cover: 'solid', end: 'bounces' },
  [OrganKind.EAT]: { cover: 'mouth', end: 'eats' },
  [OrganKind.BUFF]: { cover: 'open', end: 'addsShots' },
} as const;

/** An organ's nodes. `WaterBaseSensor.init` sizes, turns, tints and labels them. */
export function organPrefab(kind: keyof typeof ORGAN_LOOKS): Prefab {
  const { cover, end } = ORGAN_LOOKS[kind];
  const [look, leftNode, rigthNode] = refs(3);
  const [collider, itemSp, descLb] = [ref<BoxCollider>(), ref<Sprite>(), ref<Label>()];
  const size = { width: ORGAN_HEIGHT, height: ORGAN_HEIGHT };
  return (
    <node name={ORGAN_KEYS[kind]}>
      <WaterBaseSensor {...{ look, collider, itemSp, leftNode, rigthNode, descLb }} />
      <node name="Sensor" {...size}>
        <FloatingBody />
        <BoxCollider ref={collider} sensor={cover !== 'solid'} />
      </node>
      <node ref={look} name="look">
        <Picture frame="water/pane" {...size} sprite={itemSp}>
          {cover === 'mouth' ? (
            <Picture frame="water/mouth" fit="pivot" />
          ) : (
            <Picture frame={`water/${cover}`} fit="stretch">
              <Widget left={-6} right={-6} top={-8} bottom={-8} />
            </Picture>
          )}
        </Picture>
        {[leftNode, rigthNode].map((side) => (
          <Picture ref={side} frame={`water/end_${end}`} fit="pivot" />
        ))}
        <Text name="descLb" size={cover === 'mouth' ? 38 : 44} label={descLb} />
      </node>
    </node>
  );
}
