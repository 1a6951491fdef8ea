import { Asset } from './Asset';
import type { SoundData } from './formats';
import type { SoundName } from './names';

/** A sound with its variants. */
export class Sound extends Asset {
  declare readonly name: SoundName;
  /** The decoded audio, one buffer for each take; null until loaded. */
  buffers: readonly unknown[] | null = null;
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

  /** Frees decoded music (some 35 MB a piece) once it has been silent for a whole sweep period. */
  sweep(): void {
    const idle = this.isMusic && this.buffers !== null && this.heard === 0 && this.refCount === 0;
    if (idle && this.idle) this.free();
    this.idle = idle;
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
