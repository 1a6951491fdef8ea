// The geometry of the water mode, measured from the lower left corner of the basin, which has the design's width.
import { DESIGN_WIDTH, view } from '#engine';
import type { Place } from '../shared/places';

export const BASIN = {
  /** The banks' faces lie this far inside the side edges. */
  bank: 8,
  /** The height of the pier along the top edge. It keeps the first row clear of the page's Home button. */
  pier: 40,
  /** Below this line a ball is spent and a swimmer has escaped. */
  bottomLine: 260,
  /** The position of the cannon's parent. It keeps the slide on screen and the muzzle above `bottomLine`. */
  cannon: { x: 260, y: 250 },
  ballRadius: 11,
  /** Large enough that no ball fits between two neighbours, or between a swimmer and the bank. */
  swimmerRadius: 43,
  giant: { width: 190, height: 170 },
  weaponRadius: 46,
};

const COLUMNS = 7;

export const columnX = (column: number) => ((column + 0.5) * DESIGN_WIDTH) / COLUMNS;
const waterTop = () => view.height - BASIN.pier;
/** The steps from the top to the last row. */
const STEPS = 13;
/** The heights at which a swimmer and an organ reach their last row, on every screen. */
export const LAST_ROW = { swimmer: 280, organ: 415 };
/** The height of one step. It scales with the screen, so that a swimmer always escapes with its 14th step. */
export const rowStep = () => (waterTop() - 100 - LAST_ROW.swimmer) / STEPS;
export const swimmerEntryY = () => LAST_ROW.swimmer + STEPS * rowStep();
/** Under the pier. */
export const organEntryY = () => LAST_ROW.organ + STEPS * rowStep();

/** The position of the second gun's pickup, by level. Level 1 has none. */
export const WEAPON_PLACES: readonly (Place | undefined)[] = [
  undefined,
  { x: 375, y: 620 },
  { x: 683, y: 760 },
  { x: 683, y: 560 },
  { x: 64, y: 560 },
  { x: 64, y: 820 },
  { x: 683, y: 860 },
  { x: 64, y: 860 },
];
