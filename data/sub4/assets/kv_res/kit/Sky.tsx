import { type RefFor, Sprite, Widget } from '#engine';

/**
 * The sky behind the scenery, as wide as its parent. Its sun, which stands at `y`, grows with the window. It belongs
 * outside all that a camera moves.
 */
export const Sky = ({ sprite, y }: { sprite: RefFor<Sprite>; y: number }) => (
  <node name="sky" y={y} height={1280}>
    <Widget left={0} right={0} />
    <Sprite ref={sprite} fit="cover" />
  </node>
);
