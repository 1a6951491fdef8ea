import { behind } from '../shared/behind';

const load = () => import('./prefabs');

export default {
  scenes: behind(load, ['BombardGame']),
  prefabs: behind(load, [
    'bombardGame/BombardGameLayer',
    'bombardGame/bombardLevel1',
    'bombardGame/bombardLevel2',
    'popup/BombardResultPopup',
  ]),
};
