// Plays one whole game of a marble level, board and battle together, and measures it.
import { type Node, RigidBody } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import type { WarOptions } from '../../../../testing/bootWar';
import { startMode } from '../../../../testing/playMode';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { layerMgr } from '../../../kv_battle/core/LayerHelper';
import { MINI_MODES } from '../../../QoC/miniModes';
import { type Board, type Mode, piecesOf, type XY } from '../../../QoC/tables/boards/Board';
import { userData } from '../../../QoC/UserData';
import { BoardInPlay, drawnAt } from './BoardInPlay';
import { BOARD_PLAYERS } from './players';

/** The opening seconds, in which a good player spends the balls on locks. */
const OPENING = 20;
/** Seconds to wait for the last balls to arrive. */
const RUN_OUT = 20;

export interface BoardGame {
  won: boolean;
  /** The battle time, as the result popup shows it. */
  seconds: number;
  /** Shares of the hero's hit points: lost in the opening, and left at the end. */
  lostEarly: number;
  hpLeft: number;
  killShare: number;
  /** Balls that have reached the hero by the end. */
  balls: number;
  weaponAt: number | null;
  mostAlive: number;
  /** The positions of balls that left the casing, and of balls that never arrived. */
  escaped: XY[];
  stuck: XY[];
}

function isOutside(mode: Mode, [x, y]: XY): boolean {
  if (!(x > 10 && x < 740 && y > 60)) return true;
  return mode === 'side' ? x > 160 && y > 889 - 0.188 * x : y > 1320 || (x > 100 && y < 400);
}

function looseBodies({ balls, script: { weapon } }: BoardInPlay): readonly Node[] {
  return weapon?.isValid && weapon.requireComponent(RigidBody).type === 'dynamic' ? [...balls, weapon] : balls;
}

/**
 * A ball on a pin or plank is only waiting. It is stuck if it remains after the cup is empty and all of those are
 * removed.
 */
function findStuck(play: BoardInPlay): XY[] {
  const { board, script, visit } = play;
  const { stage } = visit.war;
  while (script.age < board.ticks * board.tickSeconds + 1) stage.step();
  stage.step(30);
  for (const pin of play.pins) if (!pin.bPull) pin.onBtnClick();
  for (const { kind, number } of piecesOf(board, 'plank', 'eater'))
    Reflect.apply(Reflect.get(script, kind === 'plank' ? 'removePressPlank' : 'removeDelPlank'), script, [number - 1]);
  for (let second = 0; second === 0 || (second < RUN_OUT && looseBodies(play).length > 0); second++) stage.step(60);
  return looseBodies(play).map(drawnAt);
}

export async function playBoard(
  board: Board,
  player: string,
  options: WarOptions & { seed: number },
): Promise<BoardGame> {
  const visit = await startMode(MINI_MODES[board.mode], { ...options, level: board.level });
  const play = new BoardInPlay(visit, board);
  const act = BOARD_PLAYERS[player](play, seededRandom(options.seed * 7919));
  const heroHp = () => layerMgr.heroCar.hpBar.progress;
  const escaped = new Map<Node, XY>();
  const seen = { lostEarly: 0, balls: 0, weaponAt: null as number | null, mostAlive: 0 };
  const collect = play.script.collect.bind(play.script);
  play.script.collect = (ball) => {
    if (!ball.isGone && !gameMgr.isEnd) seen.balls++;
    collect(ball);
  };

  const { isWin } = await visit.finish((seconds) => {
    act(seconds);
    if (gameMgr.gameTime <= OPENING) seen.lostEarly = 1 - heroHp();
    if (userData.curWeaponOrder > 0) seen.weaponAt ??= seconds;
    seen.mostAlive = Math.max(seen.mostAlive, play.balls.length);
    for (const ball of looseBodies(play))
      if (!escaped.has(ball) && isOutside(board.mode, drawnAt(ball))) escaped.set(ball, drawnAt(ball));
  });
  const { gameTime, killEnemyNum, enemySum } = gameMgr;
  const result = { won: isWin, seconds: gameTime, hpLeft: heroHp(), killShare: killEnemyNum / enemySum };
  return { ...result, ...seen, escaped: [...escaped.values()], stuck: findStuck(play) };
}
