import { expect, test, vi } from 'vitest';
import { GpuTexture } from './GpuTexture';

test.each([
  ['Chrome/111.0 Safari/537.36', [32, 32, 32, 4]],
  ['Version/16.4 Safari/605.1.15', [100]],
])('%s gets an image of 100 rows in the pieces that cost it least', async (userAgent, pieces) => {
  vi.stubGlobal('navigator', { userAgent });
  for (const kind of ['ImageBitmap', 'HTMLImageElement']) vi.stubGlobal(kind, class {});
  const texSubImage2D = vi.fn<WebGL2RenderingContext['texSubImage2D']>();
  const gl = new Proxy({ texSubImage2D }, { get: (known, name) => Reflect.get(known, name) ?? (() => null) });
  await GpuTexture.from(gl as unknown as WebGL2RenderingContext, { width: 1024, height: 100 } as HTMLCanvasElement);
  expect(texSubImage2D.mock.calls.map(([, , , , , rows]) => rows)).toEqual(pieces);
});
