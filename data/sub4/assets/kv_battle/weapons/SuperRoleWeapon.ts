import { content, type Point, type Skeleton, type TrackEntry } from '#engine';
import { dressHero, heroFigure, type Theme } from '../../kv_res/theme/themeNames';
import { GameConfig } from '../../QoC/GameConfig';
import type { RoleInfo } from '../../QoC/rows/battleRows';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { BattleStatus, ESkillType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import type { ComBoomVo } from '../core/payloads';
import { HEROES_WITH_HIT_EFFECT } from '../core/poolKeys';
import { HeroAnimation, HeroWeapon } from './HeroWeapon';

const PERIOD = 0.2;
const RANGE_FACTOR = 1.5;

/** The next era's hero, summoned by a skill for a few seconds. */
export class SuperRoleWeapon extends HeroWeapon {
  /** The halo in which the summoned hero appears and stands. */
  exEffectSp!: Skeleton;
  protected readonly reach = { ahead: 300, upAndDown: 200 };
  /** The time until the hero leaves, in real seconds whatever the battle's speed. */
  private keepTime = 0;
  private _skillActive = false;
  private _hasInit = false;
  /** The length of a summons that was cast before the figure had loaded; 0 if there is none. */
  private waitingSeconds = 0;
  private _atkTimeScale = 1;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_STATUS, this.fallWithConvoy);
  }

  openAtk(seconds = 10): void {
    if (!this._hasInit) {
      Logger.warn('技能未加载完毕');
      this.waitingSeconds = seconds;
      return;
    }
    const halo = this.exEffectSp;
    halo.node.active = true;
    halo.playThen('dengchang', () => {
      halo.set('xuhuanfaguang', true);
      this.weaponSp.node.active = this._skillActive = true;
      this.keepTime = seconds;
    });
  }

  closeAtk(): void {
    this.idle();
    this._skillActive = this.exEffectSp.node.active = this.weaponSp.node.active = false;
  }

  override update(dt: number): void {
    if (!this._skillActive || gameMgr.pause) return;
    this.keepTime -= dt;
    if (this.keepTime > 0) super.update(dt);
    else this.closeAtk();
  }

  /** The hero's figure is loaded only if the player has equipped the skill. */
  protected async _initData(): Promise<void> {
    const role = userData.useSkills.includes(ESkillType.E_SuperHero) ? await this.initSuperHero() : null;
    if (!role) return;
    this.arm(role, PERIOD, RANGE_FACTOR * role.attackRange);
    this.idleAfterAnimations();
    this.checkfixAtkAnmSpeed(HeroAnimation.ATTACK);
    this._hasInit = true;
    if (this.waitingSeconds > 0 && !gameMgr.isEnd) this.openAtk(this.waitingSeconds);
  }

  protected override idle(): void {
    this.weaponSp.timeScale = 1;
    super.idle();
  }

  protected override swing(): TrackEntry | null {
    this.weaponSp.timeScale = this._atkTimeScale;
    return super.swing();
  }

  protected dealExEffect(wPos: Point): void {
    const roleId = this.role.id;
    if (!HEROES_WITH_HIT_EFFECT.includes(roleId)) return;
    EventManager.instance.emit(GameEvent.BATTLE_COM_BOOM, { wPos, roleId } satisfies ComBoomVo);
  }

  /**
   * If the figure fails to load, the battle's own hero's figure is used, so that the player's only cast is not wasted.
   */
  private async initSuperHero(): Promise<RoleInfo | null> {
    const role = GameConfig.getRoleInfoById(userData.getNextHeroId());
    if (!role) return null;
    let look: Theme = gameMgr.roleInfo ?? userData;
    try {
      this.addRef(await content.loadFigure(heroFigure(role.timeline, role.era)));
      look = role;
    } catch (error) {
      Logger.error('skData error  ::', error);
    }
    if (!this.isValid) return null;
    dressHero(this.weaponSp, look.timeline, look.era);
    return role;
  }

  /** Without this, the hero would stand on the road alone, and the enemies would run past him unharmed. */
  private fallWithConvoy(status: BattleStatus): void {
    if (status === BattleStatus.LOST && this.exEffectSp.node.active) this.closeAtk();
  }

  private checkfixAtkAnmSpeed(name: string): void {
    this._atkTimeScale = this.fixAtkAnmSpeed(this.weaponSp, this._speed, name);
    if (this._atkTimeScale !== 1) Logger.log('修正超级主角的攻击动作速度::', this.weaponSp.timeScale);
  }
}
