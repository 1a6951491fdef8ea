import { type BundleContent, Sprite } from '#engine';

/** The screens hang on the persistent root. The scene is only the wall that a wide window shows beside them. */
const mainScene = (
  <node name="mainScene">
    <Sprite frame="white" fit="stretch" color="#28124c" />
  </node>
);

export default { scenes: { mainScene } } satisfies BundleContent;
