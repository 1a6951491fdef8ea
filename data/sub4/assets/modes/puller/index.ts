import { behind } from '../shared/behind';

const load = () => import('./prefabs');
const boards = ([1, 2, 3, 4, 5, 6] as const).map((level) => `pullerGame/PullerModeLevel${level}` as const);

export default {
  scenes: behind(load, ['PullerGame']),
  prefabs: behind(load, ['pullerGame/PullerGameLayer', 'popup/PullerResultPopup', ...boards]),
};
