import { App } from '../../Core/App';
import { VarnManage } from './VarnManage';

/** An analytics event with the player's level behind its name. */
export const levelEvent = (name: `${string}_`, level = App.gameData.curLevel): void => VarnManage.onEvent(name + level);
