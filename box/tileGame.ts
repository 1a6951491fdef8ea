// The game at the package's root.
import { startPrebuilt } from './prebuilt';

startPrebuilt('./prebuilt/game.js', {
  name: 'Brainwick',
  design: { width: 1080, height: 1920, fit: 'fixedWidth' },
  orientation: 'portrait',
  frameRate: 60,
  physics: { gravity: 9.8 },
  startScene: 'first_pack/Main',
});
