import { allOf } from '../../core/content';
import { coarse } from '../ink/markup';
import { champions } from '../titans/champions';
import { titanEffects } from '../titans/effects';
import { titans } from '../titans/titans';

export default coarse(allOf(...titans(), ...champions(), titanEffects()));
