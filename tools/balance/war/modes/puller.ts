import { PULLER_BOARDS } from '../../../../data/sub4/assets/QoC/tables/boards/pullerBoards';
import { boardStudy } from '../boardStudy';

export default boardStudy(PULLER_BOARDS);
