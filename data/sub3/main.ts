import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import { launch } from './assets/launch';
// The launch scene is imported here so that its code loads with the page, not after the engine has started.
import './assets/main';
import { page } from './assets/main/Core/page';

page.showFailure = () => showFailure('a file could not be loaded');
boot().then(launch).catch(showFailure);
