import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import manifestFile from '../../.content/data/sub4/manifest.json?url';
import { launch } from './assets/main/launch';

boot(manifestFile).then(launch).catch(showFailure);
