/** Owns one record: it starts with the defaults of its data class and is filled from outside. */
export abstract class ProxyBase<Data extends object> {
  protected readonly _data: Data;

  constructor(DataClass: new () => Data) {
    this._data = new DataClass();
  }

  /** Copies the values over the record, one level deep. Without values nothing happens. */
  init(values?: Partial<Data> | null): void {
    if (!values) return;
    Object.assign(this._data, values);
    this.initData();
  }

  protected initData(): void {}
}
