import type { FigureData, FigureFile, Manifest, RigData } from '../../engine/assets/formats';
import { folderOf } from '../core/content';

/** Draws one picture with its pivot at 0,0; y down. */
export type Stamp = (context: CanvasRenderingContext2D) => void;

/** The built files of one game, each loaded once. The sheet shows these, not the drawings: what it shows is what ships. */
export class Library {
  private readonly files = new Map<string, Promise<unknown>>();

  private constructor(
    private readonly base: string,
    readonly manifest: Manifest,
  ) {}

  static async open(gameFolder: string): Promise<Library> {
    const manifest = await fetch(`/${gameFolder}/manifest.json`);
    return new Library(`/public/${gameFolder}/content/`, await manifest.json());
  }

  file<Content>(name: string, read: (response: Response) => Promise<Content>): Promise<Content> {
    if (!this.files.has(name)) this.files.set(name, fetch(this.base + name).then(read));
    return this.files.get(name) as Promise<Content>;
  }

  picture(name: string) {
    const folder = folderOf(name);
    const { pages, pictures } = this.manifest.atlases[folder];
    const [page, x, y, width, height, left, top, fullWidth, fullHeight, pivotX, pivotY, borders] =
      pictures[name.slice(folder.length + 1)];
    const shown = { left: left - pivotX, top: top - pivotY, width, height };
    return { page: pages[page], x, y, shown, fullWidth, fullHeight, pivotX, pivotY, borders };
  }

  async stamp(name: string): Promise<Stamp> {
    const {
      page,
      x,
      y,
      shown: { left, top, width, height },
    } = this.picture(name);
    const image = await this.file(page.files[devicePixelRatio > 1 ? 1 : 0], async (response) =>
      createImageBitmap(await response.blob()),
    );
    const k = image.width / page.width;
    return (context) => context.drawImage(image, x * k, y * k, width * k, height * k, left, top, width, height);
  }

  async figure(name: string): Promise<{ data: FigureData; rig: RigData }> {
    const json = <Content>(file: string) => this.file<Content>(file, (response) => response.json());
    const { figures } = await json<FigureFile>(this.manifest.atlases[this.manifest.figures[name]].figures!);
    return { data: figures[name], rig: await json<RigData>(this.manifest.rigs[name]) };
  }
}
