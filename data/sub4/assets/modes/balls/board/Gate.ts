import type { Label, Node } from '#engine';
import { Logger } from '../../../QoLibs/core/Logger';
import { Piece } from './Piece';

const FLASH_OPACITY = 120;

/** A multiplier gate. With a factor of 0 it shows "X2" and multiplies nothing. */
export class Gate extends Piece {
  private readonly flash: Node;

  constructor(
    label: Label,
    readonly number: number,
    readonly factor: number,
  ) {
    super(label);
    this.flash = this.node.getChildByName('flash')!;
    if (!factor) Logger.warn('没有该感应配置数据，使用默认x2');
    label.text = `X${factor || 2}`;
  }

  /** Flashes the gate when it multiplies a ball. */
  light(): void {
    this.jolt();
  }

  protected override showJolt(strength: number): void {
    super.showJolt(strength);
    this.flash.opacity = FLASH_OPACITY * strength;
  }
}
