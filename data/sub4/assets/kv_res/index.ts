import type { BundleContent } from '#engine';
import { BattleLoadingUI } from './BattleLoadingUI';
import { QoCompliancePopupPrefab } from './popups/QoCompliancePopup';

const prefabs = {
  BattleLoadingUI,
  'popups/QoCompliancePopup': QoCompliancePopupPrefab,
};

export default { prefabs } satisfies BundleContent;

declare module '../QoLibs/ui/assetPaths' {
  interface Bundles {
    kv_res: { prefabs: typeof prefabs };
  }
}
