import { type FigureName, type NodeProps, pictureNamed, type Prefab, ref, Skeleton } from '#engine';
import { Picture } from '../../kv_res/kit/Picture';
import { PoolKey } from '../core/poolKeys';
import { stageFolder } from '../weapons/weaponArt';
import { BaseFollowEff } from './BaseFollowEff';
import { ShotMark } from './ShotMark';
import { SpAnimListener } from './SpAnimListener';

/** An effect that plays once and returns to its pool. `place` positions the figure within the effect's node. */
export function oneShotPrefab(name: string, figure: FigureName, place?: NodeProps): Prefab {
  const sp = ref<Skeleton>();
  return (
    <node name={name}>
      <SpAnimListener sp={sp} />
      <node name="boomSpine" {...place}>
        <Skeleton ref={sp} figure={figure} />
      </node>
    </node>
  );
}

export function shotMarkPrefab(stage: number): Prefab {
  const [scorch, puff] = [ref(), ref()];
  return (
    <node name={PoolKey.shotStop(stage)}>
      <ShotMark scorch={scorch} puff={puff} />
      <Picture ref={scorch} frame={pictureNamed(`${stageFolder(stage)}/scorch`)} />
      <Picture ref={puff} frame="battle/puff" y={8} />
    </node>
  );
}

export function burningPrefab(era: number): Prefab {
  const flames = ref<Skeleton>();
  return (
    <node name={PoolKey.burning(era)}>
      <BaseFollowEff spineCtl={flames} />
      <node name="flames" y={-22} scale={0.7}>
        <Skeleton ref={flames} figure="battle/burn" />
      </node>
    </node>
  );
}
