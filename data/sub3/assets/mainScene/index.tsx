import { DESIGN_HEIGHT, DESIGN_WIDTH } from '#engine';
import type { Entries, ScenePath } from '../main/zAuto/catalogue';
import { DARK } from '../resBundle/kit/colours';
import { Picture } from '../resBundle/kit/sheet';

/**
 * The screens live on the persistent root, so this scene holds only the dark walls that a wide window shows beside
 * them.
 */
const mainScene = (
  <node name="mainScene">
    {[-1, 1].map((side) => (
      <Picture
        frame="white"
        color={DARK}
        x={(side * DESIGN_WIDTH) / 2}
        anchorX={0}
        scaleX={side}
        width={4000}
        height={DESIGN_HEIGHT}
      />
    ))}
  </node>
);

export default { scenes: { mainScene } } satisfies { scenes: Entries<'mainScene', ScenePath> };
