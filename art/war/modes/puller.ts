import { PULLER_BOARDS } from '../../../data/sub4/assets/QoC/tables/boards/pullerBoards';
import { boardArt } from './balls/marbles';

export default boardArt('puller', PULLER_BOARDS);
