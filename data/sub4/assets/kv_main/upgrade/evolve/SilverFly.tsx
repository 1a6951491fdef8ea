import { Skeleton } from '#engine';

/** The width of the figure's 22 columns. */
const RAIN = 726;

/** On a wide screen it rains at both sides too. */
export const SilverFlyPrefab = (
  <node name="SilverFly">
    <Skeleton figure="silver/rain" />
    {[-2, -1, 1, 2].map((place) => (
      <node x={place * RAIN}>
        <Skeleton figure="silver/rain" animation="animation" loop={false} />
      </node>
    ))}
  </node>
);
