import { type Node, type Skeleton, stopTweens, type TrackEntry, tween } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** Emitted when the titan's animation reaches one of its events. */
export const TITAN_IMPACT = 'TITAN_IMPACT';

declare module '../../QoLibs/core/EventManager' {
  interface BusEvents {
    [TITAN_IMPACT]: [name: string];
  }
}

/**
 * The sound and the camera jolt, in pixels, of each animation event. `TitanEffectLayer` plays the attacks' own sounds.
 */
export const IMPACTS = new Map<string, { sound?: string; jolt?: number }>([
  ['farStep', { sound: SoundsName.TITAN_STEP, jolt: 7 }],
  ['nearStep', { sound: SoundsName.TITAN_STEP, jolt: 7 }],
  ['stonesAhead', { sound: SoundsName.TITAN_GROWL }],
  ['landing', { jolt: 20 }],
  ['trampleAhead', { sound: SoundsName.TITAN_GROWL }],
  ['trample', { jolt: 24 }],
  ['lightningAhead', { sound: SoundsName.TITAN_GROWL }],
  ['bolts', { sound: SoundsName.TITAN_THUNDER }],
  ['reeling', { sound: SoundsName.TITAN_FALL }],
  ['collapse', { jolt: 30 }],
]);

export const IMPACT_SOUNDS = [...IMPACTS.values()].flatMap(({ sound }) => sound ?? []);

const announce = (name: string) => EventManager.instance.emit(TITAN_IMPACT, name);

/** Forwards the events of a titan's animation as `TITAN_IMPACT`. */
export function withImpacts(entry: TrackEntry | null): void {
  if (entry) entry.onEvent = announce;
}

/** Plays the titan's dust, warnings, clouds, sounds and camera jolts. Purely cosmetic. */
export class TitanImpacts extends ComponentBase {
  /** The effect figure; its animations are named after the events. */
  figure!: Skeleton;
  camera!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hear(TITAN_IMPACT, this.show);
  }

  private show(name: string): void {
    const { sound, jolt } = IMPACTS.get(name) ?? {};
    const { figure, camera } = this;
    if (figure.has(name)) {
      figure.node.active = true;
      figure.playThen(name, () => (figure.node.active = false));
    }
    if (sound) GameAudio.instance.play(sound);
    if (!jolt) return;
    stopTweens(camera);
    tween(camera)
      .to(0.04, { y: jolt })
      .to(0.08, { y: -jolt / 2 })
      .to(0.08, { y: jolt / 4 })
      .to(0.08, { y: 0 })
      .start();
  }
}
