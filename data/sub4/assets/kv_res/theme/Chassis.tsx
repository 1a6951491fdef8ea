import { type Prefab, type RefFor, refs, type RefTo, Sprite } from '#engine';
import { Chariot } from './Chariot';

interface ChassisProps {
  x?: number;
  y?: number;
  ref?: RefFor<Chariot>;
  /** The hero's deck, which rides on top of the floors. */
  che04: RefTo<Sprite>;
  /** A component to add to each wheel, to turn it. */
  onWheel?: Prefab;
}

/** Shadow, bed, ram and wheels. x counts from the middle of a floor; the lowest floor stands at `CAR_INIT_Y`. */
export function Chassis({ x, y, ref: chariot, che04, onWheel }: ChassisProps): Prefab {
  const [bed, plate, ram] = refs<Sprite>(3);
  const [wheels, pads, rollers] = [4, 2, 2].map((count) => refs<Sprite>(count));
  const part = (name: string, sprite: RefFor<Sprite>, more?: Prefab) => (
    <node name={name}>
      <Sprite ref={sprite} fit="picture" />
      {more}
    </node>
  );
  return (
    <node name="Chassis" x={x} y={y}>
      <Chariot
        ref={chariot}
        che00={bed}
        zsb={[plate]}
        che04={che04}
        kuai={ram}
        lunzi={wheels}
        lunzi2={pads}
        lunzi3={rollers}
      />
      <node name="shadow" x={38} y={-324} width={352} height={36}>
        <Sprite frame="ui/shadow" />
      </node>
      <node name="che00" x={24} y={-190}>
        <Sprite ref={bed} fit="picture" />
      </node>
      <node name="zsb" x={24} y={-226}>
        <Sprite ref={plate} fit="picture" />
      </node>
      {part('kuai', ram)}
      {wheels.map((wheel) => part('lunzi', wheel, onWheel))}
      {pads.map((pad) => part('lunzi2', pad))}
      {rollers.map((roller) => part('lunzi3', roller, onWheel))}
    </node>
  );
}
