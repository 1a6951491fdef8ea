// How the keen player tries an angle: a harmless ball is flown through the real bodies while the game stands still.
import {
  CircleCollider,
  type Collider,
  ContactEvent,
  director,
  instantiate,
  type Node,
  physics,
  RADIANS,
  RigidBody,
  view,
} from '#engine';
import { FRAME } from '#engine/testing/headless';
import { sweepDestroyed } from '#engine/tree/destruction';
import { BARREL } from '../../shared/places';
import { BALL_SPEED } from '../BaseWaterBltPhy';
import { BASIN } from '../boards';
import { EnemyWater } from '../EnemyWater';
import { BallBody } from '../entityPrefabs';
import { OrganKind } from '../poolKeys';
import { waterRow } from '../rules';
import { WaterBaseSensor } from '../WaterBaseSensor';
import type { WaterShooter } from '../WaterShooter';

/** The value, in hit points, of one more point of damage in every burst. */
const WORTH_OF_POWER = 12;

class Scout {
  /** The score of this path: the damage of a whole burst, weighted towards low swimmers, plus the pickups. */
  worth = 0;
  readonly node: Node;
  private readonly dealt = new Map<EnemyWater, number>();
  private readonly met = new Set<WaterBaseSensor>();
  private readonly damage: number;
  private shots: number;
  private copies = 0;

  constructor(cannon: WaterShooter, angle: number) {
    const [dx, dy] = [-Math.sin(angle * RADIANS), Math.cos(angle * RADIANS)];
    this.shots = Number(cannon.boomLb.text.split(':')[1]);
    this.damage = cannon.gunSp.frame === cannon.weaponFrames[0] ? waterRow().bulletDamage1 : waterRow().bulletDamage2;
    this.node = director.root.addChild(
      instantiate(
        <node>
          <BallBody />
        </node>,
      ),
    );
    this.node.setPosition(cannon.node.worldX + BARREL * dx, cannon.node.worldY + BARREL * dy);
    this.node.requireComponent(RigidBody).setLinearVelocity(BALL_SPEED * dx, BALL_SPEED * dy);
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, (_, other) => this.meet(other));
  }

  private meet({ node }: Collider): void {
    const enemy = node.getComponent(EnemyWater);
    const organ = node.getComponentInParents(WaterBaseSensor);
    if (enemy) this.hit(enemy);
    else if (organ && !this.met.has(organ)) this.pass(organ);
  }

  private hit(enemy: EnemyWater): void {
    const before = this.dealt.get(enemy) ?? 0;
    const power = this.shots * this.damage + this.copies;
    const dealt = Math.min(Number(enemy.hpLb.text) - before, power);
    this.dealt.set(enemy, before + dealt);
    this.worth += dealt * (2 - enemy.node.worldY / view.height) ** 4;
    // Once the swimmer is dead, the rest of the burst takes another path.
    if (dealt < power) this.shots *= 0.5 + (0.5 * dealt) / power;
  }

  private pass(organ: WaterBaseSensor): void {
    const { funcTag, exParams } = organ;
    this.met.add(organ);
    if (funcTag === OrganKind.BUFF) this.worth += 4 * WORTH_OF_POWER * exParams * this.damage;
    if (funcTag === OrganKind.WEAPON) this.worth += 4 * WORTH_OF_POWER * this.shots;
    if (funcTag === OrganKind.EAT) this.shots = Math.max(0, this.shots - exParams);
    if (funcTag === OrganKind.COPY || funcTag === OrganKind.COPY_AND_BOUNCE) this.copies += this.shots * (exParams - 1);
  }
}

export function worthsOf(cannon: WaterShooter, angles: readonly number[]): number[] {
  const scouts = angles.map((angle) => new Scout(cannon, angle));
  for (let left = waterRow().destructionTime; scouts.some(({ node }) => node.isValid); left -= FRAME) {
    physics.advance(FRAME, sweepDestroyed);
    for (const { node } of scouts) if (left <= 0 || node.y < BASIN.bottomLine) node.destroy();
  }
  return scouts.map(({ worth }) => worth);
}
