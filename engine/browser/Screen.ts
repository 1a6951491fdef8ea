import { content } from '../assets/content';
import { drawTree } from '../draw/drawTree';
import { guarded } from '../faults';
import { director } from '../loop/director';
import { type Insets, view } from '../loop/view';
import { typeface } from '../text/typeface';
import { Batch } from './Batch';
import { removeSplash, showFailure } from './failure';
import { GpuTexture, type Picture } from './GpuTexture';
import { SystemTypeface } from './SystemTypeface';

const CONTEXT_PATIENCE_MS = 5000;
/** A phone that reports little memory also has a weak graphics chip: it gets fewer pixels and the coarse pictures. */
const IS_MODEST = ((navigator as { deviceMemory?: number }).deviceMemory ?? 4) < 4;

/** Owns the canvas and its WebGL 2 context: fits them to the window, draws the tree, and recovers from a lost context. */
export class Screen {
  /** False while the graphics context is lost, and until the pictures are back. */
  isReady = true;
  private readonly batch: Batch;
  private readonly text = new SystemTypeface((size) => new GpuTexture(this.gl, size, size));
  private fittedTo = '';
  private losses = 0;
  private givingUp = 0;

  private constructor(
    readonly canvas: HTMLCanvasElement,
    private readonly gl: WebGL2RenderingContext,
  ) {
    typeface.current = this.text;
    this.batch = new Batch(gl, pageColor());
    this.fit();
    // The window's event tells of a new pixel ratio; only the observer is sure to come after the new layout.
    addEventListener('resize', () => this.fit());
    new ResizeObserver(() => this.fit()).observe(canvas);
    canvas.addEventListener('webglcontextlost', (event) => this.contextLost(event));
    canvas.addEventListener('webglcontextrestored', () => this.contextRestored());
  }

  static async open(canvas: HTMLCanvasElement): Promise<Screen> {
    // Sized before its context exists, the canvas gets its pixels only once.
    Object.assign(canvas, sizeInPixels(canvas));
    const gl = canvas.getContext('webgl2', {
      alpha: false,
      antialias: false,
      depth: false,
      powerPreference: 'high-performance',
    });
    if (!gl) throw new Error('This web view has no WebGL 2');
    return new Screen(canvas, gl);
  }

  /** `tools/build/preloads.ts` has the same rule, for what a page requests before this script has come. */
  get wantsFinePictures(): boolean {
    return view.scale > 1.3 && !IS_MODEST;
  }

  /** Whether the last frame lacks a picture that is still loading. */
  get lacksPictures(): boolean {
    return this.batch.quads.lacksPictures;
  }

  /** What the last frame drew. */
  get statistics(): { quads: number; drawCalls: number } {
    const { count, runs, runCount } = this.batch.quads;
    return { quads: count, drawCalls: runs.slice(0, runCount).filter((run) => run.count > 0).length };
  }

  upload(image: Picture): Promise<GpuTexture> {
    return GpuTexture.from(this.gl, image);
  }

  /** `onlyWhole` leaves the canvas as it is while the frame lacks pictures. */
  draw(onlyWhole = false): void {
    if (!this.isReady) return;
    this.text.beginFrame();
    drawTree(director.root, this.batch.quads);
    if (!onlyWhole || !this.lacksPictures) this.batch.draw();
  }

  private fit(): void {
    const { clientWidth, clientHeight } = this.canvas;
    // The keyboard of an edit box shrinks the page; the game stays as it is behind it.
    if (clientWidth === 0 || clientHeight === 0 || document.activeElement instanceof HTMLInputElement) return;
    const { width, height } = sizeInPixels(this.canvas);
    const insets = safeInsets(pixelRatio());
    const measures = JSON.stringify([width, height, insets]);
    if (measures === this.fittedTo) return;
    this.fittedTo = measures;
    if (this.canvas.width !== width) this.canvas.width = width;
    if (this.canvas.height !== height) this.canvas.height = height;
    view.setScreen(width, height, insets, pixelRatio());
    if (!this.isReady) return;
    this.batch.fit();
    // A new size empties the canvas, and the next frame may be some way off.
    if (director.scene) guarded('frame', () => this.draw());
  }

  private contextLost(event: Event): void {
    // Without this the browser never gives the context back.
    event.preventDefault();
    this.isReady = false;
    this.losses++;
    GpuTexture.contextChanges++;
    this.awaitContext();
  }

  /** Reports a context that stays lost. Time spent hidden does not count: phones take the context from hidden pages. */
  private awaitContext(): void {
    const giveUp = () => (document.hidden ? this.awaitContext() : showFailure('The graphics context stays lost'));
    this.givingUp = window.setTimeout(giveUp, CONTEXT_PATIENCE_MS);
  }

  private contextRestored(): void {
    const { losses } = this;
    GpuTexture.contextChanges++;
    clearTimeout(this.givingUp);
    this.text.forget();
    const resume = () => {
      if (losses !== this.losses) return;
      this.batch.setUp();
      this.batch.fit();
      this.isReady = true;
      // The context can return after the failure message was shown: hide that message.
      if (director.scene) removeSplash();
    };
    content.reloadPages().then(resume).catch(showFailure);
  }
}

const pixelRatio = () => Math.min(devicePixelRatio, IS_MODEST ? 2 : 3);

/** Not by `clientWidth`, which is rounded: a picture that is one pixel too small gets stretched, and so blurred. */
function sizeInPixels(canvas: HTMLCanvasElement): { width: number; height: number } {
  const box = canvas.getBoundingClientRect();
  const [width, height] = [box.width, box.height].map((side) => Math.max(1, Math.round(side * pixelRatio())));
  return { width, height };
}

/** The page's background as red, green and blue from 0 to 1. */
function pageColor(): number[] {
  const channels = getComputedStyle(document.body).backgroundColor.match(/[\d.]+/g) ?? [];
  return [0, 1, 2].map((index) => Number(channels[index] ?? 0) / 255);
}

function safeInsets(ratio: number): Insets {
  const gauge = document.documentElement.appendChild(document.createElement('div'));
  const edges = ['top', 'right', 'bottom', 'left'] as const;
  gauge.style.padding = edges.map((edge) => `env(safe-area-inset-${edge}, 0px)`).join(' ');
  const style = getComputedStyle(gauge);
  const [top, right, bottom, left] = edges.map(
    (it) => parseFloat(style.getPropertyValue(`padding-${it}`)) * ratio || 0,
  );
  gauge.remove();
  return { top, right, bottom, left };
}
