import { expect, test, vi } from 'vitest';
import { onStuckImport } from '../assets/loadCode';
import { physics } from './physics';

// What WebKit answers to every import of a module after its first one has failed.
vi.mock('./Simulation', () => ({ Simulation: undefined }));

test('a library that comes empty fails to load, and the player is offered a fresh page', async () => {
  const offer = vi.fn<(reason: string) => void>();
  onStuckImport(offer);
  await expect(physics.load()).rejects.toThrow('physics library');
  expect(offer).toHaveBeenCalledOnce();
});
