import { expect, it } from 'vitest';
import { COLLISION_MASKS } from './PhyGroup';

it('the groups meet as the lanes and boards need it', () => {
  expect(COLLISION_MASKS).toEqual([
    49756, 0, 1573, 1609, 1681, 260, 265, 272, 224, 2077, 28, 4608, 2048, 57344, 8193, 8193,
  ]);
});
