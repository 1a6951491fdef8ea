import type { BundleContent } from '#engine';
import { Scene } from './Scene';

export default { scenes: { Scene } } satisfies BundleContent;
