import { Component, type Node, type Particles, type Sprite, tween } from '#engine';
import type { Shine } from './qualityShine';

const RING_GAP = 0.11;

/** The light around one revealed cell. The node is drawn behind all cells, `burst` in front of them. */
export class CellShine extends Component {
  halo!: Sprite;
  beams!: Sprite;
  burst!: Node;
  star!: Node;
  rings: Sprite[] = [];
  sparks!: Particles;

  play(shine: Shine, front: Node): void {
    front.addChild(this.burst);
    this.burst.position = this.node.position;
    this.burst.scale = this.node.scale;

    tween(this.star)
      .to(0.08, { scale: shine.swell }, { easing: 'quadOut' })
      .to(0.26, { scale: 0, angle: 45 }, { easing: 'quadIn' })
      .start();
    this.rings.slice(0, shine.rings).forEach((ring, index) => {
      ring.color = shine.light;
      tween(ring.node)
        .delay(index * RING_GAP)
        .set({ active: true })
        .to(0.45, { scale: shine.swell ** 3, opacity: 0 }, { easing: 'quadOut' })
        .start();
    });
    this.sparks.colors = ['#ffffff', shine.light];
    this.sparks.burst = shine.sparks;
    this.sparks.restart();

    this.halo.color = this.beams.color = shine.light;
    if (shine.halo) {
      this.halo.node.active = true;
      tween(this.halo.node).to(0.6, { opacity: 150 }).to(0.6, { opacity: 255 }).repeatForever().start();
    }
    if (shine.beams) tween(this.beams.node).to(0.4, { scale: 1 }, { easing: 'backOut' }).start();
  }
}
