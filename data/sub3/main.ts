import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import manifestFile from '../../.content/data/sub3/manifest.json?url';
import { launch } from './assets/launch';
import { LoadManage } from './assets/main/zAuto/LoadManage';

LoadManage.showFailure = () => showFailure('a file could not be loaded');
boot(manifestFile).then(launch).catch(showFailure);
