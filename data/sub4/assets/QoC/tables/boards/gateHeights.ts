// The pictures and the bodies of gates are made to these heights.

export const GATE_HEIGHT = 88;
/** Of the water mode's gates. */
export const ORGAN_HEIGHT = 50;
