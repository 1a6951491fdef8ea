// Where things stand in the water mode, from the lower left corner of the basin, which is as wide as the design.
import { DESIGN_WIDTH, view } from '#engine';
import type { Place } from '../shared/places';

export const BASIN = {
  /** The banks' faces lie this far inside the side edges. The ceiling is the top edge. */
  bank: 8,
  /** Below this line a ball is spent and a swimmer has escaped. */
  bottomLine: 260,
  /** The cannon's parent. From here the slide stays on the screen, and the muzzle above the bottom line. */
  cannon: { x: 260, y: 250 },
  ballRadius: 11,
  /** No ball fits between two neighbours, or between a swimmer and the bank. */
  swimmerRadius: 43,
  giant: { width: 190, height: 170 },
  weaponRadius: 46,
};

const COLUMNS = 7;
const FIRST_COLUMN_X = 40;

export const columnX = (column: number) => FIRST_COLUMN_X + (column * DESIGN_WIDTH) / COLUMNS;
export const swimmerEntryY = () => view.height - 100;
export const organEntryY = () => view.height + 35;
/** On every screen a swimmer escapes with its 14th step. */
export const rowStep = () => (view.height - 380) / 13;

/** Where the second gun waits, by level. The first level has none. */
export const WEAPON_PLACES: readonly (Place | undefined)[] = [
  undefined,
  { x: 361, y: 620 },
  { x: 683, y: 760 },
  { x: 683, y: 560 },
  { x: 64, y: 560 },
  { x: 64, y: 820 },
  { x: 683, y: 860 },
  { x: 64, y: 700 },
];
