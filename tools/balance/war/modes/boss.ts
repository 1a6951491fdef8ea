import { view } from '#engine';
import { gameMgr } from '../../../../data/sub4/assets/kv_battle/core/GameManager';
import { BOSS_DUNGEON } from '../../../../data/sub4/assets/QoC/dungeons';
import { buildGameTables } from '../../../../data/sub4/assets/QoC/tables/gameTables';
import { bootWar } from '../../../../data/sub4/testing/bootWar';
import { DUNGEONS_OPEN } from '../../../../data/sub4/testing/dungeonRecord';
import { buysInTurn, neverTaps } from '../../../../data/sub4/testing/playBattle';
import { enterDungeon } from '../../../../data/sub4/testing/playDungeon';
import { collectUntil, RICHES, withSkills } from '../collector';
import { type LevelGames, medianOf, type ModeStudy, rangeOf, winsOf } from '../modeStudy';

interface Player {
  /** Days of cards and skills beyond those the level is made for (one per earlier level); null for no cards. */
  readonly daysAhead: number | null;
  readonly idle?: boolean;
  readonly cannotHurtBoss?: boolean;
}

const PLAYERS: Record<string, Player> = {
  'no cards': { daysAhead: null },
  '2 days short': { daysAhead: -2 },
  'on his day': { daysAhead: 0 },
  '2 days more': { daysAhead: 2 },
  'never taps': { daysAhead: 2, idle: true },
  'boss unhurt': { daysAhead: 0, cannotHurtBoss: true },
};

interface Game {
  won: boolean;
  seconds: number;
  firstKill: number;
  /** How long the boss lived. */
  bossSeconds: number;
  /** The share of the battle without an enemy in view. */
  emptyRoad: number;
}

type Line = LevelGames<Game>;

function medianOfWins({ of }: Line, figure: (game: Game) => number): number | undefined {
  const wins = of('on his day').filter(({ won }) => won);
  return medianOf(wins.map((game) => Math.round(figure(game))));
}

export default {
  title: 'Boss dungeon: wins by the days of cards and skills that a player has',
  levels: buildGameTables().gameMode.length,
  players: Object.keys(PLAYERS),

  async play(level, player, options) {
    const { daysAhead, idle, cannotHurtBoss } = PLAYERS[player];
    const war = await bootWar({ ...options, record: { ...DUNGEONS_OPEN, ...RICHES } });
    if (daysAhead !== null) await collectUntil(level - 1 + daysAhead);
    const battle = await enterDungeon(war, BOSS_DUNGEON, level);
    const fight = idle ? neverTaps : withSkills(buysInTurn(0, 1, 2));
    const seen = { firstKill: 0, bossSeconds: 0, emptySeconds: 0, lastGlance: 0 };
    const { isWin, gameTime } = await battle.finish(() => {
      const { checkEnemies, killEnemyNum, gameTime: now } = gameMgr;
      const boss = checkEnemies.find((enemy) => enemy.isBoss());
      if (boss && cannotHurtBoss) boss['_hp'] = Infinity;
      if (boss) seen.bossSeconds += now - seen.lastGlance;
      if (!checkEnemies.some(({ node }) => node.x < view.width / 2)) seen.emptySeconds += now - seen.lastGlance;
      if (killEnemyNum > 0) seen.firstKill ||= now;
      seen.lastGlance = now;
      fight(battle);
    });
    return { ...seen, won: isWin, seconds: gameTime, emptyRoad: seen.emptySeconds / gameTime };
  },

  columns: {
    ...Object.fromEntries(Object.keys(PLAYERS).map((player) => [player, ({ of }: Line) => winsOf(of(player))])),
    seconds: ({ of }) => rangeOf(of('on his day').flatMap(({ won, seconds }) => (won ? seconds : []))),
    'first kill': (line) => medianOfWins(line, (game) => game.firstKill),
    'boss lives': (line) => medianOfWins(line, (game) => game.bossSeconds),
    'empty road %': (line) => medianOfWins(line, (game) => 100 * game.emptyRoad),
  },
} satisfies ModeStudy<Game>;
