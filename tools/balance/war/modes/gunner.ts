import { GUNNER_BOARDS } from '../../../../data/sub4/assets/QoC/tables/boards/gunnerBoards';
import { boardStudy } from '../boardStudy';

export default boardStudy(GUNNER_BOARDS);
