// Exposes to the test the parts of the puzzle's platform code that need a browser.
import { sharePicture } from '../../data/sub3/assets/main/SDK/FB/sharePicture';
import { host } from '../../data/sub3/assets/main/SDK/varn/host/hostApi';
import { installHost } from '../../data/sub3/assets/main/SDK/varn/host/installHost';

installHost();
const platformCode = { qo: host(), sharePicture };
export type PlatformCode = typeof platformCode;
Object.assign(window, { platformCode });

export const Ready = <node name="ready" />;
