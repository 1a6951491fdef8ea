import type { BundleContent } from '#engine';
import { jsonData1 } from './jsonData1';
import { jsonLanguage } from './jsonLanguage';

export default { data: { jsonData1, jsonLanguage } } satisfies BundleContent;
