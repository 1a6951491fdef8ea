import { behind } from '../shared/behind';

const load = () => import('./prefabs');
const boards = ([1, 2, 3, 4, 5, 6] as const).map((level) => `defenceGame/dfGameLevel${level}` as const);

export default {
  scenes: behind(load, ['DefenseGame']),
  prefabs: behind(load, ['defenceGame/DefenGameLayer', 'entity/BaseBltPhy', 'popup/DfResultPopup', ...boards]),
};
