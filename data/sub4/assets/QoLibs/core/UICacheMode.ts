/** What becomes of a layer or popup that is removed. */
export enum UICacheMode {
  /** Its node is destroyed and its prefab released. */
  ONCE,
  /** Its node is destroyed, its prefab stays loaded. */
  CACHE,
  /** Its node is only detached and serves the next show. */
  AWAY,
}
