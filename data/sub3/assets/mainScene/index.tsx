import type { Entries, ScenePath } from '../main/zAuto/catalogue';

/** Empty: the screens live on the persistent root. */
const mainScene = <node name="mainScene" />;

export default { scenes: { mainScene } } satisfies { scenes: Entries<'mainScene', ScenePath> };
