import { Skeleton } from '#engine';

export const SilverFlyPrefab = (
  <node name="SilverFly">
    <Skeleton figure="silver/rain" />
  </node>
);
