import { Component, DESIGN_WIDTH, type Node, view, ViewEvent } from '#engine';

/** How far the cabinet's picture reaches above and below the middle of the screen. */
export const CABINET_REACH = 812;

/** Fills what a wide or very tall screen shows beside the cabinet. */
export class Surround extends Component {
  sides: Node[] = [];
  /** The filler beyond the far end of the board. */
  end!: Node;

  override onLoad(): void {
    this.fit();
    view.on(ViewEvent.RESIZE, this.fit, this);
  }

  private fit(): void {
    for (const side of this.sides) side.setSize((view.width - DESIGN_WIDTH) / 2, view.height);
    this.end.setSize(DESIGN_WIDTH, Math.max(0, view.height / 2 - CABINET_REACH));
    for (const part of [...this.sides, this.end]) part.active = part.width > 0 && part.height > 0;
  }
}
