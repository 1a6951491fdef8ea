import {
  CircleCollider,
  content,
  figureNamed,
  pictureNamed,
  type Prefab,
  type PrefabEntry,
  type ProgressBar,
  ref,
  RigidBody,
  Skeleton,
  Sprite,
} from '#engine';
import { landFolder } from '../../kv_res/theme/themeNames';
import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { slotIndex } from '../../QoC/rows/ids';
import { AnimNode, EEnemyType } from '../core/GameConst';
import { PoolKey } from '../core/poolKeys';
import { spineEffectCtl as Tints } from '../effects/spineEffectCtl';
import { BaseEnemyBullet } from './BaseEnemyBullet';
import { Enemy1 } from './Enemy1';
import { Enemy2 } from './Enemy2';
import { EnmeyBoss } from './EnmeyBoss';
import { EnmeyBox } from './EnmeyBox';
import { CrowdHpBar, HpBar } from './HpBar';

interface Build {
  width: number;
  height: number;
  radius: number;
  /** Density and radius give the body's mass, which decides how high a jump goes. */
  density: number;
  /** How far the physics circle is shifted to the right of the figure. */
  offsetX?: number;
}

const SMALL: Build = { width: 60, height: 98, radius: 27, density: 0.9 };
const BIG: Build = { width: 80, height: 134, radius: 30, density: 0.85 };
const BOSS: Build = { width: 170, height: 240, radius: 62, density: 0.35 };
const BY_SLOT = [SMALL, SMALL, BIG];

/** An enemy's physics body: a circle that does not rotate and rests on the node's origin. */
export const Body = ({ radius, density, offsetX = 0 }: Build) => (
  <>
    <RigidBody fixedRotation allowSleep={false} gravityScale={0} />
    <CircleCollider radius={radius} offset={{ x: offsetX, y: radius }} density={density} friction={0.1} />
  </>
);

function enemy({ id, timeline, level, type }: EnemyInfo): Prefab {
  const build = BY_SLOT[slotIndex(id)];
  const muzzle = ref();
  const parts = { spAnim: ref<Skeleton>(), effects: ref<Tints>(), hpBar: ref<ProgressBar>() };
  const shoots = type === EEnemyType.E_Shooter;
  return (
    <node name={PoolKey.enemy(id)} width={build.width} height={build.height} anchorY={0}>
      <Skeleton ref={parts.spAnim} figure={figureNamed(`${landFolder(timeline, level)}/${PoolKey.enemy(id)}`)} />
      <Tints ref={parts.effects} skeleton={parts.spAnim} />
      <Body {...build} />
      {shoots ? <Enemy2 {...parts} beginPosNode={muzzle} /> : <Enemy1 {...parts} />}
      {shoots && <node ref={muzzle} name="muzzle" active={false} x={-62} y={38} />}
      <CrowdHpBar bar={parts.hpBar} y={build.height + 20} />
    </node>
  );
}

/** The boss's figure is `folder`/`name`. Throws if the game lacks it: a server's newer boss would fight unseen. */
function boss(name: string, folder: string, Kind: typeof EnmeyBoss): Prefab {
  const figure = `${folder}/${name}`;
  if (!content.hasFigure(figure)) throw new Error(`There is no figure "${figure}"`);
  const parts = {
    spAnim: ref<Skeleton>(),
    effects: ref<Tints>(),
    hpBar: ref<ProgressBar>(),
    exBossSpine: ref<Skeleton>(),
  };
  return (
    <node name={name} width={BOSS.width} height={BOSS.height} anchorY={0}>
      <Skeleton ref={parts.spAnim} figure={figure} />
      <Tints ref={parts.effects} skeleton={parts.spAnim} strength={0.45} />
      <Body {...BOSS} />
      <Kind {...parts} />
      <node name="dust" active={false}>
        <Skeleton ref={parts.exBossSpine} figure="battle/dust" />
      </node>
      <HpBar bar={parts.hpBar} width={168} y={BOSS.height + 72}>
        <node x={-84} y={2} width={52} height={52}>
          <Sprite frame="ui/icon_crown" />
        </node>
      </HpBar>
    </node>
  );
}

const bullet = ({ id, timeline, level }: EnemyInfo, picture = ref<Sprite>()): Prefab => (
  <node name={PoolKey.enemyBullet(id)}>
    <Sprite ref={picture} frame={pictureNamed(`${landFolder(timeline, level)}/bullet`)} />
    <BaseEnemyBullet bltSp={picture} />
  </node>
);

const hordeBanner = (): Prefab => (
  <node name={AnimNode.ENEMY_HORDES}>
    <Skeleton figure="battle/hordes" />
  </node>
);

type Path = `entity/${PoolKey}` | 'entity/EnemyBox' | `anim/${typeof AnimNode.ENEMY_HORDES}`;

/** One prefab for each enemy, enemy bullet and boss that the tables name. */
export function enemyPrefabs(): Record<Path, PrefabEntry> {
  const entries: Record<Path, PrefabEntry> = {
    'anim/EnemyHordes': hordeBanner,
    'entity/EnemyBox': () => boss('EnemyBox', 'enemy/box', EnmeyBox),
  };
  for (const row of GameConfig.enemy) {
    entries[`entity/${PoolKey.enemy(row.id)}`] = () => enemy(row);
    if (row.type === EEnemyType.E_Shooter) entries[`entity/${PoolKey.enemyBullet(row.id)}`] = () => bullet(row);
  }
  // A dungeon's boss need not come in a main level too. Id 0 is the box monster.
  for (const { id } of GameConfig.boss) {
    if (id > 0) entries[`entity/${PoolKey.boss(id)}`] = () => boss(PoolKey.boss(id), `enemy/boss${id}`, EnmeyBoss);
  }
  return entries;
}
