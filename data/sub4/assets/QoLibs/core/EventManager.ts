import { Emitter } from '#engine';

/** The one bus of the game: the names of all its event tables must differ. Listeners stay until `off`. */
export class EventManager {
  static readonly instance = new Emitter();
}
