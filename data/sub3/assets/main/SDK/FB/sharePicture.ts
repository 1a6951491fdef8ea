import { content } from '#engine';

/** The picture "share/share" as a PNG data URL, stretched to a size; without one, to a square of its width. */
export async function sharePicture(size?: { width: number; height: number }): Promise<string> {
  const { bytes, x, y, width, height } = await content.readPictureFile('share/share');
  const image = await createImageBitmap(new Blob([bytes]));
  const canvas = Object.assign(document.createElement('canvas'), size ?? { width, height: width });
  canvas.getContext('2d')!.drawImage(image, x, y, width, height, 0, 0, canvas.width, canvas.height);
  image.close();
  console.log(width, height);
  return canvas.toDataURL('image/png');
}
