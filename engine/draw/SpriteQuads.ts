import type { Picture } from '../assets/Picture';
import { clamp } from '../math/Vec2';
import { Quad } from './Quad';
import type { Sprite, SpriteFit } from './Sprite';

/** The quads of a sprite, cut anew only when its picture or its rectangle changes. */
export class SpriteQuads {
  readonly all: Quad[] = [];
  count = 0;
  private picture: Picture | null = null;
  private fit: SpriteFit = 'stretch';
  private fill = 0;
  private width = 0;
  private height = 0;
  private left = 0;
  private bottom = 0;

  update(sprite: Sprite, picture: Picture): void {
    const { node, fit, fill } = sprite;
    const { width, height } = node;
    const left = -width * node.anchorX;
    const bottom = -height * node.anchorY;
    const sameBox = width === this.width && height === this.height && left === this.left && bottom === this.bottom;
    if (sameBox && picture === this.picture && fit === this.fit && fill === this.fill) return;
    this.picture = picture;
    this.fit = fit;
    this.fill = fill;
    this.width = width;
    this.height = height;
    this.left = left;
    this.bottom = bottom;
    this.count = 0;
    if (!(fill > 0 && width > 0 && height > 0)) return;
    if (fit === 'tile') this.tile(picture);
    else if (picture.data[11] && fit !== 'contain' && fit !== 'cover') this.slice(picture, picture.data[11]);
    else this.stretch(picture);
  }

  private stretch({ data, width: fullWidth, height: fullHeight }: Picture): void {
    let scaleX = this.width / fullWidth;
    let scaleY = this.height / fullHeight;
    if (this.fit === 'contain') scaleX = scaleY = Math.min(scaleX, scaleY);
    if (this.fit === 'cover') scaleX = scaleY = Math.max(scaleX, scaleY);
    const left = this.left + (this.width - fullWidth * scaleX) / 2 + data[5] * scaleX;
    const top = this.bottom + (this.height + fullHeight * scaleY) / 2 - data[6] * scaleY;
    const width = clamp(this.fill * fullWidth - data[5], 0, data[3]);
    const height = data[4];
    this.next()
      .show(data[1], data[2], width, height)
      .place(left, top - height * scaleY, width * scaleX, height * scaleY);
  }

  private slice({ data }: Picture, borders: readonly number[]): void {
    const width = this.width * Math.min(1, this.fill);
    const squeezeX = Math.min(1, width / (borders[0] + borders[2]));
    const squeezeY = Math.min(1, this.height / (borders[1] + borders[3]));
    for (let row = 0, v = data[2], top = this.bottom + this.height; row < 3; row++) {
      const from = band(row, data[4], borders[1], borders[3], 1);
      const high = band(row, this.height, borders[1], borders[3], squeezeY);
      for (let column = 0, u = data[1], left = this.left; column < 3; column++) {
        const across = band(column, data[3], borders[0], borders[2], 1);
        const wide = band(column, width, borders[0], borders[2], squeezeX);
        if (wide > 0 && high > 0)
          this.next()
            .show(u, v, across, from)
            .place(left, top - high, wide, high);
        u += across;
        left += wide;
      }
      v += from;
      top -= high;
    }
  }

  private tile({ data }: Picture): void {
    const right = this.width * Math.min(1, this.fill);
    for (let y = 0; y < this.height; y += data[4]) {
      const height = Math.min(data[4], this.height - y);
      for (let x = 0; x < right; x += data[3]) {
        const width = Math.min(data[3], right - x);
        this.next()
          .show(data[1], data[2] + data[4] - height, width, height)
          .place(this.left + x, this.bottom + y, width, height);
      }
    }
  }

  private next(): Quad {
    const { page } = this.picture!;
    const quad = (this.all[this.count++] ??= new Quad(page));
    quad.page = page;
    return quad;
  }
}

/** The extent of the first border, the middle or the last border. */
const band = (index: number, whole: number, first: number, last: number, squeeze: number) =>
  index === 0 ? first * squeeze : index === 2 ? last * squeeze : whole - (first + last) * squeeze;
