export class ConfigManager {
  static readonly instance = new ConfigManager();

  /** Shallow-copies `source` over `target`. Keys that `target` lacks are ignored. */
  addConfig<Target extends object>(target: Target, source?: Partial<Target> | null): void {
    for (const [key, value] of Object.entries(source ?? {})) {
      if (Object.hasOwn(target, key) && Reflect.get(target, key) !== undefined) Reflect.set(target, key, value);
    }
  }
}
