/** What happens to a layer or popup when it is removed. */
export enum UICacheMode {
  /** The node is destroyed and the prefab released. */
  ONCE,
  /** The node is destroyed; the prefab stays loaded. */
  CACHE,
  /** The node is only detached, and reused by the next `show`. */
  AWAY,
}
