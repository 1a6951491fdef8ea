import { beforeAll, expect, test } from 'vitest';
import type { Art } from '../../art/core/content';
import type { Game } from '../../art/pipeline/games';
import { Audit } from './Audit';
import { LATER } from './later';

/** The same tests for each game. `ask` starts the game and asks for the names that its code puts together at run time. */
export function auditTests(game: Game, art: Art, ask: (audit: Audit) => Promise<void>): void {
  const audit = new Audit(game);
  const later = Object.values(LATER[game]).flat();
  let leftovers: string[];

  beforeAll(async () => {
    await ask(audit);
    await audit.prefabs();
    leftovers = [...(await audit.leftovers()), ...audit.unusedJoints(art)];
  });

  test('all that code and tables can ask for exists', async () => {
    expect([...audit.missing, ...(await audit.unknownAnimations())]).toEqual([]);
  });

  test('nothing is made that no screen uses, now or later', () => {
    expect(leftovers.filter((name) => !later.some((pattern) => pattern.test(name))).join('\n')).toBe('');
  });

  test('all that is listed for later exists and is still unused', () => {
    expect(later.filter((pattern) => !leftovers.some((name) => pattern.test(name)))).toEqual([]);
  });
}
