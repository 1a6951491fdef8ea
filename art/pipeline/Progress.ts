const WIDTH = 30;

/** A progress bar on the terminal, for the steps that were not cached. */
export class Progress {
  private started = 0;
  private done = 0;

  get steps(): number {
    return this.done;
  }

  async step<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
    this.started++;
    const result = await work();
    const filled = Math.round((++this.done / this.started) * WIDTH);
    this.show(`${'█'.repeat(filled)}${'░'.repeat(WIDTH - filled)} ${this.done}/${this.started} ${name}`);
    return result;
  }

  clear(): void {
    this.show('');
  }

  private show(line: string): void {
    if (process.stderr.isTTY) process.stderr.write(`\r\x1b[K${line}`);
  }
}
