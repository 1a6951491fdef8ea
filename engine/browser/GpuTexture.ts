import { ImageSource, type TextureSource, type WebGLRenderer } from 'pixi.js';
import type { Texture } from '../assets/ContentSource';

/** A bitmap or canvas in the graphics card. It is uploaded at once, not in the first frame that shows it. */
export class GpuTexture implements Texture {
  readonly source: TextureSource;
  readonly width: number;
  readonly height: number;

  constructor(renderer: WebGLRenderer, resource: ImageBitmap | HTMLCanvasElement) {
    this.width = resource.width;
    this.height = resource.height;
    this.source = new ImageSource({ resource });
    // The renderer would drop a page that rests for a minute, and upload it again in the middle of play.
    this.source.autoGarbageCollect = false;
    renderer.texture.initSource(this.source);
    // Closed, a bitmap gives back as much memory as the texture takes; after a lost context pages are loaded anew.
    if (resource instanceof ImageBitmap) resource.close();
  }

  dispose(): void {
    this.source.destroy();
  }
}
