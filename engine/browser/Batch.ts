import {
  Buffer,
  BufferUsage,
  Geometry,
  GlProgram,
  Shader,
  State,
  Texture,
  UniformGroup,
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

/**
 * Draws a list of quads with the renderer's systems for shaders, buffers and textures. Its scene graph is passed by:
 * for a stage of one object it took as long as 500 sprites.
 */
export class Batch {
  readonly quads = new QuadList();
  private readonly buffer = new Buffer({ data: this.quads.vertices, usage: BufferUsage.VERTEX | BufferUsage.COPY_DST });
  private readonly geometry = geometryOf(this.buffer);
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

  constructor(private readonly renderer: WebGLRenderer) {
    this.prepare();
  }

  /** Sets what stays the same from frame to frame: at first, for a new size and for a new context. */
  prepare(): void {
    const { renderer } = this;
    renderer.renderTarget.bind({ target: renderer.view.renderTarget, clear: false });
    renderer.gl.clearColor(...renderer.background.colorRgba);
    this.viewSize.set([view.width, view.height]);
    this.uniforms.update();
    renderer.shader.bind(this.shader);
  }

  draw(): void {
    const { renderer, quads } = this;
    const { gl } = renderer;
    gl.clear(gl.COLOR_BUFFER_BIT | gl.DEPTH_BUFFER_BIT | gl.STENCIL_BUFFER_BIT);
    if (quads.count === 0) return;
    this.buffer.update(quads.count * 4 * VERTEX_BYTES);
    renderer.shader.bind(this.shader, true);
    renderer.state.set(this.state);
    renderer.geometry.bind(this.geometry, this.shader.glProgram);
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
}

function geometryOf(buffer: Buffer): Geometry {
  const indexBuffer = new Uint16Array(MOST_QUADS * 6);
  for (let i = 0; i < indexBuffer.length; i++) indexBuffer[i] = Math.floor(i / 6) * 4 + CORNERS[i % 6];
  const at = { buffer, stride: VERTEX_BYTES };
  return new Geometry({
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
