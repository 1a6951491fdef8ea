import type { Entries, PrefabPath } from '../main/zAuto/catalogue';
import UIRank from './UIRank';

export default { prefabs: { UIRank } } satisfies { prefabs: Entries<'rank', PrefabPath> };
