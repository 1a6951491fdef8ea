// On tablets and turned phones some pictures go on beyond the design's width, as copies.
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { valance } from './curtains';
import { tileFloor } from './scenery';

/** How far apart two strips of a picture 750 wide are, in steps of 255: those on average over all dots. */
async function apart(svg: string, height: number, x: number, other: number, width: number): Promise<number> {
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="${height}">${svg}</svg>`;
  const strip = (left: number) =>
    sharp(Buffer.from(whole)).extract({ left, top: 0, width, height }).ensureAlpha().raw().toBuffer();
  const [a, b] = await Promise.all([strip(x), strip(other)]);
  return a.reduce((sum, value, i) => sum + Math.abs(value - b[i]), 0) / a.length;
}

test('the floor’s last tile goes on in the copy that begins there', async () => {
  expect(await apart(tileFloor(404), 404, 694, 0, 56)).toBeLessThan(3);
});

test('the awning’s scallops are all alike', async () => {
  expect(await apart(valance(750, 98), 132, 700, 650, 50)).toBeLessThan(1);
});
