import { SIDE_BOARDS } from '../../../data/sub4/assets/QoC/tables/boards/sideBoards';
import { boardArt } from './balls/marbles';

export default boardArt('side', SIDE_BOARDS);
