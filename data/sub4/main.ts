import { boot } from '#engine/browser/boot';
import { launch } from './assets/main/launch';

await boot();
await launch();
