import { Component, type Node, Vec2 } from '#engine';
import { turnedBy } from '../balls/board/movers';

const tip = new Vec2();

/** Turns a wheel once in 8 seconds, and keeps the gates among its own node's children on the wheel's tips. */
export class windMills extends Component {
  windMill!: Node;
  private sensorNodeArr: Node[] = [];

  override start(): void {
    const gates = this.node.children.filter((child) => child.name.includes('addSensor'));
    this.sensorNodeArr = gates.slice(0, this.windMill.children.length);
  }

  override update(dt: number): void {
    this.windMill.angle += turnedBy(1, dt);
    for (let i = 0; i < this.sensorNodeArr.length; i++) {
      this.windMill.children[i].getWorldPosition(tip);
      this.sensorNodeArr[i].setWorldPosition(tip.x, tip.y);
    }
  }
}
