import type { GamePage } from '#tools/seeing/GamePage';
import type { DropModelBase } from '../assets/modes/drop/fall/DropModelBase';
import type { DropPlank } from '../assets/modes/drop/fall/DropPlank';

/** Runs in the page. The half of the next plank that leaves more soldiers, as -1 or 1; 0 once the fall is over. */
function betterHalf(): number {
  const board = probe.component('DropModelBase') as DropModelBase;
  const planks = board.PlankNode.children.map((node) => node.getComponent('DropPlank') as DropPlank);
  const next = planks.find((plank) => !plank.isDoSensor);
  if (!next || !board.RoleNode.isValid) return 0;
  const count = Number(probe.texts(probe.find('lbRoleNum')!)[0]);
  const left = next.addSensorLabel.map(({ text }) =>
    text.startsWith('X')
      ? count * Number(text.slice(1))
      : count + (text.startsWith('+') ? 1 : -1) * Math.abs(Number(text)),
  );
  return Math.sign(next.addSensorArr[left[1] > left[0] ? 1 : 0].x) || 1;
}

/** Drags the drop mode's crowd through the better gate of every plank, by touch, as the gates' labels tell. */
export async function steerThroughFall(game: GamePage): Promise<void> {
  await game.until(() => probe.find('figures')?.children.length === 3);
  for (let side = 0, wanted; (wanted = await game.page.evaluate(betterHalf)) !== 0; side = wanted) {
    if (wanted !== side) await game.drag({ x: 375, y: 1100 }, { x: 375 + (wanted - side) * 130, y: 1100 }, 4);
    await game.run(0.25);
  }
}
