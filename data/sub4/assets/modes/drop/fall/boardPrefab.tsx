import { BoxCollider, FILL, type Label, type Node, ref, type RefFor, refs, RigidBody, Skeleton, Widget } from '#engine';
import { PhyGroup } from '../../../kv_battle/core/PhyGroup';
import { Drawn } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { Nudge } from '../../shared/Nudge';
import type { Block } from '../../shared/places';
import { Propeller } from '../../shared/Propeller';
import { DropModeLevel1 } from './DropModelBase';
import { DropPlank } from './DropPlank';
import { DropRole } from './DropRole';
import { DropRoleItem } from './DropRoleItem';
import { Swirl } from './Swirl';

/** The crowd's anchor hangs this far below the top edge, and `PlankNode` this far below the anchor. */
export const CROWD_TOP = 590;
const PLANKS_BELOW = 330;
/** Scaling the crowd spreads the figures' slots, so that faces are not covered. */
const CROWD_SCALE = 1.4;
/** The crowd's middle lies this far right of its anchor, so that the drag reaches both edges alike. */
export const CROWD_MIDDLE = 41;
/** The distance from a plank's middle to the middle of each half. */
const HALF = 180;

/** -1 is a plank's left half, 1 its right half, 0 both. */
type Side = -1 | 0 | 1;
type Gate = { kind: 'light' | 'lock'; side: Side } | { kind: 'portal'; side: 0 };

/** The gates of each template, by `style` - 1. */
// oxfmt-ignore
export const PLANK_TEMPLATES: Gate[][] = [
  [{ kind: 'light', side: -1 }, { kind: 'light', side: 1 }],
  [{ kind: 'lock', side: -1 }, { kind: 'light', side: 1 }],
  [{ kind: 'lock', side: 1 }, { kind: 'light', side: -1 }],
  [{ kind: 'lock', side: 0 }],
  [{ kind: 'portal', side: 0 }],
];

/**
 * A gate acts when the contact ends, so a lock's sensor lies above its barricade: the crowd then stops on the
 * barricade.
 */
const SENSORS = { light: { y: 90, height: 84 }, lock: { y: 190, height: 50 }, portal: { y: 40, height: 60 } };
const sensorOf = ({ kind, side }: Gate): Block => ({ x: side * 250, width: side ? 500 : 1000, ...SENSORS[kind] });

function Lock({ side, label }: { side: Side; label: RefFor<Label> }) {
  const halves = side ? [side * HALF] : [-HALF, HALF];
  return (
    <>
      {halves.map((x) => (
        <Drawn frame="drop/barricade" x={x} />
      ))}
      <node name="Spress" opacity={0}>
        {halves.map((x) => (
          <Drawn frame="drop/barricade" x={x} color={`${Colors.ink}c0`} />
        ))}
      </node>
      <Drawn frame="drop/padlock" x={side * HALF} y={64} zIndex={1}>
        <Text size={58} width={96} label={label} />
      </Drawn>
      <node name="spine" x={side * HALF} y={90} zIndex={1} active={false}>
        <Skeleton figure="drop/hit" animation="animation" />
      </node>
    </>
  );
}

const Beam = () => (
  <Drawn frame="drop/plank">
    {[-270, 270].map((x) => (
      <Drawn frame="drop/propeller" x={x} y={-54}>
        <Propeller />
      </Drawn>
    ))}
  </Drawn>
);

const Portal = () => (
  <>
    <Drawn frame="dropLand/glow" />
    <Drawn frame="dropLand/portal" />
    <node scaleY={0.2}>
      <Drawn frame="dropLand/swirl">
        <Swirl />
      </Drawn>
    </node>
  </>
);

function plankTemplate(gates: Gate[], root: RefFor<Node>) {
  const [sensors, labels, lights] = [refs(gates.length), refs<Label>(gates.length), refs<Skeleton>(gates.length)];
  const isPortal = gates[0].kind === 'portal';
  return (
    <node ref={root} name="plank" active={false}>
      <DropPlank
        addSensorArr={sensors}
        addSensorLabel={isPortal ? [] : labels}
        spineArr={gates.map(({ kind }, index) => (kind === 'light' ? lights[index] : null))}
      />
      {gates.map((gate, index) => (
        <node ref={sensors[index]} {...sensorOf(gate)}>
          <RigidBody type="kinematic" group={PhyGroup.sidePlank1} />
          <BoxCollider sensor />
        </node>
      ))}
      {gates.map(({ kind, side }, index) =>
        kind === 'light' ? (
          <node x={side * HALF}>
            <Skeleton ref={lights[index]} figure="drop/light" />
            <Text y={72} size={88} label={labels[index]} />
          </node>
        ) : (
          kind === 'lock' && <Lock side={side} label={labels[index]} />
        ),
      )}
      {isPortal ? <Portal /> : <Beam />}
    </node>
  );
}

export function boardPrefab() {
  const [MoveNode, PlankNode, RoleNode, spStar, GMTips, dragHint, roleBaseNode, roleParentNode] = refs(8);
  const [PlankUse, dropRoleCmp] = [refs(PLANK_TEMPLATES.length), ref<DropRole>()];
  return (
    <node ref={MoveNode} name="DropModeLevel1">
      <Widget {...FILL} />
      <DropModeLevel1 {...{ MoveNode, PlankNode, RoleNode, PlankUse, dropRoleCmp, spStar, GMTips, dragHint }} />
      {PLANK_TEMPLATES.map((gates, index) => plankTemplate(gates, PlankUse[index]))}
      <Drawn ref={spStar} frame="drop/star" scale={2.4} active={false} />
      <node>
        <Widget top={CROWD_TOP} />
        {/* Behind the planks, so that it covers no gate's number. */}
        <Text ref={dragHint} name="dragHint" x={-30} y={-110} text="左右拖动" size={44}>
          <Nudge by={60} seconds={0.6} area={MoveNode} />
        </Text>
        <node ref={PlankNode} name="PlankNode" y={-PLANKS_BELOW} />
        <node ref={roleParentNode} name="figures" />
        {/* Just off the seam: on both gates at once, the crowd lights up one and may get the other. */}
        <node ref={RoleNode} name="RoleNode" x={-CROWD_MIDDLE - 6} scale={CROWD_SCALE}>
          <DropRole ref={dropRoleCmp} {...{ roleBaseNode, roleParentNode }} />
          <RigidBody type="kinematic" group={PhyGroup.sideBullet} />
          {/* Narrow, so that the crowd's middle chooses the gate. */}
          <BoxCollider width={6} height={12} offset={{ x: CROWD_MIDDLE / CROWD_SCALE, y: 0 }} />
          <node ref={roleBaseNode} x={-51} active={false}>
            <Skeleton figure="drop/jumper" />
            <DropRoleItem />
          </node>
          {[-1, 1].map((side) => (
            <Drawn frame="drop/arrow" x={(CROWD_MIDDLE + side * 190) / CROWD_SCALE} y={50} scaleX={side}>
              <Nudge by={side * 12} />
            </Drawn>
          ))}
        </node>
      </node>
      <Text ref={GMTips} name="GMTips" text="通过第二关 ，主界面进入 玩法" size={28} active={false}>
        <Widget bottom={40} />
      </Text>
    </node>
  );
}
