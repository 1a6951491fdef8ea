/** Base of the data proxies: owns one record, which starts with its data class's defaults and is filled by `init`. */
export abstract class ProxyBase<Data extends object> {
  protected readonly _data: Data;

  constructor(DataClass: new () => Data) {
    this._data = new DataClass();
  }

  /** Shallow-copies `values` into the record and calls `initData`. Does nothing without `values`. */
  init(values?: Partial<Data> | null): void {
    if (!values) return;
    Object.assign(this._data, values);
    this.initData();
  }

  protected initData(): void {}
}
