import type { BundleContent } from '#engine';
import { BattleLoadingUI } from './BattleLoadingUI';
import { QoCompliancePopupPrefab } from './popups/QoCompliancePopup';

export default {
  prefabs: {
    BattleLoadingUI,
    'popups/QoCompliancePopup': QoCompliancePopupPrefab,
  },
} satisfies BundleContent;
