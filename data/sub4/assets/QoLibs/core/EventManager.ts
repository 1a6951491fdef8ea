import { type Emitter, ScopedEmitter } from '#engine';

/** Event name to argument list. Each event table and each mode extends this interface in its own file. */
export interface BusEvents {}

export type BusEvent = keyof BusEvents;
/** The events without arguments. */
export type BareEvent = { [Name in BusEvent]: BusEvents[Name] extends [] ? Name : never }[BusEvent];
export type BusHandler<Name extends BusEvent> = (...payload: BusEvents[Name]) => unknown;

/** A typed view of `Emitter`: an unlisted name, a wrong payload or a wrong handler does not compile. */
interface Bus extends Pick<Emitter, 'offTarget' | 'offAll'> {
  on<Name extends BusEvent>(name: Name, handler: BusHandler<Name>, target?: unknown): void;
  once<Name extends BusEvent>(name: Name, handler: BusHandler<Name>, target?: unknown): void;
  off<Name extends BusEvent>(name: Name, handler?: BusHandler<Name>, target?: unknown): void;
  emit<Name extends BusEvent>(name: Name, ...payload: BusEvents[Name]): void;
  hasListener(name: BusEvent): boolean;
}

/**
 * The game's one event bus, so event names must be unique across all tables. A listener stays until `off`; one whose
 * target is a component also ends with that component.
 */
export class EventManager {
  static readonly instance: Bus = new ScopedEmitter();
}
