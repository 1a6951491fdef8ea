import { ImageSource, TextureSource, type WebGLRenderer } from 'pixi.js';
import type { Texture } from '../assets/ContentSource';

/** A bitmap, a canvas or an empty square of that size in the graphics card. It is uploaded at once, not in the first frame that shows it. */
export class GpuTexture implements Texture {
  readonly source: TextureSource;
  readonly width: number;
  readonly height: number;

  constructor(
    private readonly renderer: WebGLRenderer,
    resource: ImageBitmap | HTMLCanvasElement | number,
  ) {
    this.source =
      typeof resource === 'number'
        ? new TextureSource({ width: resource, height: resource, format: 'rgba8unorm' })
        : new ImageSource({ resource });
    this.width = this.source.width;
    this.height = this.source.height;
    renderer.texture.initSource(this.source);
    // Closed, a bitmap gives back as much memory as the texture takes; after a lost context pages are loaded anew.
    if (resource instanceof ImageBitmap) resource.close();
  }

  /** Replaces one piece. The renderer could only upload the whole again. */
  write(x: number, y: number, pixels: ImageData): void {
    const { gl, texture } = this.renderer;
    // Only a change of binding makes its slot the active one.
    texture.unbind(this.source);
    texture.bindSource(this.source, 0);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  }

  dispose(): void {
    this.source.destroy();
  }
}
