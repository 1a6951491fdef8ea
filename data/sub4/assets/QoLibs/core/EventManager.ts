import { Emitter } from '#engine';

/** The arguments of every event, by its name. Each table of events, and each mode, adds its own beside itself. */
export interface BusEvents {}

export type BusEvent = keyof BusEvents;
/** The events that carry nothing. */
export type BareEvent = { [Name in BusEvent]: BusEvents[Name] extends [] ? Name : never }[BusEvent];
export type BusHandler<Name extends BusEvent> = (...payload: BusEvents[Name]) => unknown;

/** `Emitter` as the compiler checks it: an unlisted name, a wrong payload or a wrong handler is an error. */
interface Bus extends Pick<Emitter, 'offTarget' | 'offAll'> {
  on<Name extends BusEvent>(name: Name, handler: BusHandler<Name>, target?: unknown): void;
  once<Name extends BusEvent>(name: Name, handler: BusHandler<Name>, target?: unknown): void;
  off<Name extends BusEvent>(name: Name, handler?: BusHandler<Name>, target?: unknown): void;
  emit<Name extends BusEvent>(name: Name, ...payload: BusEvents[Name]): void;
  hasListener(name: BusEvent): boolean;
}

/** The one bus of the game: the names of all its event tables must differ. Listeners stay until `off`. */
export class EventManager {
  static readonly instance: Bus = new Emitter();
}
