import {
  Buffer,
  BufferUsage,
  extensions,
  ExtensionType,
  Geometry,
  GlProgram,
  type InstructionSet,
  Shader,
  State,
  Texture,
  UniformGroup,
  ViewContainer,
  type WebGLRenderer,
} from 'pixi.js';
import { MOST_QUADS, QuadList, TEXTURE_SLOTS, VERTEX_WORDS } from '../draw/QuadList';
import { view } from '../loop/view';
import type { GpuTexture } from './GpuTexture';

const SLOTS = Array.from({ length: TEXTURE_SLOTS }, (_, slot) => slot);
const CORNERS = [0, 1, 2, 0, 2, 3];
const VERTEX_BYTES = VERTEX_WORDS * 4;

const vertex = `#version 300 es
in vec2 aPosition, aUV;
in vec4 aColor, aFlash, aMeta;
uniform vec2 uView;
out highp vec2 vUV;
out vec4 vColor, vFlash, vMeta;
void main() {
  gl_Position = vec4(aPosition / uView * 2. - 1., 0, 1);
  vUV = aUV; vColor = aColor; vFlash = aFlash; vMeta = aMeta;
}`;

// vMeta: texture slot, grey, additive. Colours are premultiplied, so an alpha of 0 adds light.
const fragment = `#version 300 es
precision mediump float;
in highp vec2 vUV;
in vec4 vColor, vFlash, vMeta;
out vec4 pixel;
uniform sampler2D ${SLOTS.map((slot) => `uPage${slot}`).join(', ')};
void main() {
  int slot = int(vMeta.x * 255. + .5);
  vec4 t;
  ${SLOTS.map((slot) => `if (slot == ${slot}) t = textureLod(uPage${slot}, vUV, 0.);`).join('\n  else ')}
  vec3 rgb = t.rgb * vColor.rgb;
  rgb = mix(rgb, vec3(dot(rgb, vec3(.3, .59, .11))), vMeta.y);
  rgb = mix(rgb, vFlash.rgb * t.a, vFlash.a);
  pixel = vec4(rgb, t.a * (1. - vMeta.z)) * vColor.a;
}`;

/** The whole picture as one object of the renderer. It must be imported before the renderer is made. */
export class Batch extends ViewContainer {
  override readonly renderPipeId = 'quadBatch';
  readonly batched = false;
  readonly quads = new QuadList();
  readonly buffer = new Buffer({ data: this.quads.vertices, usage: BufferUsage.VERTEX | BufferUsage.COPY_DST });
  readonly geometry: Geometry;

  constructor() {
    super({});
    const indexBuffer = new Uint16Array(MOST_QUADS * 6);
    for (let i = 0; i < indexBuffer.length; i++) indexBuffer[i] = Math.floor(i / 6) * 4 + CORNERS[i % 6];
    const at = { buffer: this.buffer, stride: VERTEX_BYTES };
    this.geometry = new Geometry({
      indexBuffer,
      attributes: {
        aPosition: { ...at, offset: 0, format: 'float32x2' },
        aUV: { ...at, offset: 8, format: 'unorm16x2' },
        aColor: { ...at, offset: 12, format: 'unorm8x4' },
        aFlash: { ...at, offset: 16, format: 'unorm8x4' },
        aMeta: { ...at, offset: 20, format: 'unorm8x4' },
      },
    });
  }

  protected updateBounds(): void {}
}

class BatchPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'quadBatch' };

  private readonly state = State.for2d();
  private readonly viewSize = new Float32Array(2);
  private readonly uniforms = new UniformGroup({ uView: { value: this.viewSize, type: 'vec2<f32>' } });
  private readonly shader = new Shader({
    glProgram: GlProgram.from({ vertex, fragment }),
    resources: {
      uniforms: this.uniforms,
      ...Object.fromEntries(SLOTS.map((slot) => [`uPage${slot}`, Texture.WHITE.source])),
    },
  });

  constructor(private readonly renderer: WebGLRenderer) {}

  validateRenderable(): boolean {
    return false;
  }

  updateRenderable(): void {}

  addRenderable(batch: Batch, instructions: InstructionSet): void {
    this.renderer.renderPipes.batch.break(instructions);
    instructions.add(batch);
  }

  execute({ quads, buffer, geometry }: Batch): void {
    if (quads.count === 0) return;
    const { renderer } = this;
    const { gl } = renderer;
    buffer.update(quads.count * 4 * VERTEX_BYTES);
    this.viewSize[0] = view.width;
    this.viewSize[1] = view.height;
    this.uniforms.update();
    renderer.shader.bind(this.shader);
    renderer.state.set(this.state);
    renderer.geometry.bind(geometry, this.shader.glProgram);
    for (let i = 0; i < quads.runCount; i++) {
      const { first, count, pages, pageCount, clipped, clip } = quads.runs[i];
      if (count === 0) continue;
      for (let slot = 0; slot < pageCount; slot++) {
        renderer.texture.bindSource((pages[slot].texture as GpuTexture).source, slot);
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

  destroy(): void {
    this.shader.destroy();
  }
}

extensions.add(BatchPipe);
