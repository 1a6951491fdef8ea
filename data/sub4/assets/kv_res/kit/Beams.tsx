import { Component } from '#engine';
import { Picture, type PictureProps } from './Picture';

const DEGREES_A_SECOND = 8;

export class SlowTurn extends Component {
  override update(dt: number): void {
    this.node.angle -= DEGREES_A_SECOND * dt;
  }
}

/** Slowly turning rays, shown behind a reward. */
export const Beams = ({ color, radius, ...node }: PictureProps & { color: string; radius: number }) => (
  <Picture name="beams" frame="ui/beams" color={color} width={2 * radius} height={2 * radius} {...node}>
    <SlowTurn />
  </Picture>
);
