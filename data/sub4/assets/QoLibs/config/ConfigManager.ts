export class ConfigManager {
  static readonly instance = new ConfigManager();

  /** Replaces, whole, every value of the target that the source has too. Other keys of the source are ignored. */
  addConfig<Target extends object>(target: Target, source?: Partial<Target> | null): void {
    for (const [key, value] of Object.entries(source ?? {})) {
      if (Object.hasOwn(target, key) && Reflect.get(target, key) !== undefined) Reflect.set(target, key, value);
    }
  }
}
