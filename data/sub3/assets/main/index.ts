import { Scene } from './Scene';
import type { Entries, ScenePath } from './zAuto/catalogue';

export default { scenes: { Scene } } satisfies { scenes: Entries<'main', ScenePath> };
