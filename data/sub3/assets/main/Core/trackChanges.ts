/**
 * A proxy of `record` that reports every write and deletion, at any depth. Absent values read as null. Writes to an
 * array's length are ignored: arrays grow by appending or are replaced whole.
 */
export function trackChanges<T extends object>(record: T, onChange: () => void): T {
  const views = new WeakMap<object, object>();
  const handler: ProxyHandler<object> = {
    get(target, key) {
      const value: unknown = Reflect.get(target, key);
      if (typeof key === 'symbol') return value;
      return typeof value === 'object' && value !== null ? viewOf(value) : (value ?? null);
    },
    set(target, key, value) {
      if (key === 'length' && Array.isArray(target)) return true;
      onChange();
      return Reflect.set(target, key, value);
    },
    deleteProperty(target, key) {
      onChange();
      return Reflect.deleteProperty(target, key);
    },
  };
  function viewOf(target: object): object {
    let view = views.get(target);
    if (!view) {
      view = new Proxy(target, handler);
      views.set(target, view).set(view, view);
    }
    return view;
  }
  return viewOf(record) as T;
}
