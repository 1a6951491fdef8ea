import type { Markup } from '../../ink/markup';
import { FIRST_PROPS } from './firstUniverse';
import { SECOND_PROPS } from './secondUniverse';
import { THIRD_PROPS } from './thirdUniverse';

/** A prop with its base at 0,0; `c` is the colour of its layer, `a` the land's accent. */
export type Prop = (c: string, a: string) => Markup;

export const PROPS = { ...FIRST_PROPS, ...SECOND_PROPS, ...THIRD_PROPS };
