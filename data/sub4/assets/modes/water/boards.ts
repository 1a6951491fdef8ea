// The geometry of the water mode, measured from the lower left corner of the basin, which has the design's width.
import { DESIGN_WIDTH, view } from '#engine';
import type { Place } from '../shared/places';

export const BASIN = {
  /** The banks' faces lie this far inside the side edges. The ceiling is the top edge. */
  bank: 8,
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
const FIRST_COLUMN_X = 40;

export const columnX = (column: number) => FIRST_COLUMN_X + (column * DESIGN_WIDTH) / COLUMNS;
export const swimmerEntryY = () => view.height - 100;
export const organEntryY = () => view.height + 35;
/** The height of one step. It scales with the screen, so that a swimmer always escapes with its 14th step. */
export const rowStep = () => (view.height - 380) / 13;

/** The position of the second gun's pickup, by level. Level 1 has none. */
export const WEAPON_PLACES: readonly (Place | undefined)[] = [
  undefined,
  { x: 361, y: 620 },
  { x: 683, y: 760 },
  { x: 683, y: 560 },
  { x: 64, y: 560 },
  { x: 64, y: 820 },
  { x: 683, y: 860 },
  { x: 64, y: 860 },
];
