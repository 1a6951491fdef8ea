// The yardstick: the quads that the engine draws, as one flat list of PixiJS sprites on a canvas of their own.
// Their poses are recorded ahead, so this side pays nothing for a tree, for skeletons or for tweens.
// The bench itself brings PixiJS into the page: it is large, and nothing else needs it.
import { director, view } from '#engine';
import { drawTree } from '#engine/draw/drawTree';
import { QuadList, VERTEX_WORDS } from '#engine/draw/QuadList';

const RECORDED_FRAMES = 30;
const QUAD_WORDS = 4 * VERTEX_WORDS;
/** Where the four vertices of a quad begin. */
const [LOWER_LEFT, LOWER_RIGHT, UPPER_RIGHT, UPPER_LEFT] = [0, 1, 2, 3].map((corner) => corner * VERTEX_WORDS);
/** x, y, rotation, width, height. */
const POSE = 5;

/** Each atlas page becomes a blank texture of its size: the main thread's time does not depend on the pixels. */
function texturesOf(quads: QuadList): PIXI.Texture[] {
  const words = new Uint32Array(quads.vertices.buffer);
  const sources = new Map<object, PIXI.TextureSource>();
  return quads.runs.slice(0, quads.runCount).flatMap(({ first, count, pages }) =>
    Array.from({ length: count }, (_, index) => {
      const at = (first + index) * QUAD_WORDS;
      const page = pages[words[at + 4] & 7]!;
      const source = sources.get(page) ?? new PIXI.TextureSource({ width: page.width, height: page.height });
      sources.set(page, source);
      const corners = [LOWER_LEFT, UPPER_RIGHT].map((corner) => words[at + corner + 2]);
      const [left, right] = corners.map((uv) => ((uv & 0xffff) / 0xffff) * source.width);
      const [bottom, top] = corners.map((uv) => ((uv >>> 16) / 0xffff) * source.height);
      return new PIXI.Texture({ source, frame: new PIXI.Rectangle(left, top, right - left, bottom - top) });
    }),
  );
}

function posesOf({ vertices }: QuadList, count: number): Float32Array {
  const poses = new Float32Array(count * POSE);
  for (let i = 0; i < count; i++) {
    const [[x0, y0], [x1, y1], [x3, y3]] = [LOWER_LEFT, LOWER_RIGHT, UPPER_LEFT].map((corner) => {
      const at = i * QUAD_WORDS + corner;
      return [vertices[at], vertices[at + 1]];
    });
    poses.set(
      [x3, view.height - y3, -Math.atan2(y1 - y0, x1 - x0), Math.hypot(x1 - x0, y1 - y0), Math.hypot(x3 - x0, y3 - y0)],
      i * POSE,
    );
  }
  return poses;
}

async function openRenderer(): Promise<PIXI.WebGLRenderer> {
  const { width, height } = probe.loop.screen.canvas;
  const renderer = new PIXI.WebGLRenderer();
  await renderer.init({ width, height, skipExtensionImports: true, antialias: false, depth: false, gcActive: false });
  return renderer;
}

/** One renderer serves all runs, so that a warm-up run has compiled its shaders. */
let opening: Promise<PIXI.WebGLRenderer> | undefined;

/** Milliseconds of the main thread for each of so many frames. */
export async function measureFlatSprites(frames: number): Promise<number[]> {
  const renderer = await (opening ??= openRenderer());
  const quads = new QuadList();
  drawTree(director.root, quads);
  const stage = new PIXI.Container({ scale: view.scale });
  const sprites = texturesOf(quads).map((texture) => stage.addChild(new PIXI.Sprite(texture)));
  const recording = Array.from({ length: RECORDED_FRAMES }, () => {
    director.step(1 / 60);
    drawTree(director.root, quads);
    return posesOf(quads, sprites.length);
  });

  const now = () => Performance.prototype.now.call(performance);
  const { gl } = renderer;
  const times: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    const poses = recording[frame % RECORDED_FRAMES];
    const start = now();
    for (let i = 0, at = 0; i < sprites.length; i++, at += POSE) {
      const sprite = sprites[i];
      sprite.position.set(poses[at], poses[at + 1]);
      sprite.rotation = poses[at + 2];
      sprite.scale.set(poses[at + 3] / sprite.texture.width, poses[at + 4] / sprite.texture.height);
    }
    renderer.render(stage);
    times.push(now() - start);
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    await fixedClock.breathe();
  }
  stage.destroy({ children: true });
  return times;
}
