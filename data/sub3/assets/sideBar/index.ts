import type { Entries, PrefabPath } from '../main/zAuto/catalogue';
import UISideBar from './UISideBar';

export default { prefabs: { UISideBar } } satisfies { prefabs: Entries<'sideBar', PrefabPath> };
