// Exposes to the test the parts of the puzzle's platform code that need a browser.
import { Sprite } from '#engine';
import { page } from '../../data/sub3/assets/main/Core/page';
import type { AdAdapter } from '../../data/sub3/assets/main/SDK/AdAdapter';
import { AdManage } from '../../data/sub3/assets/main/SDK/AdManage';
import { sharePicture } from '../../data/sub3/assets/main/SDK/FB/sharePicture';
import { host } from '../../data/sub3/assets/main/SDK/varn/host/hostApi';
import { installHost } from '../../data/sub3/assets/main/SDK/varn/host/installHost';
import { FriendView } from '../../data/sub3/assets/main/UI/rank/FriendView';

installHost();
const sharedCanvas = document.createElement('canvas');
AdManage.ADProxy = { WX: { getSharedCanvas: () => sharedCanvas } } as AdAdapter;
const platformCode = { qo: host(), page, sharePicture, sharedCanvas };
export type PlatformCode = typeof platformCode;
Object.assign(window, { platformCode });

export const Ready = (
  <node name="ready" width={200} height={300}>
    <Sprite frame={null} />
    <FriendView />
  </node>
);
