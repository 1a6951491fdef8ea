import { content } from '../assets/content';
import { tracked } from '../assets/pending';
import { audio } from '../audio/audio';
import { EditBox } from '../controls/EditBox';
import { guarded } from '../faults';
import { game } from '../loop/game';
import { physics } from '../physics/physics';
import { showFailure } from './failure';
import { keyboardOver } from './keyboard';
import { Loop } from './Loop';
import { operatingSystem } from './operatingSystem';
import { listenToPointer } from './pointer';
import { Screen } from './Screen';
import { watchForStuckModules } from './stuckModules';
import { warmUpPhysics } from './warmUpPhysics';
import { WebAudio } from './WebAudio';
import { WebSource } from './WebSource';

/**
 * Puts the engine on the page's canvas and opens the game's content; the page's splash stays until the first scene runs.
 * If that fails the player is told, and the promise never settles.
 */
export function boot(manifestFile: string, contentFolder = './content/'): Promise<Loop> {
  return tracked(start(manifestFile, contentFolder)).catch((error: unknown) => {
    showFailure(error);
    return new Promise<never>(() => {});
  });
}

async function start(manifestFile: string, contentFolder: string): Promise<Loop> {
  Object.assign(game.platform, {
    debug: import.meta.env.DEV,
    browser: true,
    system: operatingSystem(navigator),
    language: navigator.language || '',
  });
  watchForStuckModules();
  const canvas = document.querySelector('canvas')!;
  const screen = Screen.open(canvas);
  await Promise.all([content.open(manifestFile, new WebSource(new URL(contentFolder, location.href), screen)), screen]);
  // An audio failure must not stop the start.
  guarded('audio', () => (audio.output = new WebAudio()));
  physics._warmUp = warmUpPhysics;
  listenToPointer(canvas);
  EditBox.keyboard = keyboardOver(canvas);
  const loop = new Loop(await screen);
  // Tests and tools define `window.probe` before the page's scripts run.
  if ('probe' in window) window.probe = new (await import('./Probe')).Probe(loop);
  return loop;
}
