// `npm run bench:sound [link]`: plays a game without a screen, mixes what a player would hear, and measures it.
// "stands out" is how far a sound rises above all the rest on a phone's speaker, in the middle of its playings.
import { audio, AudioEvent, content, game } from '#engine';
import link from '../../art/sound/link';
import { perform } from '../../art/sound/music/perform';
import { renderTakes, type Sounds } from '../../art/sound/render';
import { mix, peak, RATE, silence, type Signal } from '../../art/sound/synth/dsp';
import { loudest, meanLoudness, phone } from '../../art/sound/synth/loudness';
import war from '../../art/sound/war';
import { Session } from '../../data/sub3/testing/Session';
import { buysInTurn, startBattle, veteran } from '../../data/sub4/testing/playBattle';
import type { AudioOutput, Playback, PlayRequest } from '../../engine/audio/AudioOutput';
import { spreadOf } from './measure';

const MOMENT = Math.round(0.05 * RATE);

interface Heard extends PlayRequest {
  name: string;
  at: number;
  stoppedAt: number;
  /** Seconds of the music before this piece of it. */
  before: number;
}

/** A loudspeaker that writes down what it is given, on the game's clock. */
class Recorder implements AudioOutput {
  readonly isAwake = true;
  readonly heard: Heard[] = [];
  readonly asked = new Map<string, number>();
  readonly ducks: { at: number; seconds: number; decibels: number }[] = [];
  private sounding: Heard[] = [];

  constructor() {
    audio.on(AudioEvent.REQUESTED, (name: string) => {
      this.asked.set(name, (this.asked.get(name) ?? 0) + 1);
      // Only a request needs to know which voices have ended.
      const ended = this.sounding.filter((it) => !it.loop && it.at + it.length / it.speed <= this.now);
      this.sounding = this.sounding.filter((it) => !ended.includes(it));
      for (const it of ended) if (it.stoppedAt === Infinity) it.onEnded();
    });
  }

  get now(): number {
    return game.runningTime / 1000;
  }

  /** Each sound gets a buffer object of its own, by which the recorder recognises it. */
  decode = async () => ({});

  play(request: PlayRequest): Playback {
    const name = [...this.asked.keys()].find((it) => content.sound(it)?.buffers?.includes(request.buffer))!;
    const { data, buffers } = content.sound(name)!;
    const piece = data.plan ? 0 : buffers!.indexOf(request.buffer);
    const before = data.takes.slice(0, piece).reduce((sum, { length }) => sum + length, 0);
    const length = data.plan ? request.length : data.takes[piece].length;
    const heard = { ...request, name, at: request.at ?? this.now, stoppedAt: Infinity, before, length };
    this.heard.push(heard);
    this.sounding.push(heard);
    return { elapsed: 0, setGain() {}, stop: () => void (heard.stoppedAt = Math.min(heard.stoppedAt, this.now)) };
  }

  duck(decibels: number, seconds: number): void {
    this.ducks.push({ at: this.now, seconds, decibels });
  }
}

const recorder = new Recorder();

/** One sound's part of the mix, from `from` seconds on. */
function layerOf(name: string, { effects, music }: Sounds, from: number): Signal {
  const takes = music[name] ? [perform(music[name])] : renderTakes(effects.find((it) => it.name === name)!);
  const layer = silence(recorder.now - from);
  const playings = recorder.heard.filter((it) => it.name === name);
  const starts = content.sound(name)!.data.takes.map((it) => it.start);
  for (const { at, stoppedAt, start, length, speed, gain, loop, before } of playings) {
    const take = takes[Math.max(0, starts.indexOf(start))];
    const first = Math.round((at - from) * RATE);
    const samples = Math.min(take.length, length * RATE);
    const end = Math.min(layer.length, (stoppedAt - from) * RATE, loop ? Infinity : first + samples / speed);
    const skipped = Math.round(before * RATE);
    for (let i = Math.max(0, first); i < end; i++)
      layer[i] += gain * take[(skipped + Math.floor((i - first) * speed)) % take.length];
  }
  for (const { at, seconds, decibels } of music[name] ? recorder.ducks : []) {
    const first = Math.max(0, Math.round((at - from) * RATE));
    for (let i = first; i < Math.min(layer.length, (at + seconds - from) * RATE); i++)
      layer[i] *= 10 ** (-decibels / 20);
  }
  return layer;
}

/** How far a sound rises above all the rest in its best moment between two samples, in dB. */
function bestMargin(own: Signal, all: Signal, start: number, end: number): number {
  let best = -99;
  for (let moment = start; moment < end; moment += MOMENT) {
    let [mine, rest] = [1e-12, 1e-9];
    for (let i = Math.max(0, moment); i < Math.min(own.length, moment + MOMENT); i++) {
      mine += own[i] ** 2;
      rest += (all[i] - own[i]) ** 2;
    }
    best = Math.max(best, 10 * Math.log10(mine / rest));
  }
  return best;
}

/** The median over a sound's playings, of each at most two seconds. */
function standsOut(name: string, own: Signal, all: Signal, from: number): number {
  const margins = recorder.heard
    .filter((it) => it.name === name)
    .map(({ at, length }) => {
      const start = Math.round((at - from) * RATE);
      return bestMargin(own, all, start, start + Math.min(length, 2) * RATE);
    });
  return spreadOf(margins).median;
}

async function measure(title: string, sounds: Sounds, play: () => Promise<void>): Promise<void> {
  recorder.heard.length = recorder.ducks.length = 0;
  recorder.asked.clear();
  const { log } = console;
  console.log = () => {};
  await play();
  console.log = log;

  const from = recorder.heard[0].at;
  const names = [...new Set(recorder.heard.map(({ name }) => name))];
  const layers = names.map((name) => layerOf(name, sounds, from));
  const all = mix(...layers.map((layer): [Signal] => [layer]));
  const small = phone(all);
  const [mean, top, highest] = [meanLoudness(all), loudest(all), 20 * Math.log10(peak(all))].map((it) => it.toFixed(1));
  console.log(
    `\n${title}: ${(all.length / RATE).toFixed(0)} s, ${mean} LUFS, loudest moment ${top}, peak ${highest} dB`,
  );
  const rows = names.map((name, i) => ({
    asked: recorder.asked.get(name),
    played: recorder.heard.filter((it) => it.name === name).length,
    LUFS: Math.round(meanLoudness(layers[i])),
    'stands out': name in sounds.music ? null : Math.round(standsOut(name, phone(layers[i]), small, from)),
  }));
  console.table(Object.fromEntries(names.map((name, i) => [name, rows[i]])));
}

async function playBattle(timeline: number, level: number): Promise<void> {
  const battle = await startBattle({ record: veteran(timeline, level, { foodSpeedLv: 30 }) });
  await battle.finish(buysInTurn(0, 1, 2));
}

async function playPuzzle(): Promise<void> {
  const session = await Session.inLevel(2);
  await session.stage.run(2);
  while (!session.board.isWin && session.board.checkHasCanEliminate()) {
    const { pathArr } = session.board.checkHasCanEliminate()!;
    for (const cell of [pathArr[0], pathArr.at(-1)!]) {
      session.stage.tap(cell.node);
      await session.stage.run(0.7);
    }
  }
  await session.stage.run(8);
}

export async function main([which]: string[]): Promise<void> {
  audio.output = recorder;
  if (which === 'link') return measure('Puzzle, level 2', link, playPuzzle);
  for (const [timeline, level] of [
    [1, 1],
    [2, 4],
  ]) {
    await measure(`Battle ${timeline}-${level}`, war, () => playBattle(timeline, level));
  }
}
