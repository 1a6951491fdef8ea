import { beforeEach, expect, test, vi } from 'vitest';
import { game, GameLifeEvent } from '../loop/game';
import { SaveGuard } from './SaveGuard';

let stored: string | null;

function openPage() {
  const reload = vi.fn();
  const guard = new SaveGuard(() => stored, reload);
  guard.noteRead();
  return { reload, save: (text: string) => guard.write(() => (stored = text)) };
}

beforeEach(() => {
  stored = null;
  game.hidden = false;
});

test('a hidden page that another has overtaken saves nothing and reloads when it is shown', () => {
  const [older, newer] = [openPage(), openPage()];
  game.hidden = true;
  expect([newer.save('level 4'), newer.save('level 5'), older.save('level 1')]).toEqual([true, true, false]);
  expect([stored, older.reload.mock.calls.length]).toEqual(['level 5', 0]);
  game.hidden = false;
  expect([older.reload.mock.calls.length, newer.reload.mock.calls.length]).toEqual([1, 0]);
});

test('a visible page reloads at its first refused save', () => {
  const older = openPage();
  openPage().save('level 5');
  older.save('level 1');
  expect([stored, older.reload.mock.calls.length]).toEqual(['level 5', 1]);
});

test('an overtaken page does not reload while the player leaves it', () => {
  const older = openPage();
  openPage().save('level 5');
  game.once(GameLifeEvent.LEAVE, () => older.save('level 1'));
  game.leave();
  expect([stored, older.reload.mock.calls.length]).toEqual(['level 5', 0]);
});

test('a page whose storage was emptied saves on', () => {
  const page = openPage();
  page.save('level 4');
  stored = null;
  expect([page.save('level 5'), page.reload.mock.calls.length]).toEqual([true, 0]);
});
