import type { BundleContent } from '#engine';
import { TABLES } from '../QoC/rows/GameTables';
import type { ConfigAssets } from '../QoLibs/config/configAssets';
import { qo_local_cfg } from './qo_local_cfg';
import { advice, compliance_age, compliance_agreement, compliance_privacy } from './texts';

const data = {
  advice,
  compliance_age,
  compliance_agreement,
  compliance_privacy,
  qo_local_cfg,
  tables: Object.keys(TABLES),
} satisfies ConfigAssets;

export default { data } satisfies BundleContent;
