import { type RefFor, Sprite, Widget } from '#engine';

/**
 * The sky behind the scenery, as wide as its parent. Its sun stands at `y` and grows with that width. It belongs outside
 * a camera's `target`: a camera that pans would leave it behind.
 */
export const Sky = ({ sprite, y }: { sprite: RefFor<Sprite>; y: number }) => (
  <node name="sky" y={y} height={1280}>
    <Widget left={0} right={0} />
    <Sprite ref={sprite} fit="cover" />
  </node>
);
