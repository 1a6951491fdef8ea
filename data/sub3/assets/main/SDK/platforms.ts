/** The global objects that identify the platforms. The box has none of them. */
export type PlatformGlobal = 'uc' | 'ks' | 'qq' | 'wx' | 'tt' | 'qg' | 'FBInstant';

export const platformObject = <Sdk>(name: PlatformGlobal): Sdk | undefined => Reflect.get(globalThis, name);

/** Several runtimes share a global (`wx`, `qg`), so the build names the runtime that it is made for. */
export const isBuiltFor = (runtime: 'wx' | 'tt' | 'oppo' | 'vivo'): boolean =>
  import.meta.env.VITE_LINK_PLATFORM === runtime;

/** The platform if it is one on which the game uses the maker's SDK. QQ and KS are not, though they also define `wx`. */
export const sdkPlatform = (): 'tt' | 'wx' | null =>
  platformObject('tt') ? 'tt' : platformObject('wx') && isBuiltFor('wx') ? 'wx' : null;
