// Stands in for the physics library outside a browser, where its WebAssembly file can't be imported.
import { init } from '@dimforge/rapier2d-compat';

await init();
export * from '@dimforge/rapier2d-compat';
