/** A stand-in that says by name which part of the browser driver a new test still needs from it. */
export const withoutGaps = <T extends object>(standIn: T): T =>
  new Proxy(standIn, {
    get(target, key) {
      // An awaited value is asked for its "then".
      if (key in target || typeof key === 'symbol' || key === 'then') return Reflect.get(target, key) as unknown;
      throw new Error(`The WebKit view has no "${key}" yet: add it to ${target.constructor.name} in tools/webkit/`);
    },
  });
