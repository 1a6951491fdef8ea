import type { BundleContent } from '#engine';
import { jsonData1 } from './jsonData1';
import { jsonData2 } from './jsonData2';
import { jsonLanguage } from './jsonLanguage';

export default { data: { jsonData1, jsonData2, jsonLanguage } } satisfies BundleContent;
