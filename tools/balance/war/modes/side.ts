import { SIDE_BOARDS } from '../../../../data/sub4/assets/QoC/tables/boards/sideBoards';
import { boardStudy } from '../boardStudy';

export default boardStudy(SIDE_BOARDS);
