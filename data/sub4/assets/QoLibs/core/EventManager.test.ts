import { expect, test } from 'vitest';
import { AppEvent } from './AppEvent';
import { EventManager } from './EventManager';

// Lint checks the types, so lint fails if one of the marked lines compiles.
test('the bus takes only listed events with their own payloads and handlers', () => {
  const bus = EventManager.instance;
  const keys: string[] = [];
  bus.once(AppEvent.LAYER_SHOW, (key) => keys.push(key));
  bus.emit(AppEvent.LAYER_SHOW, 'home');
  expect(keys).toEqual(['home']);

  // @ts-expect-error An unknown name.
  bus.emit('APP_LAYER_SHOWN', 'home');
  // @ts-expect-error A wrong payload.
  bus.emit(AppEvent.LAYER_SHOW, 1);
  // @ts-expect-error A missing payload.
  bus.emit(AppEvent.LAYER_SHOW);
  // @ts-expect-error A wrong handler.
  bus.on(AppEvent.LAYER_SHOW, (count: number) => count);
});
