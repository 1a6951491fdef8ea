import { assign, clamp, instantiate, type Node, type Point, tween, Vec2 } from '#engine';
import { userData } from '../../QoC/UserData';
import { ChargedCannon } from '../shared/cannon/ChargedCannon';
import { bdBombardMgr } from './bdBombardMgr';
import { BombardBltPhy } from './BombardBltPhy';
import { castLeg, ricochetPath } from './ricochet';

const USUAL = { chargingSpeed: 40, speed: 2500 };
/** The angles between which the barrel follows the finger in line mode. */
const LINE_ANGLES = { least: -10, most: 88 };
const DOT_GAP = 15;
/** The length of an aim line that hits nothing; longer than any screen. */
const LONGEST_LINE = 1800;

const [muzzle, place] = [new Vec2(), new Vec2()];

/** The cannon of a bombard level. It lobs shells like the defense cannon, or as a line shooter points at the finger. */
export class BombardShooter extends ChargedCannon {
  /** An inactive shell, which every shot copies. */
  boomPrefab!: Node;
  isLineShooter = false;
  protected readonly caption = '炮弹数量: ';
  /** The power of every shot, on a level whose power does not swing. */
  private fixedPower: number | undefined;
  /** The shell's speed in line mode, in pixels a second. */
  private speed = USUAL.speed;
  private showsAimLine = false;

  override start(): void {
    const { chargingSpeed, bombSpeed, type, linear } = bdBombardMgr.ins.gameInfo;
    this._addSp = chargingSpeed || USUAL.chargingSpeed;
    this.speed = bombSpeed ? 100 * bombSpeed : USUAL.speed;
    this.fixedPower = type === 0 ? linear : undefined;
    this._boomerNums = userData.bombardMaxBullet;
    this.showsAimLine = userData.getAngelOpen() === 1;
    super.start();
  }

  override changeRotation(target: Point, deltaY = 0): void {
    if (!this.isLineShooter) return super.changeRotation(target, deltaY);
    const { angle } = place.copy(target).subtract(this.node.getWorldPosition(muzzle));
    this.node.angle = clamp(angle, LINE_ANGLES.least, LINE_ANGLES.most);
    this.aimFrom(this.node);
  }

  override refPow(dt: number): void {
    this._pow = this.fixedPower ?? this._pow;
    super.refPow(this.fixedPower === undefined ? dt : 0);
  }

  /** Draws the aim preview. Called in every frame while the finger is down. */
  drawDirPoint(dt: number): void {
    if (this.isLineShooter) return this.drawAimLine();
    this.refPow(dt);
    this.getPhyPoints();
  }

  doBombardAtk(): void {
    if (this.isLineShooter) this.doLineMove();
    else if (this._boomerNums > 0) this.fireShell(this.newShell(), this.fixedPower);
  }

  /** Draws only the first leg: the player must work out the bounces. */
  private drawAimLine(): void {
    if (!this.showsAimLine) return;
    this.shooterPos.getWorldPosition(muzzle);
    const length = castLeg(muzzle, this._dir, LONGEST_LINE)?.distance ?? LONGEST_LINE;
    this.clearLine();
    for (let dot = 1; dot <= Math.round(length / DOT_GAP); dot++) {
      this.drawDot(
        place
          .copy(this._dir)
          .scale(dot * DOT_GAP)
          .add(muzzle),
      );
    }
  }

  private doLineMove(): void {
    const shell = this.newShell();
    userData.bombardUseBullet++;
    this.sendOff(shell);
    shell.requireComponent(BombardBltPhy).setDisableAllPhy();
    const flight = tween(shell);
    let from = shell.worldPosition;
    for (const corner of ricochetPath(from, this._dir, bdBombardMgr.ins.gameInfo.EnemyDeadRate)) {
      flight.to(corner.distanceTo(from) / this.speed, { position: shell.parent!.toLocal(corner) });
      from = corner;
    }
    flight.start();
  }

  private newShell(): Node {
    return assign(instantiate(this.boomPrefab), { active: true });
  }
}
