import { gameMgr } from '../../../../data/sub4/assets/kv_battle/core/GameManager';
import { layerMgr } from '../../../../data/sub4/assets/kv_battle/core/LayerHelper';
import { TITAN_DUNGEON } from '../../../../data/sub4/assets/QoC/dungeons';
import { buildGameTables } from '../../../../data/sub4/assets/QoC/tables/gameTables';
import { bootWar } from '../../../../data/sub4/testing/bootWar';
import { DUNGEONS_OPEN } from '../../../../data/sub4/testing/dungeonRecord';
import { enterDungeon, sendsInTurn } from '../../../../data/sub4/testing/playDungeon';
import { collectUntil, RICHES } from '../collector';
import { type LevelGames, medianOf, type ModeStudy, winsOf } from '../modeStudy';

/** The collector's day on which the titan dungeon opens. */
const OPENING_DAY = 4;
/** When the players summon the free hero. None of them watches the video for the second. */
const HERO_AT_SECONDS = 12;
const MIX = [2, 1, 0, 1];

interface Player {
  /** Days of cards beyond those the level is made for (one per earlier level); null for no cards. */
  readonly daysAhead: number | null;
  /** The slots that the player buys in turn. */
  readonly order: readonly number[];
}

const PLAYERS: Record<string, Player> = {
  'no cards': { daysAhead: null, order: MIX },
  '2 days short': { daysAhead: -2, order: MIX },
  'on his day': { daysAhead: 0, order: MIX },
  '2 days more': { daysAhead: 2, order: MIX },
  'each in turn': { daysAhead: 0, order: [0, 1, 2] },
  'small only': { daysAhead: 0, order: [0] },
  'shooters only': { daysAhead: 0, order: [1] },
  'big only': { daysAhead: 0, order: [2] },
  'never taps': { daysAhead: 2, order: [] },
};

interface Game {
  won: boolean;
  seconds: number;
  /** The share of the titan's hit points that was taken. */
  dealt: number;
  mostSoldiers: number;
}

type Line = LevelGames<Game>;

/** Formats the wins and the median game's damage as "3/10 (84%)". */
function outcomeOf(games: Game[]): string | undefined {
  const dealt = medianOf(games.map((game) => Math.round(100 * game.dealt)));
  return dealt === undefined || dealt === 100 ? winsOf(games) : `${winsOf(games)} (${dealt}%)`;
}

const usual = ({ of }: Line, figure: (game: Game) => number) =>
  medianOf(of('on his day').map((game) => Math.round(figure(game))));

export default {
  title: 'Titan dungeon: wins by days of cards and by what is bought (and the damage done, if the median game is lost)',
  levels: buildGameTables().gameMode2.length,
  players: Object.keys(PLAYERS),

  async play(level, player, options) {
    const { daysAhead, order } = PLAYERS[player];
    const war = await bootWar({ ...options, record: { ...DUNGEONS_OPEN, ...RICHES } });
    if (daysAhead !== null) await collectUntil(OPENING_DAY + level - 1 + daysAhead);
    const battle = await enterDungeon(war, TITAN_DUNGEON, level);
    const buy = sendsInTurn(...order);
    let [heroCalled, mostSoldiers] = [false, 0];
    const { isWin, gameTime } = await battle.finish(() => {
      mostSoldiers = Math.max(mostSoldiers, gameMgr.checkEnemies.length);
      if (order.length === 0) return;
      if (gameMgr.gameTime > HERO_AT_SECONDS) heroCalled ||= battle.tap('btnSuperSolder');
      buy(battle);
    });
    return { won: isWin, seconds: gameTime, dealt: 1 - layerMgr.heroCar.hpBar.progress, mostSoldiers };
  },

  columns: {
    ...Object.fromEntries(Object.keys(PLAYERS).map((player) => [player, ({ of }: Line) => outcomeOf(of(player))])),
    seconds: (line) => usual(line, (game) => game.seconds),
    'most soldiers': (line) => usual(line, (game) => game.mostSoldiers),
  },
} satisfies ModeStudy<Game>;
