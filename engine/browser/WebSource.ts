import { SHAPES_FILE, SHAPES_PAGE } from '../assets/content';
import type { ContentSource, Texture, TextureImage } from '../assets/ContentSource';
import { tracked } from '../assets/pending';
import { retried } from '../assets/retried';
import { decodePicture } from './decodePicture';
import type { Screen } from './Screen';

declare global {
  interface Window {
    /** By URL: what the page has requested before its scripts had come (see `tools/build/preloads.ts`). */
    requestedAhead?: Record<string, Promise<Response> | undefined>;
  }
}

function request(url: string, patienceMs: number): Promise<Response> {
  const { requestedAhead: ahead = {} } = window;
  const answer = ahead[url];
  // An answer can be read only once, and a failed one must not fail the next try.
  delete ahead[url];
  return answer ?? fetch(url, { signal: AbortSignal.timeout(patienceMs) });
}

/** Fetches content from a folder beside the page. */
export class WebSource implements ContentSource {
  constructor(
    private readonly folder: URL,
    private readonly screen: Promise<Screen>,
  ) {}

  readJson<T>(file: string): Promise<T> {
    return this.read(file, (response) => response.json() as Promise<T>);
  }

  readBytes(file: string): Promise<ArrayBuffer> {
    return this.read(file, (response) => response.arrayBuffer());
  }

  readTexture(image: TextureImage): Promise<Texture> {
    return tracked(
      this.screen.then(async (screen) => {
        if ('width' in image) return screen.upload(image);
        const file = image[screen.wantsFinePictures ? 1 : 0];
        if (file === SHAPES_FILE) return screen.upload(drawShapes());
        return screen.upload(await this.read(file, async (response) => decodePicture(await response.blob())));
      }),
    );
  }

  private read<T>(file: string, unpack: (response: Response) => Promise<T>): Promise<T> {
    const load = async (patienceMs: number) => {
      const response = await request(new URL(file, this.folder).href, patienceMs);
      // An app's own scheme answers with status 0.
      if (!response.ok && response.status !== 0) throw new Error(`status ${response.status}`);
      return unpack(response);
    };
    const loading = retried(load).catch((cause: unknown) => {
      throw new Error(`${file} could not be loaded: ${String(cause)}`, { cause });
    });
    return tracked(loading);
  }
}

function drawShapes(): HTMLCanvasElement {
  const { width, height, disc, white } = SHAPES_PAGE;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const pen = canvas.getContext('2d')!;
  const radius = disc.size / 2;
  pen.fillStyle = '#fff';
  pen.fillRect(white.x, white.y, white.size, white.size);
  pen.arc(disc.x + radius, disc.y + radius, radius, 0, 2 * Math.PI);
  pen.fill();
  return canvas;
}
