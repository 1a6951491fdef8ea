// Ids run in order through universes, eras (or levels) and slots, all counted from 1.

/** The number of universes with their own rows and pictures; chaos universes mix these. */
export const UNIVERSES = 3;
/** The number of eras in a universe, which is also its number of main levels. */
export const ERAS = 6;
export const SLOTS = [1, 2, 3] as const;
export type Slot = (typeof SLOTS)[number];

/** The running number of an era or level, which is also the id of the era's hero. */
export const stageId = (timeline: number, era: number): number => ERAS * (timeline - 1) + era;

/** The id of an era's weapon or of a level's enemy. */
export const unitId = (timeline: number, era: number, slot: number): number =>
  SLOTS.length * (stageId(timeline, era) - 1) + slot;

/** The place of a weapon or enemy among the three of its stage, from 0. */
export const slotIndex = (id: number): number => (id - 1) % SLOTS.length;

// What single weapons do differently: whoever replaces one of them finds its id here.

/** They draw their shot back first, and have no sound of their own. */
export const DRAWING_GUNS: readonly number[] = [2, 5];

/** Its blows make no sound of their own: the enemy's hurt sound is enough. */
export const SILENT_WEAPON = 1;

/** Blades that split each blow among several enemies. */
export const SWEEPING_WEAPONS: readonly number[] = [37, 40, 43, 49];

/** Their victims play the shock animation. */
export const ELECTRIC_WEAPONS: readonly number[] = [13, 14];

/** The one weapon of the third slot that fires a beam instead of lobbing. */
export const BEAM_WEAPON = 18;

/** The only gun that holds a drawn pose between shots. */
export const DRAWN_BOW = 38;

/** The titans whose own attack shows the lightning; for the others the game adds it. */
export const OWN_LIGHTNING: readonly number[] = [1, 4];
