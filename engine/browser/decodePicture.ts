import { isChromium } from './isChromium';

/** Decodes a picture outside the page's own thread. WebKit does so only for image elements, not for bitmaps. */
export async function decodePicture(file: Blob): Promise<ImageBitmap | HTMLImageElement> {
  if (isChromium()) return createImageBitmap(file);
  const image = new Image();
  const url = URL.createObjectURL(file);
  image.src = url;
  try {
    await image.decode();
    return image;
  } catch {
    return createImageBitmap(file);
  } finally {
    URL.revokeObjectURL(url);
  }
}
