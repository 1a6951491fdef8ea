import type { Texture } from '../assets/ContentSource';
import { TEXTURE_SLOTS } from '../draw/QuadList';
import { isChromium } from './isChromium';

/** Textures are written through a slot that nothing is drawn from, so that the others stay as they are. */
const WRITING = TEXTURE_SLOTS;

/**
 * A large image in one piece would make the page wait until Chromium's graphics process has taken all of it. WebKit gets it
 * in one piece: it would copy the whole image for every strip.
 */
const STRIP_BYTES = 2 ** 17;
const STRIPS_IN_A_ROW = 6;

const { port1, port2 } = new MessageChannel();
const paused: (() => void)[] = [];
port1.onmessage = () => paused.shift()?.();

/** Lets the page do its other work. A timer would be held back by the browser, and would stand still under a stepped clock. */
const pause = () =>
  new Promise<void>((resume) => {
    paused.push(resume);
    port2.postMessage(null);
  });

export type Picture = ImageBitmap | HTMLImageElement | HTMLCanvasElement;

/** Pixels in the graphics card. */
export class GpuTexture implements Texture {
  /** How often the page's graphics context has been lost or restored, for `Screen` to count. */
  static contextChanges = 0;

  isDisposed = false;
  private readonly handle: WebGLTexture;
  private readonly madeAt = GpuTexture.contextChanges;

  constructor(
    private readonly gl: WebGL2RenderingContext,
    readonly width: number,
    readonly height: number,
  ) {
    this.handle = gl.createTexture();
    this.bind(WRITING);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, width, height);
  }

  /** Uploads an image now, so that the first frame that shows it need not. */
  static async from(gl: WebGL2RenderingContext, image: Picture): Promise<GpuTexture> {
    let texture: GpuTexture;
    do {
      texture = new GpuTexture(gl, image.width, image.height);
      await texture.fill(image);
    } while (texture.isGone);
    // An open bitmap would double the texture's memory, and so does an image until it is collected, which WebKit puts off
    // even beyond the page's end. After a lost context the page is fetched again anyway.
    if (image instanceof ImageBitmap) image.close();
    else if (image instanceof HTMLImageElement) image.removeAttribute('src');
    return texture;
  }

  bind(slot: number): void {
    const { gl } = this;
    gl.activeTexture(gl.TEXTURE0 + slot);
    gl.bindTexture(gl.TEXTURE_2D, this.handle);
  }

  /** Replaces the pixels of one rectangle by those in the canvas's upper left corner. */
  write(x: number, y: number, width: number, height: number, canvas: HTMLCanvasElement): void {
    const { gl } = this;
    this.bind(WRITING);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, canvas);
  }

  dispose(): void {
    this.isDisposed = true;
    if (!this.isGone) this.gl.deleteTexture(this.handle);
  }

  /** Whether it was lost with its context. `gl.isTexture` says so too, but waits until all that was drawn is done. */
  private get isGone(): boolean {
    return this.madeAt !== GpuTexture.contextChanges;
  }

  private async fill(image: Picture): Promise<void> {
    const { gl, width, height } = this;
    const rows = isChromium() ? Math.max(1, Math.floor(STRIP_BYTES / (4 * width))) : height;
    for (let top = 0, strips = 1; top < height; top += rows, strips++) {
      const strip = Math.min(rows, height - top);
      // A pause may have bound another texture.
      this.bind(WRITING);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, top, width, strip, gl.RGBA, gl.UNSIGNED_BYTE, image);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
      // Lets the graphics process take this strip while the page copies the next one.
      gl.flush();
      if (strips % STRIPS_IN_A_ROW === 0) await pause();
    }
  }
}
