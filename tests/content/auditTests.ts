import { beforeAll, expect, test } from 'vitest';
import type { Art } from '../../art/core/content';
import type { Game } from '../../art/pipeline/games';
import { Audit } from './Audit';

/** The same tests for each game. `ask` starts the game and asks for the names that its code puts together at run time. */
export function auditTests(game: Game, art: Art, ask: (audit: Audit) => Promise<void>): void {
  const audit = new Audit(game);
  let leftovers: string[];

  beforeAll(async () => {
    await ask(audit);
    await audit.prefabs();
    leftovers = [...(await audit.leftovers()), ...audit.unusedJoints(art)];
  });

  test('all that code and tables can ask for exists', async () => {
    expect([...audit.missing, ...audit.foreignNames(), ...(await audit.unknownAnimations())]).toEqual([]);
  });

  test('nothing is made that no screen uses', () => {
    expect(leftovers.join('\n')).toBe('');
  });
}
