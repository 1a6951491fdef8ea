import { SIDE_BOARDS } from '../../../data/sub4/assets/QoC/tables/boards/sideBoards';
import { allOf } from '../../core/content';
import { ERAS } from '../eras/eras';
import { understudy } from '../people/heroes';
import { heroCostume } from '../people/heroOutfits';
import { boardArt } from './balls/marbles';

const soldier = ERAS.find(({ id }) => id === '1_4')!;
const withLaser = heroCostume(soldier, ['army a8a04a', 'vest c98a3a e8d8a0', '> ray', 'e8c88a 6a3a28 e8d8a0']);

export default allOf(boardArt('side', SIDE_BOARDS), understudy('marbles/laserHero', 'laserHero', soldier, withLaser));
