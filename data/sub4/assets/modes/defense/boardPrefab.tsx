import {
  BoxCollider,
  FILL,
  type Label,
  pictureNamed,
  type Prefab,
  ref,
  type RefFor,
  refs,
  RigidBody,
  type Sprite,
  Widget,
} from '#engine';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { GATE_HEIGHT } from '../../QoC/tables/boards/gateHeights';
import { AimHint, Cannon, CannonGauges, cannonParts, ShellBody, ShellCount } from '../shared/cannon/cannonPieces';
import { BaseSensor, GateFunction } from '../shared/gates/BaseSensor';
import { RepeatMoveCtl } from '../shared/gates/RepeatMoveCtl';
import { Propeller } from '../shared/Propeller';
import { BaseBltPhy, SHELL_KEY } from './BaseBltPhy';
import { DEFENSE, type DefenseBoard, type GatePlace, RED_GATE } from './boards';
import { DefenseShooter } from './DefenseShooter';
import { DfModelBase } from './DfModelBase';

/** What a gate's posts and the gaps beside them take of its width. A longer number shrinks. */
const POSTS = 52;

/** A gate's nodes. `BaseSensor.init` sizes, tints and labels them. */
function Gate({ ref: gate, x, y, width, funcTag, exParams }: GatePlace & { ref: RefFor<BaseSensor> }) {
  const [cover, leftNode, rigthNode] = refs(3);
  const [itemSp, descLb] = [ref<Sprite>(), ref<Label>()];
  const eats = funcTag === GateFunction.EAT;
  return (
    <node name="baseSensor" x={x} y={y}>
      <BaseSensor
        ref={gate}
        triggerWidth={width}
        {...{ funcTag, exParams, itemSp, cover, leftNode, rigthNode, descLb }}
      />
      <RepeatMoveCtl />
      <Picture name="Sensor" frame="defense/pane" width={width} height={GATE_HEIGHT} sprite={itemSp}>
        <RigidBody type="static" group={PhyGroup.sidePlank1} />
        <BoxCollider sensor />
      </Picture>
      {eats ? (
        <Picture ref={cover} frame={pictureNamed(`defense/mouth${width}`)} fit="pivot" />
      ) : (
        <Picture ref={cover} frame="defense/cover" width={width + 12} height={GATE_HEIGHT + 16} />
      )}
      {[leftNode, rigthNode].map((end) => (
        <Picture ref={end} frame={eats ? 'defense/postRed' : 'defense/postGreen'} fit="pivot">
          <Picture frame="defense/propeller" fit="pivot" y={68}>
            <Propeller />
          </Picture>
        </Picture>
      ))}
      <Text name="descLb" width={width - POSTS} size={eats ? 52 : 62} label={descLb} />
    </node>
  );
}

export function boardPrefab({ redY, gates }: DefenseBoard): Prefab {
  const { pivot, restAngle } = DEFENSE;
  const { beginPos, parentX, funcTag, width } = RED_GATE;
  const parts = cannonParts();
  const [MoveNode, GMTips, aimHint, shellCount] = refs(4);
  const [red, ...standing] = refs<BaseSensor>(1 + gates.length);
  const dfShooter = ref<DefenseShooter>();
  return (
    <node name="dfGameLevel">
      <Widget {...FILL} />
      <DfModelBase {...{ MoveNode, GMTips, aimHint, dfShooter, shellCount }} initSensors={[red, ...standing]} />
      {gates.map((gate, index) => (
        <Gate ref={standing[index]} {...gate} />
      ))}
      <node name="redGate" x={parentX} y={redY - beginPos.y}>
        <Gate ref={red} {...beginPos} funcTag={funcTag} width={width} exParams={0} />
      </node>
      <CannonGauges parts={parts} x={pivot.x - 4} y={pivot.y - 84} />
      <Cannon parts={parts} pivot={pivot} restAngle={restAngle}>
        <DefenseShooter ref={dfShooter} {...parts} />
      </Cannon>
      {/* Right of the wall's gunners. */}
      <AimHint ref={aimHint} x={104} y={-130} size={34} charges />
      <ShellCount ref={shellCount} label={parts.boomLb} />
      <Text ref={GMTips} name="GMTips" y={540} text="进化到工业时代 ，主界面进入 玩法" size={28} active={false} />
      <node ref={MoveNode} name="MoveNode">
        {/* Wider than the view: the camera's opening glide shifts it. */}
        <Widget {...FILL} right={-200} />
      </node>
    </node>
  );
}

export function shellPrefab(): Prefab {
  const [trail, body] = [ref(), ref<RigidBody>()];
  return (
    <node name={SHELL_KEY}>
      <ShellBody ref={body} group={PhyGroup.DEFAULT} />
      <BaseBltPhy body={body} trail={trail} />
      <Picture ref={trail} frame="battle/trail" anchorX={1} scaleX={0} scaleY={1.6} />
      <Picture frame="cannon/shell" fit="pivot" />
    </node>
  );
}
