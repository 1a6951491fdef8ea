import { boot } from '#engine/browser/boot';
import { showFailure } from '#engine/browser/failure';
import { launch } from './assets/launch';
// Named here, the launch scene's code comes with the page instead of after the engine has started.
import './assets/main';
import { page } from './assets/main/Core/page';

page.showFailure = () => showFailure('a file could not be loaded');
boot().then(launch).catch(showFailure);
