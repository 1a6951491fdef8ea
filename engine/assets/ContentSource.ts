/** A picture in the graphics card's memory. */
export interface Texture {
  readonly width: number;
  readonly height: number;
  dispose(): void;
}

export type TextureImage = readonly [coarseFile: string, fineFile: string] | HTMLCanvasElement;

/** Where a game's content comes from: the web in a page, the disk in Node.js. A file name may also be a full URL. */
export interface ContentSource {
  readJson<T>(file: string): Promise<T>;
  readBytes(file: string): Promise<ArrayBuffer>;
  /** Picks the file that suits the screen, or copies what a canvas shows now. */
  readTexture(image: TextureImage): Promise<Texture>;
}
