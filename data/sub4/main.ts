import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import { launch } from './assets/main/launch';

boot().then(launch).catch(showFailure);
