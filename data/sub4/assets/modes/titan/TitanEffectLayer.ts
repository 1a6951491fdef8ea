import { Component, type Point, type Skeleton, tween } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import type { TitanAtkVo } from '../../kv_battle/core/payloads';
import { EffectLayer } from '../../kv_battle/effects/EffectLayer';
import type { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { dungeonRow, titanRow } from './rules';
import { throwSoldier } from './throwSoldier';
import { LIGHTNING, STONES, type TitanAttack, TRAMPLE } from './titanAttacks';
import { TitanKey } from './titanKeys';

const STONE = { fromX: -30, fromY: 500, seconds: 0.5 };
const HIDDEN_LIGHTNING_SECONDS = 0.8;
const STRIKE_GAP = 0.15;
const TRAMPLE_SECONDS = 1;

/** Holds the skeletons of an attack's pooled effect. */
export class TitanSkill extends Component {
  /** The stone, the thunderbolt or the mark on the ground. */
  main!: Skeleton;
  /** The flash in the sky. */
  second: Skeleton | null = null;
  /** The stone's crash, or the small strikes of lightning. Each rests at the origin of its parent. */
  booms: Skeleton[] = [];

  putAway(): void {
    for (const figure of [this.main, this.second, ...this.booms]) if (figure) figure.node.active = false;
    gameNodePool.putNode(this.node.name, this.node);
  }
}

/**
 * Shows the titan's three attacks and deals their damage. The delays use the engine's clock, so they run on in a pause.
 */
export class TitanEffectLayer extends EffectLayer {
  override onLoad(): void {
    super.onLoad();
    this.hear(STONES.event, this.showTitanAtk1);
    this.hear(LIGHTNING.event, this.showTitanAtk2);
    this.hear(TRAMPLE.event, this.showTitanAtk3);
  }

  /** The victims are chosen when the stone starts to fall. */
  showTitanAtk1(blow: TitanAtkVo): void {
    const skill = this.take(STONES, blow);
    if (!skill) return;
    const victims = inReach(STONES, blow.wPos);
    skill.main.node.setPosition(STONE.fromX, STONE.fromY);
    playOnce(skill.main, () => strike(STONES, victims));
    tween(skill.main.node)
      .to(STONE.seconds, { x: 0, y: 0 })
      .call(() => {
        playOnce(skill.booms[0], () => skill.putAway());
        resound(STONES);
      })
      .start();
  }

  showTitanAtk2(blow: TitanAtkVo): void {
    const skill = this.take(LIGHTNING, blow);
    if (!skill) return;
    if (blow.isHide) return this.strikeLater(LIGHTNING, skill, HIDDEN_LIGHTNING_SECONDS, shake);
    playOnce(skill.main, () => skill.putAway());
    if (skill.second) playOnce(skill.second);
    strike(LIGHTNING, inReach(LIGHTNING, blow.wPos));
    resound(LIGHTNING);
    skill.booms.forEach((boom, index) => {
      boom.node.setPosition(RandomUtil.randomInt(-50, 50), RandomUtil.randomInt(-30, 30));
      tween(boom.node.parent!)
        .delay(STRIKE_GAP * index)
        .call(() => playOnce(boom))
        .start();
    });
  }

  showTitanAtk3(blow: TitanAtkVo): void {
    const skill = this.take(TRAMPLE, blow);
    if (!skill) return;
    playOnce(skill.main);
    this.strikeLater(TRAMPLE, skill, TRAMPLE_SECONDS, () => resound(TRAMPLE));
  }

  private take({ number }: TitanAttack, { wPos, isTop }: TitanAtkVo): TitanSkill | null {
    return this.place(TitanKey.skill(number), TitanSkill, wPos, isTop);
  }

  /** After `seconds`, hits every unit that is in range at that moment. */
  private strikeLater(attack: TitanAttack, skill: TitanSkill, seconds: number, announce: () => void): void {
    this.scheduleOnce(() => {
      strike(attack, inReach(attack, skill.node.worldPosition));
      announce();
      skill.putAway();
    }, seconds);
  }
}

const inReach = ({ range }: TitanAttack, point: Point) => gameMgr.getInRangeEnemies(point, range, 0, true);

const shake = () => EventManager.instance.emit(GameEvent.SHAKE);

function resound({ sound }: TitanAttack): void {
  GameAudio.instance.play(sound);
  shake();
}

function playOnce(figure: Skeleton, done = () => {}): void {
  figure.node.active = true;
  figure.playThen('animation', done);
}

function strike(attack: TitanAttack, victims: readonly BaseEnemy[]): void {
  const damage = titanRow()[attack.damage] * dungeonRow().bossCorrectionsAtk;
  for (const victim of victims) if (victim.isAlive() && victim.attacked(damage, false, 0)) throwSoldier(victim);
}
