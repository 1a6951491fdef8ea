import { App } from '../../Core/App';
import { VarnManage } from './VarnManage';

/** Sends an analytics event with the player's level appended to its name. */
export const levelEvent = (name: `${string}_`, level = App.gameData.curLevel): void => VarnManage.onEvent(name + level);
