import { game, GameLifeEvent } from '../loop/game';

/**
 * Keeps a page from writing over a save that it has not read. Once another page of the game has saved progress, this
 * page saves nothing more and loads again when it is shown. Saves are never merged.
 */
export class SaveGuard {
  /** The stored progress as this page last read or wrote it; undefined until `noteRead`. */
  private known: string | null | undefined;

  /**
   * @param storedProgress A text that changes whenever the stored progress does; null if nothing is stored. It must
   * not change with what an idle page saves (clocks, counters), or two open pages would reload each other for ever.
   */
  constructor(
    private readonly storedProgress: () => string | null,
    private readonly reload: () => void,
  ) {
    game.on(GameLifeEvent.SHOW, () => this.isOutdated && reload());
  }

  /** An emptied storage does not count: the running page then holds the only copy. */
  get isOutdated(): boolean {
    const stored = this.known === undefined ? null : this.storedProgress();
    return stored !== null && stored !== this.known;
  }

  /** Call it when the game reads its save. */
  noteRead(): void {
    this.known = this.storedProgress();
  }

  /** Runs `save` and answers true, unless the page is outdated. A visible page then reloads at once: playing on would be in vain. */
  write(save: () => void): boolean {
    if (this.isOutdated) {
      if (!game.hidden) this.reload();
      return false;
    }
    save();
    this.noteRead();
    return true;
  }
}
