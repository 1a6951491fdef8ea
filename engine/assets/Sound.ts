import { Asset } from './Asset';
import type { SoundData } from './formats';
import type { SoundName } from './names';

/** A sound with its variants, or music in pieces. */
export class Sound extends Asset {
  declare readonly name: SoundName;
  /** The decoded audio, one buffer for each take; of music only the pieces played so far. Null until loaded. */
  buffers: unknown[] | null = null;
  /** @internal How many playbacks of this sound are running. */
  heard = 0;
  private idle = false;
  private loading: Promise<this> | null = null;

  constructor(
    name: string,
    readonly data: SoundData,
    private readonly decode: (file: string) => Promise<unknown>,
  ) {
    super(name);
  }

  get isMusic(): boolean {
    return !this.data.plan;
  }

  load(): Promise<this> {
    this.idle = false;
    if (this.buffers) return Promise.resolve(this);
    return (this.loading ??= this.decodeAll().finally(() => (this.loading = null)));
  }

  /** Loads one piece of music that is playing. */
  async loadPiece(index: number): Promise<unknown> {
    const buffer = this.buffers?.[index] ?? (await this.decode(this.data.takes[index].file));
    if (this.buffers) this.buffers[index] = buffer;
    return buffer;
  }

  /** Frees decoded music (some 16 MB each) once it has been silent for a whole sweep period. */
  sweep(): void {
    const idle = this.isMusic && this.buffers !== null && this.heard === 0 && this.refCount === 0;
    if (idle && this.idle) this.free();
    this.idle = idle;
  }

  protected free(): void {
    this.buffers = null;
  }

  private async decodeAll(): Promise<this> {
    const takes = this.isMusic ? this.data.takes.slice(0, 1) : this.data.takes;
    const files = [...new Set(takes.map((take) => take.file))];
    const decoded = await Promise.all(files.map(this.decode));
    this.buffers = takes.map((take) => decoded[files.indexOf(take.file)]);
    return this;
  }
}
