import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import { launch } from './assets/launch';
import { page } from './assets/main/Core/page';

page.showFailure = () => showFailure('a file could not be loaded');
boot().then(launch).catch(showFailure);
