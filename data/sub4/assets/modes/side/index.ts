import { behind } from '../shared/behind';

const load = () => import('./prefabs');
const boards = ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const).map((level) => `sideGame/sideModeLevel${level}` as const);

export default {
  scenes: behind(load, ['SideGame']),
  prefabs: behind(load, ['sideGame/SideGameLayer', 'popup/SideResultPopup', ...boards]),
};
