// Not used by any screen yet: for nodes that come and go often.

import { instantiate, type Node, NodePool, type Prefab } from '#engine';

/** A pool of copies of one prefab, filled in advance. */
export class PoolManage {
  readonly pool = new NodePool();

  constructor(
    readonly prefab: Prefab,
    count = 15,
  ) {
    for (let made = 0; made < count; made++) this.put(this.creatorChild());
  }

  creatorChild(): Node {
    return instantiate(this.prefab);
  }

  get(): Node {
    return this.pool.get() ?? this.creatorChild();
  }

  /** Returns the node to the pool, which removes it from the scene. */
  put(node: Node): void {
    this.pool.put(node);
  }
}
