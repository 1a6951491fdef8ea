/** A reference-counted asset. Loading adds no reference: the asset stays until its count drops back to 0. */
export abstract class Asset {
  private count = 0;

  constructor(readonly name: string) {}

  get refCount(): number {
    return this.count;
  }

  addRef(): this {
    if (this.count++ === 0) this.hold?.();
    return this;
  }

  decRef(): this {
    if (this.count > 0 && --this.count === 0) this.free();
    return this;
  }

  protected hold?(): void;
  protected abstract free(): void;
}

/** An asset that is made of others and keeps them in memory. */
export abstract class CompoundAsset extends Asset {
  private holding = false;

  constructor(
    name: string,
    private readonly parts: readonly Asset[],
  ) {
    super(name);
  }

  protected override hold(): void {
    if (!this.holding) for (const part of this.parts) part.addRef();
    this.holding = true;
  }

  protected free(): void {
    if (this.holding) for (const part of this.parts) part.decRef();
    this.holding = false;
  }
}
