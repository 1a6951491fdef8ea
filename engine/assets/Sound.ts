import { Asset } from './Asset';
import type { SoundData } from './formats';
import type { SoundName } from './names';

/** A sound with its variants. */
export class Sound extends Asset {
  declare readonly name: SoundName;
  /** One for each take, once they are decoded. */
  buffers: readonly unknown[] | null = null;
  private loading: Promise<this> | null = null;

  constructor(
    name: string,
    readonly data: SoundData,
    private readonly decode: (file: string) => Promise<unknown>,
  ) {
    super(name);
  }

  load(): Promise<this> {
    if (this.buffers) return Promise.resolve(this);
    return (this.loading ??= this.decodeAll().finally(() => (this.loading = null)));
  }

  protected free(): void {
    this.buffers = null;
  }

  private async decodeAll(): Promise<this> {
    const files = [...new Set(this.data.takes.map((take) => take.file))];
    const decoded = await Promise.all(files.map(this.decode));
    this.buffers = this.data.takes.map((take) => decoded[files.indexOf(take.file)]);
    return this;
  }
}
