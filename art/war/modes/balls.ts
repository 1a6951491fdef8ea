import { kit } from './balls/marbles';

export default { pictures: kit() };
