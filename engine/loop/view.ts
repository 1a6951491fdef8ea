import { ScopedEmitter } from '../events/ScopedEmitter';

export const DESIGN_WIDTH = 750;
export const DESIGN_HEIGHT = 1334;

export const ViewEvent = { RESIZE: 'resize' } as const;

export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** The visible area, in design pixels. The design always fits: a taller screen adds height, a wider one width. */
class View extends ScopedEmitter {
  width = DESIGN_WIDTH;
  height = DESIGN_HEIGHT;
  /** Pixels of the device to one design pixel. */
  scale = 1;
  /** Design pixels to one CSS pixel: for what the page lays over the canvas. */
  perCssPixel = 1;
  /** What notches and rounded corners take from the edges. */
  readonly safeInsets: Insets = { top: 0, right: 0, bottom: 0, left: 0 };

  /** Sets the screen's size and insets, all in device pixels. `pixelRatio`: device pixels to one CSS pixel. */
  setScreen(width: number, height: number, insets?: Insets, pixelRatio = 1): void {
    this.scale = Math.min(width / DESIGN_WIDTH, height / DESIGN_HEIGHT);
    this.perCssPixel = pixelRatio / this.scale;
    this.width = Math.max(DESIGN_WIDTH, Math.round(width / this.scale));
    this.height = Math.max(DESIGN_HEIGHT, Math.round(height / this.scale));
    for (const edge of ['top', 'right', 'bottom', 'left'] as const) {
      this.safeInsets[edge] = (insets?.[edge] ?? 0) / this.scale;
    }
    this.emitGuarded(ViewEvent.RESIZE);
  }
}

export const view = new View();
