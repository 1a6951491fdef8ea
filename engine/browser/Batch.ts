import type { Page } from '../assets/Page';
import { MOST_QUADS, QuadList, TEXTURE_SLOTS, VERTEX_WORDS } from '../draw/QuadList';
import { view } from '../loop/view';
import type { GpuTexture } from './GpuTexture';

const SLOTS = Array.from({ length: TEXTURE_SLOTS }, (_, slot) => slot);
const CORNERS = [0, 1, 2, 0, 2, 3];
const VERTEX_BYTES = VERTEX_WORDS * 4;

const vertex = `#version 300 es
in vec2 aPosition, aUV;
in vec4 aColor;
in highp uint aEffects;
uniform vec2 uView;
out highp vec2 vUV;
out vec4 vColor, vFlash;
out vec3 vMeta;
float bits(int from, int count) {
  return float((aEffects >> from) & ((1u << count) - 1u));
}
void main() {
  gl_Position = vec4(aPosition / uView * 2. - 1., 0, 1);
  vUV = aUV; vColor = aColor;
  vFlash = vec4(bits(17, 5), bits(22, 5), bits(27, 5), bits(12, 5)) / 31.;
  vMeta = vec3(bits(0, 3), bits(4, 8) / 255., bits(3, 1));
}`;

// vMeta: texture slot, grey, additive. Colours are premultiplied, so an alpha of 0 adds light.
const fragment = `#version 300 es
precision mediump float;
in highp vec2 vUV;
in vec4 vColor, vFlash;
in vec3 vMeta;
out vec4 pixel;
uniform sampler2D ${SLOTS.map((slot) => `uPage${slot}`).join(', ')};
void main() {
  int slot = int(vMeta.x + .5);
  vec4 t;
  ${SLOTS.map((slot) => `if (slot == ${slot}) t = textureLod(uPage${slot}, vUV, 0.);`).join('\n  else ')}
  vec3 rgb = t.rgb * vColor.rgb;
  rgb = mix(rgb, vec3(dot(rgb, vec3(.3, .59, .11))), vMeta.y);
  rgb = mix(rgb, vFlash.rgb * t.a, vFlash.a);
  pixel = vec4(rgb, t.a * (1. - vMeta.z)) * vColor.a;
}`;

/** Draws a list of quads, with one call for each run. Nothing else draws on the context, so its state is set only once. */
export class Batch {
  readonly quads = new QuadList();
  private viewSize: WebGLUniformLocation | null = null;
  /** What each slot holds. Most pages keep their slot from frame to frame. */
  private readonly bound: (GpuTexture | null)[] = SLOTS.map(() => null);

  /** `background` is red, green and blue from 0 to 1. */
  constructor(
    private readonly gl: WebGL2RenderingContext,
    private readonly background: readonly number[],
  ) {
    this.setUp();
  }

  /** Creates the shader and the buffers. Call it again for a restored context, which has lost them. */
  setUp(): void {
    const { gl } = this;
    this.bound.fill(null);
    const program = linkProgram(gl);
    if (!program) return;
    gl.useProgram(program);
    for (const slot of SLOTS) gl.uniform1i(gl.getUniformLocation(program, `uPage${slot}`), slot);
    this.viewSize = gl.getUniformLocation(program, 'uView');
    bindBuffers(gl, program, this.quads.vertices.byteLength);
    gl.enable(gl.BLEND);
    gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
    const [red, green, blue] = this.background;
    gl.clearColor(red, green, blue, 1);
  }

  /** Fits the viewport to the canvas. Call it after `setUp` and after each resize. */
  fit(): void {
    const { gl } = this;
    gl.viewport(0, 0, gl.canvas.width, gl.canvas.height);
    gl.uniform2f(this.viewSize, view.width, view.height);
  }

  draw(): void {
    const { gl, quads } = this;
    gl.clear(gl.COLOR_BUFFER_BIT);
    if (quads.count === 0) return;
    gl.bufferSubData(gl.ARRAY_BUFFER, 0, quads.vertices, 0, quads.count * 4 * VERTEX_WORDS);
    for (let i = 0; i < quads.runCount; i++) {
      const { first, count, pages, clipped, clip } = quads.runs[i];
      if (count === 0) continue;
      for (let slot = 0; slot < TEXTURE_SLOTS; slot++) {
        const page = pages[slot];
        if (page) this.bind(slot, page.texture as GpuTexture);
        // The shader names every slot, and some browsers warn of an empty one at every call.
        else if (this.bound[slot]?.isDisposed ?? true) this.bind(slot, pages.find(isPage)!.texture as GpuTexture);
      }
      if (clipped) {
        const { scale } = view;
        gl.enable(gl.SCISSOR_TEST);
        gl.scissor(clip.x * scale + 0.5, clip.y * scale + 0.5, clip.width * scale + 0.5, clip.height * scale + 0.5);
      }
      gl.drawElements(gl.TRIANGLES, count * 6, gl.UNSIGNED_SHORT, first * 12);
      if (clipped) gl.disable(gl.SCISSOR_TEST);
    }
  }

  private bind(slot: number, texture: GpuTexture): void {
    if (this.bound[slot] === texture) return;
    this.bound[slot] = texture;
    texture.bind(slot);
  }
}

const isPage = (page: Page | null) => page !== null;

/** Compiles and links the shader; null while the context is lost. */
function linkProgram(gl: WebGL2RenderingContext): WebGLProgram | null {
  const program = gl.createProgram();
  const logs: (() => string | null)[] = [() => gl.getProgramInfoLog(program)];
  for (const [type, source] of [
    [gl.VERTEX_SHADER, vertex],
    [gl.FRAGMENT_SHADER, fragment],
  ] as const) {
    const shader = gl.createShader(type);
    if (!shader || gl.isContextLost()) return null;
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
    logs.push(() => gl.getShaderInfoLog(shader));
  }
  gl.linkProgram(program);
  if (gl.getProgramParameter(program, gl.LINK_STATUS)) return program;
  if (gl.isContextLost()) return null;
  throw new Error(`The shader is refused: ${logs.map((read) => read()).join(' ')}`);
}

function bindBuffers(gl: WebGL2RenderingContext, program: WebGLProgram, bytes: number): void {
  const indices = new Uint16Array(MOST_QUADS * 6);
  for (let quad = 0, i = 0; quad < MOST_QUADS; quad++) for (const corner of CORNERS) indices[i++] = quad * 4 + corner;
  gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, indices, gl.STATIC_DRAW);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, bytes, gl.DYNAMIC_DRAW);
  const attribute = (name: string, size: number, type: number, offset: number) => {
    const place = gl.getAttribLocation(program, name);
    gl.enableVertexAttribArray(place);
    gl.vertexAttribPointer(place, size, type, type !== gl.FLOAT, VERTEX_BYTES, offset);
  };
  attribute('aPosition', 2, gl.FLOAT, 0);
  attribute('aUV', 2, gl.UNSIGNED_SHORT, 8);
  attribute('aColor', 4, gl.UNSIGNED_BYTE, 12);
  const effects = gl.getAttribLocation(program, 'aEffects');
  gl.enableVertexAttribArray(effects);
  gl.vertexAttribIPointer(effects, 1, gl.UNSIGNED_INT, VERTEX_BYTES, 16);
}
