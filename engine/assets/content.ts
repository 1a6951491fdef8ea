import { audio } from '../audio/audio';
import { Atlas } from './Atlas';
import type { ContentSource, TextureImage } from './ContentSource';
import { Figure, Rig } from './Figure';
import type { FigureFile, Manifest, PictureData, RigData } from './formats';
import type { FigureName, PictureName, SoundName } from './names';
import { Page } from './Page';
import type { Picture } from './Picture';
import { Sound } from './Sound';

/** The file name under which a source hands out the page with "white" and "disc". */
export const SHAPES_FILE = 'engine:shapes';
export const SHAPES_PAGE = { width: 80, height: 72, disc: { x: 4, y: 4, size: 64 }, white: { x: 72, y: 0, size: 8 } };

const whole = (x: number, y: number, width: number, height = width): PictureData =>
  [0, x, y, width, height, 0, 0, width, height, width / 2, height / 2] as const;

/** A game's pictures, figures and sounds, by name. Loads always settle asynchronously, even for what is in memory. */
class Content {
  private manifest: Manifest = { atlases: {}, figures: {}, rigs: {}, sounds: {} };
  private source: ContentSource | null = null;
  private readonly atlases = new Map<string, Atlas>();
  private readonly pictures = new Map<string, Picture>();
  private readonly figures = new Map<string, Figure>();
  private readonly sounds = new Map<string, Sound>();
  private readonly files = new Map<string, Promise<unknown>>();

  get isOpen(): boolean {
    return this.source !== null;
  }

  async open(manifestFile: string, source: ContentSource): Promise<void> {
    this.manifest = await source.readJson<Manifest>(manifestFile);
    this.source = source;
    for (const cache of [this.atlases, this.pictures, this.figures, this.sounds, this.files]) cache.clear();
    const { width, height, disc, white } = SHAPES_PAGE;
    const shapes = new Page(width, height, () => source.readTexture([SHAPES_FILE, SHAPES_FILE]));
    const data = { disc: whole(disc.x, disc.y, disc.size), white: whole(white.x + 3, white.y + 3, 2) };
    this.atlases.set('', await new Atlas('', [shapes], data).load());
  }

  hasPicture(name: string): name is PictureName {
    return this.picture(name) !== null;
  }

  hasFigure(name: string): name is FigureName {
    return Object.hasOwn(this.manifest.figures, name);
  }

  hasSound(name: string): name is SoundName {
    return this.sound(name) !== null;
  }

  /** The folder's atlas, whether or not its pages are loaded; null if the game has no such folder. */
  atlas(folder: string): Atlas | null {
    if (!this.atlases.has(folder) && Object.hasOwn(this.manifest.atlases, folder)) {
      const { pages, pictures } = this.manifest.atlases[folder];
      const made = pages.map(({ width, height, files }) => new Page(width, height, () => this.from.readTexture(files)));
      this.atlases.set(folder, new Atlas(folder, made, pictures));
    }
    return this.atlases.get(folder) ?? null;
  }

  /** The picture, whether or not its page is loaded; null if the game has no such picture. */
  picture(name: string): Picture | null {
    const known = this.pictures.get(name);
    if (known) return known;
    const cut = name.lastIndexOf('/');
    const picture = this.atlas(name.slice(0, Math.max(0, cut)))?.picture(name.slice(cut + 1)) ?? null;
    if (picture) this.pictures.set(name, picture);
    return picture;
  }

  /** The figure if it has been loaded, else null. */
  figure(name: string): Figure | null {
    return this.figures.get(name) ?? null;
  }

  /** The sound, whether or not it is decoded; null if the game has no such sound. */
  sound(name: string): Sound | null {
    if (!this.sounds.has(name) && Object.hasOwn(this.manifest.sounds, name)) {
      this.sounds.set(name, new Sound(name, this.manifest.sounds[name], (file) => this.decode(file)));
    }
    return this.sounds.get(name) ?? null;
  }

  /** All pictures and figures of a folder. */
  async loadFolder(folder: string): Promise<Atlas> {
    const atlas = this.atlas(folder) ?? missing('folder', folder);
    const figures = Object.keys(this.manifest.figures).filter((name) => this.manifest.figures[name] === folder);
    await Promise.all([atlas.load(), ...figures.map((name) => this.loadFigure(name))]);
    return atlas;
  }

  /** Loads the page that holds the picture. The folder's other pages load when their pictures are drawn or asked for. */
  async loadPicture(name: string): Promise<Picture> {
    const picture = this.picture(name) ?? missing('picture', name);
    await (picture.atlas as Atlas).load([picture.page]);
    return picture;
  }

  /** Loads the pages that hold these pictures, which may leave memory again once they are no longer drawn. */
  async loadPagesOf(names: readonly string[]): Promise<void> {
    const pictures = names.map((name) => this.picture(name) ?? missing('picture', name));
    await Promise.all(pictures.map((picture) => picture.page.load()));
  }

  /** Whether all these pictures can be drawn at once. */
  hasPagesOf(names: readonly string[]): boolean {
    return names.every((name) => this.picture(name)?.page.texture);
  }

  /** For use outside the canvas: the image file that holds a picture, and the picture's rectangle in it. */
  async readPictureFile(name: PictureName) {
    const { data, atlas } = this.picture(name) ?? missing('picture', name);
    const [page, x, y, width, height] = data;
    const bytes = await this.from.readBytes(this.manifest.atlases[atlas.name].pages[page].files[0]);
    return { bytes, x, y, width, height };
  }

  async loadFigure(name: string): Promise<Figure> {
    // A figure's pictures lie in its folder, so that atlas can load while the figure and rig files are fetched.
    if (this.hasFigure(name))
      this.atlas(this.manifest.figures[name])
        ?.load()
        .catch(() => {});
    const figure = await this.readFigure(name);
    await Promise.all([...figure.pictures.keys()].map((picture) => this.loadPicture(picture)));
    return figure;
  }

  /** Loads only a figure's bones and motions; its pictures are loaded when they are first drawn. */
  async readFigure(name: string): Promise<Figure> {
    if (!this.hasFigure(name)) missing('figure', name);
    const { atlases, figures, rigs } = this.manifest;
    const [family, rig] = await Promise.all([
      this.once(atlases[figures[name]].figures!, (file) => this.from.readJson<FigureFile>(file)),
      this.once(rigs[name], async (file) => new Rig(await this.from.readJson<RigData>(file))),
    ]);
    const data = family.figures[name];
    if (!this.figures.has(name)) {
      const names = Object.values(data.skins).flatMap((parts) => parts.flatMap((part) => part.pictures));
      const pictures = names.flatMap((it) => (it ? [[it, this.picture(it) ?? missing('picture', it)] as const] : []));
      this.figures.set(name, new Figure(name, data, rig, new Map(pictures)));
    }
    return this.figures.get(name)!;
  }

  async loadSound(name: string): Promise<Sound> {
    return (this.sound(name) ?? missing('sound', name)).load();
  }

  /** Loads a picture from a URL, which then serves as a picture name like any other. With `image` the URL is only the name. */
  async loadRemotePicture(url: string, image: TextureImage = [url, url]): Promise<Picture> {
    if (!this.pictures.has(url)) await this.once(url, () => this.addRemotePicture(url, image));
    return this.loadPicture(url);
  }

  /** Loads a sound from a URL, which then serves as a sound name like any other. */
  async loadRemoteSound(url: string): Promise<Sound> {
    const data = { takes: [{ file: url, start: 0, length: Infinity }] };
    if (!this.sounds.has(url)) this.sounds.set(url, new Sound(url, data, (file) => this.decode(file)));
    return this.loadSound(url);
  }

  /** Gives the memory of unused pages and music back; the loop calls it every few seconds. */
  sweep(): void {
    for (const atlas of this.atlases.values()) atlas.sweep();
    for (const sound of this.sounds.values()) sound.sweep();
  }

  /** After a lost graphics context: every page that was there is loaded again. */
  async reloadPages(): Promise<void> {
    const pages = [...this.atlases.values()].flatMap((atlas) => atlas.pages).filter((page) => page.texture);
    for (const page of pages) page.unload();
    await Promise.all(pages.map((page) => page.load()));
  }

  private get from(): ContentSource {
    if (!this.source) throw new Error('No content has been opened');
    return this.source;
  }

  private decode(file: string): Promise<unknown> {
    return audio.output.decode(() => this.from.readBytes(file));
  }

  private async addRemotePicture(url: string, image: TextureImage): Promise<void> {
    const read = () => this.from.readTexture(image);
    const texture = await read();
    const page = Object.assign(new Page(texture.width, texture.height, read), { texture });
    const atlas = new Atlas('', [page], { [url]: whole(0, 0, texture.width, texture.height) });
    this.atlases.set(url, atlas);
    this.pictures.set(url, atlas.picture(url)!);
  }

  /** Reads a file once; a failure is forgotten, so that the next call tries again. */
  private once<T>(file: string, read: (file: string) => Promise<T>): Promise<T> {
    if (!this.files.has(file)) {
      const reading = read(file);
      this.files.set(file, reading);
      reading.catch(() => this.files.delete(file));
    }
    return this.files.get(file) as Promise<T>;
  }
}

function missing(kind: string, name: string): never {
  throw new Error(`There is no ${kind} "${name}"`);
}

export const content = new Content();
