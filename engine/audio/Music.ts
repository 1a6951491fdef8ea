import type { Sound } from '../assets/Sound';
import { reportFault } from '../faults';
import { audio } from './audio';
import type { Playback } from './AudioOutput';

/** Seconds for which a piece goes on under the next one, which fades in meanwhile. The rest of it is silence. */
const TAIL = 0.1;

export interface MusicRequest {
  /** Seconds into the music. */
  from: number;
  loop: boolean;
  gain: number;
  /** Not called after `stop`. */
  onEnded: () => void;
}

/**
 * Plays music piece by piece; each is loaded while the one before it sounds. Decoded as a whole, a minute and a half of
 * music would freeze a cheap phone for half a second, and keep a slow network from what the player is waiting for.
 */
export class Music implements Playback {
  private readonly startedAt = audio.output.now;
  /** The piece that sounds, and the one that follows it. */
  private readonly playing = new Set<Playback>();
  /** Stands in for a piece that could not be loaded. */
  private readonly first: unknown;
  private next = 0;
  /** The time on the audio clock at which the next piece is due. */
  private due = this.startedAt;
  private stopped = false;
  /** Pieces are added one after the other, however late one of them is loaded. */
  private adding = Promise.resolve();

  constructor(
    private readonly sound: Sound,
    private readonly request: MusicRequest,
  ) {
    const { takes } = sound.data;
    this.first = sound.buffers![0];
    let from = request.from % takes.reduce((sum, { length }) => sum + length, 0);
    while (from >= takes[this.next].length) from -= takes[this.next++].length;
    this.addNext(from);
    this.addNext();
  }

  get elapsed(): number {
    return audio.output.now - this.startedAt;
  }

  setGain(gain: number): void {
    this.request.gain = gain;
    for (const piece of this.playing) piece.setGain(gain);
  }

  stop(): void {
    this.stopped = true;
    for (const piece of this.playing) piece.stop();
  }

  private addNext(start?: number): void {
    this.adding = this.adding.then(() => this.add(start));
  }

  /** Loads the next piece and has it begin where the last one ends. */
  private async add(start = 0): Promise<void> {
    const { sound, request, playing } = this;
    const { takes } = sound.data;
    if (this.next === takes.length && !request.loop) return;
    let index = this.next % takes.length;
    let buffer = await sound.loadPiece(index).catch((error: unknown) => reportFault(`music "${sound.name}"`, error));
    if (this.stopped) return;
    if (buffer === undefined) [index, buffer] = [0, this.first];
    const at = Math.max(this.due, audio.output.now);
    const length = takes[index].length - start;
    this.next = index + 1;
    this.due = at + length;
    const piece = audio.output.play({
      buffer,
      at,
      start,
      length: length + TAIL,
      loop: null,
      speed: 1,
      gain: request.gain,
      music: true,
      onEnded: () => {
        playing.delete(piece);
        this.addNext();
        if (playing.size === 0 && this.next === takes.length && !request.loop) request.onEnded();
      },
    });
    playing.add(piece);
  }
}
