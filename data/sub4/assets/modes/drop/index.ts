import { behind } from '../shared/behind';

const load = () => import('./prefabs');

export default {
  scenes: behind(load, ['DropGame']),
  prefabs: behind(load, ['dropGame/DropGameLayer', 'dropGame/DropModeLevel1', 'popup/DropResultPopup']),
};
