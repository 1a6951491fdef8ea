import type { BundleContent } from '#engine';
import UISideBar from './UISideBar';

export default { prefabs: { UISideBar } } satisfies BundleContent;
