import { startPrebuilt } from '../../box/prebuilt';

startPrebuilt('./prebuilt/game.js', {
  bundles: [
    'main',
    'main2',
    'scene',
    'sceneBoss',
    'sceneShizhu',
    'sceneSiye',
    'setting',
    'skin',
    'languageTexture',
    'audio',
    'enterReward',
  ],
});
