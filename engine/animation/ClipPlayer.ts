import { Drawable } from '../draw/Drawable';
import { animations } from '../loop/animations';
import { lerp } from '../math/Vec2';
import { Component } from '../tree/Component';
import { type Easing, EASINGS } from '../tween/easing';

/** A key frame. The easing applies to the stretch that ends at this key. */
export type ClipKey = readonly [seconds: number, value: number, easing?: Easing];

const OF_DRAWABLE = ['flash', 'greyness', 'fill'] as const;

export interface ClipTrack {
  /** The path of the animated child, as "a/b"; the `ClipPlayer`'s own node if left out. */
  path?: string;
  property: 'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | (typeof OF_DRAWABLE)[number];
  keys: readonly ClipKey[];
}

export interface FrameClip {
  loop?: boolean;
  tracks: readonly ClipTrack[];
}

/** Plays key frames on its node and the nodes below it. It stands still while its node is inactive. */
export class ClipPlayer extends Component {
  clip: FrameClip | null = null;
  playOnLoad = false;
  private targets: (Record<string, number> | null)[] = [];
  private time = 0;
  private duration = 0;
  private playing = false;

  /** Plays the clip from its start and applies the first pose at once. */
  play(): void {
    const tracks = this.clip?.tracks ?? [];
    this.targets = tracks.map(({ path = '', property }) => {
      const node = this.node.getChildByPath(path);
      const target = (OF_DRAWABLE as readonly string[]).includes(property) ? node?.getComponent(Drawable) : node;
      return (target ?? null) as Record<string, number> | null;
    });
    this.duration = Math.max(0, ...tracks.map(({ keys }) => keys[keys.length - 1][0]));
    this.time = 0;
    this.playing = this.duration > 0;
    this.pose();
    if (this.enabledInHierarchy) this._enable();
  }

  stop(): void {
    this.playing = false;
    animations.delete(this);
  }

  override _load(): void {
    if (this.playOnLoad) this.play();
  }

  override _enable(): void {
    if (this.playing) animations.add(this);
  }

  override _disable(): void {
    animations.delete(this);
  }

  _advance(dt: number): void {
    this.time = this.clip?.loop ? (this.time + dt) % this.duration : this.time + dt;
    this.pose();
    if (this.time >= this.duration) this.stop();
  }

  private pose(): void {
    for (let i = 0; i < this.targets.length; i++) {
      const target = this.targets[i];
      const { property, keys } = this.clip!.tracks[i];
      if (target) target[property] = valueAt(keys, this.time);
    }
  }
}

function valueAt(keys: readonly ClipKey[], time: number): number {
  let next = 0;
  while (next < keys.length && keys[next][0] <= time) next++;
  if (next === 0 || next === keys.length) return keys[Math.max(0, next - 1)][1];
  const from = keys[next - 1];
  const to = keys[next];
  return lerp(from[1], to[1], EASINGS[to[2] ?? 'linear']((time - from[0]) / (to[0] - from[0])));
}
