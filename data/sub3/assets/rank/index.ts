import type { BundleContent } from '#engine';
import UIRank from './UIRank';

export default { prefabs: { UIRank } } satisfies BundleContent;
