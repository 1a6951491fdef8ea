// Whole levels on the frame times of real displays. Exact sixtieths of a second hide what rounding does to a timer.
import { afterEach, expect, type MockInstance, test, vi } from 'vitest';
import { type Component, type ComponentType, director } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import type { FramePattern } from '#engine/testing/framePatterns';
import { playOnDisplay } from '#engine/testing/headless';
import { buysInTurn, startBattle, veteran } from '../../../testing/playBattle';
import { sendsInTurn, startDungeon } from '../../../testing/playDungeon';
import { startMode } from '../../../testing/playMode';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { HeavyFighter } from '../../kv_battle/enemies/HeavyFighter';
import { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { heard } from '../../kv_battle/testing/shootingRange';
import { BOSS_DUNGEON, TITAN_DUNGEON } from '../../QoC/dungeons';
import { MINI_MODES } from '../../QoC/miniModes';
import type { Board } from '../../QoC/tables/boards/Board';
import { GUNNER_BOARDS } from '../../QoC/tables/boards/gunnerBoards';
import { PULLER_BOARDS } from '../../QoC/tables/boards/pullerBoards';
import { SIDE_BOARDS } from '../../QoC/tables/boards/sideBoards';
import { userData } from '../../QoC/UserData';
import { BoardInPlay } from '../balls/testing/BoardInPlay';
import { BOARD_PLAYERS } from '../balls/testing/players';
import { bdEmemyItem, DEATHS } from '../bombard/bdEmemyItem';
import { playBombard } from '../bombard/testing/shots';
import { playDefense } from '../defense/testing/playDefense';
import { battlerItem } from '../drop/fight/battlerItem';
import { GroundFight } from '../drop/fight/GroundFight';
import { dropPlayer, GATE_CHOICES, startDrop } from '../drop/testing/dropPlayer';
import { playWater } from '../water/testing/playWater';

const seed = 1;

async function playMarbles(board: Board): Promise<void> {
  const visit = await startMode(MINI_MODES[board.mode], { seed, level: board.level });
  await visit.finish(BOARD_PLAYERS.good(new BoardInPlay(visit, board), seededRandom(seed)));
}

/** Each plays a level until its result shows, and throws if that takes too long. */
const LEVELS: Record<string, () => Promise<unknown>> = {
  main: async () => (await startBattle({ record: veteran(1, 2), level: 1, seed })).finish(buysInTurn(0, 1, 2)),
  boss: async () => (await startDungeon(BOSS_DUNGEON, 1, { seed })).finish(buysInTurn(0, 1, 2)),
  titan: async () => (await startDungeon(TITAN_DUNGEON, 1, { seed })).finish(sendsInTurn(2, 1, 0, 1)),
  // The boards with the fewest balls, which take most of the time.
  side: () => playMarbles(SIDE_BOARDS[4]),
  puller: () => playMarbles(PULLER_BOARDS[2]),
  gunner: () => playMarbles(GUNNER_BOARDS[3]),
  defense: () => playDefense(1, 'plain', { seed }),
  water: () => playWater(1, 'plain', { seed }),
  bombard: () => playBombard(1, 'plain', { seed }),
  drop: async () => {
    const visit = await startDrop(1, { seed });
    await visit.finish(dropPlayer(visit, GATE_CHOICES.best));
  },
};

/** How many units have come into a level, and what has become of them. */
interface Fates {
  came: number;
  killed: number;
  escaped: number;
  living: number;
}

const inPlay = <T extends Component>(kind: ComponentType<T>, lives: (unit: T) => boolean) =>
  director.root.getComponentsInChildren(kind).filter(lives).length;

/** Watches a level from its start. Only what the game itself counts as a kill or an escape is taken from the game. */
function watchFates(mode: string): () => Fates {
  if (mode === 'bombard')
    return () => ({
      came: userData.bombardMaxEmeney,
      killed: userData.bombardKillEmeney,
      escaped: 0,
      living: inPlay(bdEmemyItem, ({ objSpine }) => !DEATHS.includes(objSpine.current!)),
    });
  if (mode === 'drop') {
    const armies = vi.spyOn(GroundFight.prototype, 'initBattle');
    const hits = vi.spyOn(battlerItem.prototype, 'hited');
    return () => ({
      came: armies.mock.calls.flat().reduce((sum, units) => sum + units, 0),
      killed: hits.mock.results.filter(({ value: isDead }) => isDead).length,
      escaped: 0,
      // The armies' templates are inactive.
      living: inPlay(battlerItem, ({ isAlive, node }) => isAlive && node.active),
    });
  }
  // Bosses are no kills for the game.
  const bosses: MockInstance = vi.spyOn(HeavyFighter.prototype, 'countKill' as never);
  const walkers = vi.spyOn(LaneEnemy.prototype, 'escape');
  const swimmers = heard(GameEvent.ESCAPE_WATER);
  return () => ({
    came: gameMgr.enemyNum,
    killed: gameMgr.killEnemyNum + bosses.mock.calls.length,
    escaped: walkers.mock.calls.length + swimmers.length,
    living: inPlay(BaseEnemy, (enemy) => enemy.isAlive() && !enemy.isHouseEnemy()),
  });
}

const DISPLAYS: Record<string, FramePattern> = { 'ten frames a second': 'hz10', 'an uneven sixty': 'rounded' };

afterEach(() => vi.restoreAllMocks());

test.each(Object.keys(LEVELS).flatMap((mode) => Object.keys(DISPLAYS).map((rate) => [mode, rate])))(
  'a %s level ends at %s, and nobody has vanished from it',
  async (mode, rate) => {
    playOnDisplay(() => DISPLAYS[rate]);
    const fates = watchFates(mode);
    await LEVELS[mode]();
    const { came, killed, escaped, living } = fates();
    expect(killed).toBeGreaterThan(0);
    expect(killed + escaped + living).toBe(came);
  },
);
