import { bombardTables } from './modes/bombard';
import { defenseTables } from './modes/defense';
import { dropTables } from './modes/drop';
import { gunnerTables } from './modes/gunner';
import { pullerTables } from './modes/puller';
import { sideTables } from './modes/side';
import { waterTables } from './modes/water';

/** The small modes' levels. They use small numbers of their own and do not grow with the main line. */
export const modeTables = () => ({
  ...bombardTables(),
  ...defenseTables(),
  ...dropTables(),
  ...gunnerTables(),
  ...pullerTables(),
  ...sideTables(),
  ...waterTables(),
});
