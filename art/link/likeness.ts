// How much two tiles differ to an eye that only glances at them, also to a colour-blind one.
import sharp from 'sharp';

const GROUND = '#2e1650';
/** A glance sees half as many pixels as a small phone's tile has, and those blurred. */
const SIDE = 28;
const BLUR = 1.2;
/** The part of a tile in which its picture lies. */
const [LEFT, RIGHT, BOTTOM] = [3, SIDE - 3, SIDE - 5];

/** What eyes without red, green or blue receptors make of linear red, green and blue. */
const EYES = [
  [1, 0, 0, 0, 1, 0, 0, 0, 1],
  [0.152286, 1.052583, -0.204868, 0.114503, 0.786281, 0.099216, -0.003882, -0.048116, 1.051998],
  [0.367322, 0.860646, -0.227968, 0.280085, 0.672501, 0.047413, -0.01182, 0.04294, 0.968881],
  [1.255528, -0.076749, -0.178779, -0.078411, 0.930809, 0.147602, 0.004733, 0.691367, 0.3039],
];

const LINEAR = Array.from({ length: 256 }, (_, byte) => {
  const value = byte / 255;
  return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
});

/** Lightness, red against green, blue against yellow: equal steps in them look equally large. */
function lab(bytes: Uint8Array, eye: number[]): Float32Array {
  const curve = (t: number) => (t > 0.008856 ? Math.cbrt(t) : 7.787 * t + 16 / 116);
  const out = new Float32Array(bytes.length);
  for (let i = 0; i < bytes.length; i += 3) {
    const seen = (row: number) => {
      const [r, g, b] = [0, 1, 2].map((channel) => eye[3 * row + channel] * LINEAR[bytes[i + channel]]);
      return Math.min(1, Math.max(0, r + g + b));
    };
    const [r, g, b] = [seen(0), seen(1), seen(2)];
    const x = curve((0.4124 * r + 0.3576 * g + 0.1805 * b) / 0.9505);
    const y = curve(0.2126 * r + 0.7152 * g + 0.0722 * b);
    const z = curve((0.0193 * r + 0.1192 * g + 0.9505 * b) / 1.089);
    out.set([116 * y - 16, 500 * (x - y), 200 * (y - z)], i);
  }
  return out;
}

/** A tile as each kind of eye sees it. `svg` is 97 x 98 with its corner at 0,0. */
export async function glance(svg: string): Promise<Float32Array[]> {
  const drawing =
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="194" height="196" viewBox="0 0 97 98">` +
    `<path d="M0 0H97V98H0Z" fill="${GROUND}"/>${svg}</svg>`;
  const small = await sharp(Buffer.from(drawing)).resize(SIDE, SIDE).blur(BLUR).removeAlpha().raw().toBuffer();
  return EYES.map((eye) => lab(small, eye));
}

/** The mean difference, moved against each other as they fit best: a shape a little aside is no other shape. */
function difference(a: Float32Array, b: Float32Array): number {
  let least = Infinity;
  for (let move = 0; move < 9; move++) {
    const shift = 3 * ((Math.floor(move / 3) - 1) * SIDE + (move % 3) - 1);
    let sum = 0;
    for (let y = LEFT; y < BOTTOM; y++) {
      for (let i = 3 * (y * SIDE + LEFT); i < 3 * (y * SIDE + RIGHT); i += 3) {
        const j = i + shift;
        sum += Math.sqrt((a[i] - b[j]) ** 2 + (a[i + 1] - b[j + 1]) ** 2 + (a[i + 2] - b[j + 2]) ** 2);
      }
    }
    least = Math.min(least, sum);
  }
  return least / ((BOTTOM - LEFT) * (RIGHT - LEFT));
}

/** How far two tiles are apart to the eye that tells them apart worst. */
export const apart = (a: Float32Array[], b: Float32Array[]) =>
  Math.min(...a.map((look, eye) => difference(look, b[eye])));
