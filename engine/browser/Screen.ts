import { Container, WebGLRenderer } from 'pixi.js';
import { content } from '../assets/content';
import { drawTree } from '../draw/drawTree';
import { director } from '../loop/director';
import { type Insets, view } from '../loop/view';
import { typeface } from '../text/typeface';
import { Batch } from './Batch';
import { showFailure } from './failure';
import { GpuTexture } from './GpuTexture';
import { SystemTypeface } from './SystemTypeface';

const CONTEXT_PATIENCE_MS = 5000;
/** A phone that admits to little memory also has a weak graphics chip: it gets fewer pixels and the coarse pictures. */
const IS_MODEST = ((navigator as { deviceMemory?: number }).deviceMemory ?? 4) < 4;

/** The canvas, and all that is drawn on it. */
export class Screen {
  /** False while the graphics context is lost, and until the pictures are back. */
  isReady = true;
  private readonly stage = new Container();
  private readonly batch = this.stage.addChild(new Batch());
  private readonly frame = { container: this.stage };
  private readonly text = new SystemTypeface((canvas) => this.upload(canvas));
  private givingUp = 0;

  private constructor(
    readonly canvas: HTMLCanvasElement,
    private readonly renderer: WebGLRenderer,
  ) {
    typeface.current = this.text;
    this.fit();
    addEventListener('resize', () => this.fit());
    canvas.addEventListener('webglcontextlost', () => this.contextLost());
    canvas.addEventListener('webglcontextrestored', () => this.contextRestored());
  }

  static async open(canvas: HTMLCanvasElement): Promise<Screen> {
    const renderer = new WebGLRenderer();
    await renderer.init({
      canvas,
      skipExtensionImports: true,
      antialias: false,
      depth: false,
      background: getComputedStyle(document.body).backgroundColor,
      powerPreference: 'high-performance',
    });
    if (renderer.context.webGLVersion < 2) throw new Error('This web view has no WebGL 2');
    return new Screen(canvas, renderer);
  }

  get wantsFinePictures(): boolean {
    return view.scale > 1.3 && !IS_MODEST;
  }

  /** Of the last frame. */
  get statistics(): { quads: number; drawCalls: number } {
    const { count, runs, runCount } = this.batch.quads;
    return { quads: count, drawCalls: runs.slice(0, runCount).filter((run) => run.count > 0).length };
  }

  upload(image: ImageBitmap | HTMLCanvasElement): GpuTexture {
    return new GpuTexture(this.renderer, image);
  }

  draw(): void {
    if (!this.isReady) return;
    this.text.beginFrame();
    drawTree(director.root, this.batch.quads);
    this.text.endFrame();
    this.renderer.render(this.frame);
  }

  private fit(): void {
    const { clientWidth, clientHeight } = this.canvas;
    // The keyboard of an edit box shrinks the page; the game stays as it is behind it.
    if (clientWidth === 0 || clientHeight === 0 || document.activeElement instanceof HTMLInputElement) return;
    const ratio = Math.min(devicePixelRatio, IS_MODEST ? 2 : 3);
    const [width, height] = [Math.round(clientWidth * ratio), Math.round(clientHeight * ratio)];
    this.renderer.resize(width, height);
    view.setScreen(width, height, safeInsets(ratio));
  }

  private contextLost(): void {
    this.isReady = false;
    this.givingUp = window.setTimeout(() => showFailure('The graphics context stays lost'), CONTEXT_PATIENCE_MS);
  }

  private contextRestored(): void {
    clearTimeout(this.givingUp);
    this.text.forget();
    content.reloadPages().then(() => (this.isReady = true), showFailure);
  }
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
