import { GUNNER_BOARDS } from '../../../data/sub4/assets/QoC/tables/boards/gunnerBoards';
import { allOf } from '../../core/content';
import { boardArt, cannon } from './balls/marbles';

export default allOf(boardArt('gunner', GUNNER_BOARDS), cannon());
