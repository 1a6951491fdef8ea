import { behind } from '../shared/behind';

const load = () => import('./prefabs');
const boards = ([1, 2, 3, 4] as const).map((level) => `gunerGame/GunerModeLevel${level}` as const);

export default {
  scenes: behind(load, ['GunerGame']),
  prefabs: behind(load, ['gunerGame/GunerGameLayer', 'popup/GunerResultPopup', ...boards]),
};
