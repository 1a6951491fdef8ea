import type { Label } from '#engine';
import { Logger } from '../../../QoLibs/core/Logger';
import { Piece } from './Piece';

/** An eater: counts down the balls that touch it. With a capacity of 0 it shows "-50" and counts nothing. */
export class Eater extends Piece {
  constructor(
    label: Label,
    private hunger: number,
  ) {
    super(label);
    if (!hunger) Logger.warn('没有该感应配置数据，使用默认-50');
    label.text = `-${hunger || 50}`;
  }

  get isFull(): boolean {
    return this.hunger <= 0;
  }

  count(): void {
    this.hunger--;
    this.label.text = this.isFull ? '0' : `-${this.hunger}`;
    this.jolt();
  }
}
