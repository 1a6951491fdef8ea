import type { Node } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import { App } from '../../../data/sub3/assets/main/Core/App';
import { REVIVE_SECONDS } from '../../../data/sub3/assets/main/Game/level/PlayerWall';
import type { PlanOne } from '../../../data/sub3/assets/main/Game/PlanOne';
import { linkablePairs, type Path } from '../../../data/sub3/assets/main/Game/rules/findPath';
import { stoneScore } from '../../../data/sub3/assets/main/UI/play/stoneScore';
import { Session } from '../../../data/sub3/testing/Session';

export interface Skill {
  /** Seconds to find a pair: when many links are possible, and when only one is. */
  pace: [easy: number, hard: number];
  /** The share of tries that join two equal tiles without a path. Each costs the time of a try and of the refusal. */
  errors: number;
}

export const SKILLS = {
  good: { pace: [1.5, 3], errors: 0.08 },
  steady: { pace: [2, 2], errors: 0 },
  slow: { pace: [3, 3], errors: 0.1 },
} satisfies Record<string, Skill>;

export interface Outcome {
  level: number;
  /** Whether the level was won without the revive, and with it. */
  won: boolean;
  wonAfterRevive: boolean;
  /** The clock when the level was won or the revive was offered. */
  secondsLeft: number;
  pairsLeft: number;
  /** The fallen stones as a share of those that the win needs. */
  fallenShare: number;
  /** How much more time a lost level would have needed; the revive's whole time if even that was too little. */
  secondsShort: number;
  shuffles: number;
  mostStones: number;
}

/** With this many possible links, the player finds one at the fastest pace. */
const MANY_LINKS = 12;
/** In seconds. */
const FIRST_LOOK = 2;
const BETWEEN_TAPS = 0.4;
/** From the second tap until the tiles have turned over, gone and drifted, at ten frames a second too. */
const SETTLING = 0.8;
const GIVING_UP_SEARCH = 5;
const TURNING_TILES_OVER = 2;
const LESSON_KINDS = [6, 4, 3, 2];

/**
 * Plays the real game by touch. It prefers short, visible links and does not plan a way for the stones. It uses no
 * hints, shuffles by video when no link is left, and takes the revive.
 */
export class SimulatedPlayer {
  private shuffles = 0;
  private mostStones = 0;
  private readonly stones: Node;

  private constructor(
    private readonly session: Session,
    private readonly skill: Skill,
    private readonly random: () => number,
  ) {
    this.stones = session.find('ballParent')!;
  }

  static async play(level: number, skill: Skill, seed: number, height?: number): Promise<Outcome> {
    const session = await Session.inLevel(level, { seed, height });
    const outcome = await new SimulatedPlayer(session, skill, seededRandom(seed + 1)).playLevel(level);
    // Let all that the last frames asked for come: a late toast would meet the next game's stage.
    await session.stage.run(0.1);
    return outcome;
  }

  private async playLevel(level: number): Promise<Outcome> {
    const { session } = this;
    const { board } = session;
    await this.wait(FIRST_LOOK);
    if (level === 1) for (const kind of LESSON_KINDS) await session.link(...session.cellsOf(kind), 2);
    while (!this.isStopped) await this.move();

    const needed = stoneScore(0, board.ballCount, board.isPlank).target;
    const first = {
      level,
      won: board.isWin,
      secondsLeft: board.leftTime,
      pairsLeft: board.arrHasTile.length / 2,
      fallenShare: Math.min(1, board.downBall / needed),
    };
    if (!first.won) await session.press('btnAdRelive');
    while (!this.isStopped) await this.move();
    const secondsShort = first.won ? 0 : first.secondsLeft + REVIVE_SECONDS - board.leftTime;
    const { shuffles, mostStones } = this;
    return { ...first, wonAfterRevive: board.isWin, secondsShort, shuffles, mostStones };
  }

  private get isStopped(): boolean {
    const { board } = this.session;
    return board.isPause || board.hasDie;
  }

  private async move(): Promise<void> {
    const { board } = this.session;
    if (board.arrHasTile.length === 0) return this.wait(1);
    // Let the drift finish; this counts as part of the search time.
    await this.wait(SETTLING);
    const links = [...linkablePairs(board.arrPlanOne, board.arrHasTile)];
    if (links.length === 0) return this.shuffle();

    const seen = links.filter((link) => !ends(link).some((cell) => cell.tile!.isBack));
    const [easy, hard] = this.skill.pace;
    const plenty = Math.min(1, Math.max(0, seen.length - 1) / (MANY_LINKS - 1));
    // A nearly empty board is searched faster.
    const clutter = Math.min(1, board.arrHasTile.length / 30);
    const seconds = easy + (hard - easy) * (1 - plenty) * clutter + (seen.length === 0 ? TURNING_TILES_OVER : 0);
    // Chosen before the wait: if a frame hitched, the tiles may still go or drift during it.
    const wrong = this.random() < this.skill.errors ? this.unlinkablePair(links) : null;
    await this.wait(seconds - SETTLING - BETWEEN_TAPS);
    await this.tapBoth(wrong ?? ends(this.pick(seen.length > 0 ? seen : links)));
    if (wrong) await this.wait(0.6);
  }

  private pick(links: Path<PlanOne>[]): Path<PlanOne> {
    const weight = (link: Path) => 1 / link.pathArr.length;
    let lot = this.random() * links.reduce((sum, link) => sum + weight(link), 0);
    return links.find((link) => (lot -= weight(link)) <= 0) ?? links[0];
  }

  private unlinkablePair(links: Path<PlanOne>[]): PlanOne[] | null {
    const open = new Set(links.map((link) => link.pathArr[0].tile!.type));
    const cell = this.session.board.arrHasTile.find(({ tile }) => !open.has(tile!.type));
    return cell ? this.session.cellsOf(cell.tile!.type) : null;
  }

  private async tapBoth([first, second]: PlanOne[]): Promise<void> {
    const { stage, board } = this.session;
    if (this.isStopped) return;
    // A tile may still be selected from before the revive.
    if (board.arrSelect.length === 1) stage.tap(board.arrSelect[0].node);
    stage.tap(first.node);
    await this.wait(BETWEEN_TAPS);
    if (!this.isStopped) stage.tap(second.node);
  }

  private async shuffle(): Promise<void> {
    const { stage, board } = this.session;
    await this.wait(GIVING_UP_SEARCH);
    for (const seconds of App.gameData.refreshCount > 0 ? [0.6] : [1.8, 0.6]) {
      if (this.isStopped || board.checkHasCanEliminate()) return;
      stage.tap(this.session.find('btn_refresh')!);
      await this.wait(seconds);
    }
    this.shuffles++;
  }

  private async wait(seconds: number): Promise<void> {
    const { stage } = this.session;
    for (let frames = Math.round(seconds * 60); frames > 0 && (!this.isStopped || this.inLesson); frames--)
      stage.step();
    this.mostStones = Math.max(this.mostStones, this.stones.children.length);
  }

  private get inLesson(): boolean {
    return this.session.board.guide.node.active;
  }
}

const ends = ({ pathArr }: Path<PlanOne>) => [pathArr[0], pathArr.at(-1)!];
