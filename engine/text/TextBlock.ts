import type { Color } from '../math/Color';
import { typeface } from './typeface';

/** A stretch of text in one style; what it leaves out comes from the label. */
export interface TextRun {
  text: string;
  color?: Color;
  outlineColor?: Color;
  outline?: number;
}

export interface PlacedCluster {
  text: string;
  run: TextRun;
  /** The cluster's x, from the beginning of its line. */
  x: number;
  line: number;
}

const isDevanagari = (code: number) => (code >= 0x900 && code <= 0x97f) || code === 0x200c || code === 0x200d;
const isIdeograph = (cluster: string) => cluster.charCodeAt(0) >= 0x2e80;
/** No line begins with one of these. */
const CLOSING = '，。！？、：；）】」』》”’…,.!?:;)%';

function clusterEnd(text: string, from: number): number {
  if (text.codePointAt(from)! > 0xffff) return from + 2;
  let end = from + 1;
  if (isDevanagari(text.charCodeAt(from))) while (isDevanagari(text.charCodeAt(end))) end++;
  return end;
}

/** Text broken into lines. Its records are reused, since counters change all the time. */
export class TextBlock {
  readonly clusters: PlacedCluster[] = [];
  count = 0;
  readonly lineWidths: number[] = [];
  lines = 1;
  width = 0;

  layOut(runs: readonly TextRun[], size: number, weight: number, room: number): void {
    this.count = this.lines = this.width = 0;
    let x = 0;
    /** The index of the last cluster before which this line may break. */
    let breakAt = -1;
    for (let i = 0; i < runs.length; i++) {
      const run = runs[i];
      for (let from = 0, to = 0; from < run.text.length; from = to) {
        to = clusterEnd(run.text, from);
        const text = run.text.slice(from, to);
        if (text === '\n') {
          this.endLine(x);
          x = 0;
          breakAt = -1;
          continue;
        }
        const advance = typeface.current.advance(text, weight) * size;
        if (x > 0 && this.mayBreakBefore(text)) breakAt = this.count;
        if (x > 0 && x + advance > room && text !== ' ') {
          x = this.breakLine(breakAt < 0 ? this.count : breakAt, x);
          breakAt = -1;
        }
        const placed = (this.clusters[this.count++] ??= { text, run, x: 0.5, line: 0 });
        placed.text = text;
        placed.run = run;
        placed.x = x;
        placed.line = this.lines;
        x += advance;
      }
    }
    this.endLine(x);
  }

  private mayBreakBefore(text: string): boolean {
    const before = this.clusters[this.count - 1].text;
    return text !== ' ' && !CLOSING.includes(text) && (before === ' ' || isIdeograph(before) || isIdeograph(text));
  }

  /** Moves the clusters from `first` on to a new line; gives the pen's place there. */
  private breakLine(first: number, pen: number): number {
    const { clusters } = this;
    const cut = first < this.count ? clusters[first].x : pen;
    this.endLine(clusters[first - 1].text === ' ' ? clusters[first - 1].x : cut);
    for (let i = first; i < this.count; i++) {
      clusters[i].x -= cut;
      clusters[i].line = this.lines;
    }
    return pen - cut;
  }

  private endLine(width: number): void {
    this.lineWidths[this.lines++] = width;
    this.width = Math.max(this.width, width);
  }
}
