import art from '../../art/war';
import { AnimAction, BossAnimAction, BoxAnimAction } from '../../data/sub4/assets/kv_battle/enemies/AnimAction';
import { HeroAnimation } from '../../data/sub4/assets/kv_battle/weapons/HeroWeapon';
import { weaponFigure, weaponPicture } from '../../data/sub4/assets/kv_battle/weapons/weaponArt';
import { carFolder, heroFigure, landFolder, sceneryPicture } from '../../data/sub4/assets/kv_res/theme/themeNames';
import { BALL_MODES } from '../../data/sub4/assets/modes/balls/ballModes';
import { ETitanActName, TITAN_ATTACKS } from '../../data/sub4/assets/modes/titan/titanAttacks';
import { IMPACTS } from '../../data/sub4/assets/modes/titan/TitanImpacts';
import { heroFigureOf, titanFaceOf, titanFigureOf } from '../../data/sub4/assets/modes/titan/titanKeys';
import { MINI_MODES } from '../../data/sub4/assets/QoC/miniModes';
import { DRAWING_GUNS, UNIVERSES } from '../../data/sub4/assets/QoC/rows/ids';
import { musicOf, SoundsName } from '../../data/sub4/assets/QoC/SoundsName';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';
import { bootWar } from '../../data/sub4/testing/bootWar';
import { type Audit, upTo } from './Audit';
import { auditTests } from './auditTests';

const tables = buildGameTables();

/** Effects that code plays by a name other than "animation", or starts by itself. */
const EFFECTS = {
  'battle/CarShow': ['yigexiangzi', '03gexiangzi', '05gexiangzi'],
  'battle/carDeath': ['zhanchedaota'],
  'battle/collapse': ['baoleibeitan'],
  'battle/hordes': ['animation2'],
  'battle/crate': ['falling', 'animation', 'landed'],
  'battle/dust': ['animation'],
  'skill/halo': ['dengchang', 'xuhuanfaguang'],
  'curtain/curtain': ['enter', 'exit'],
  'silver/rain': ['animation'],
};

async function askForConvoy(audit: Audit): Promise<void> {
  for (const { id, timeline, era, type, attackSound } of tables.role) {
    await audit.figure(heroFigure(timeline, era), {
      animations: [...Object.values(HeroAnimation), 'tiaoqi', 'luoxia'],
      skins: [`level${era}/type1_skin1`],
      bones: [`fashedian${id}`],
      events: [`${HeroAnimation.ATTACK}:攻击`],
    });
    const folder = carFolder(timeline, era);
    audit.pictures(`era/t${timeline}_${era}/porthole`, ...['che00', 'che04', 'zsb'].map((part) => `${folder}/${part}`));
    for (const [key, places] of Object.entries(tables.stylePos)) {
      // "lunzi21" is the first wheel of the group "lunzi2".
      if (places[timeline - 1][era - 1]) audit.pictures(`${folder}/${key.replace(/\d$/, '')}`);
    }
    audit.sounds(SoundsName.ENEMY_HURT_SHOT + era, ...(attackSound ? [attackSound] : []));
    if (type === 2) audit.sounds(SoundsName.ROLE_ATTACK_EFF + id);
  }
  for (const { id, timeline, era } of tables.hero) {
    audit.pictures(weaponPicture('car', id), weaponPicture('hero', id), `${carFolder(timeline, era)}/battery${id}`);
    await audit.figure(weaponFigure('CarEquip', id), { animations: ['idle', 'attack', 'ready'] });
    if (!DRAWING_GUNS.includes(id)) audit.sounds(SoundsName.BATTLE_WEAPON_ATTACK + id);
  }
  audit.pictures(...tables.drawCard.map(({ id }) => `icon/${id}`));
  for (const { id } of Object.values(tables.skillCopywriting)) {
    audit.pictures(`icon/skiilIcon_${id}`);
    audit.sounds(SoundsName.SKILL_ACTIVE + id);
  }
}

async function askForLaserHero(audit: Audit): Promise<void> {
  const { laserHero, laserLevels, skinFor } = BALL_MODES.side;
  for (const level of laserLevels) {
    const { era, gun } = tables.sideGame[level - 1];
    const skins = [`level${skinFor(gun, level)}/type1_skin1`];
    await audit.figure(laserHero!, { animations: Object.values(HeroAnimation), skins, bones: [`fashedian${era}`] });
  }
}

async function askForLands(audit: Audit): Promise<void> {
  const { JUMP, RUN, DIE, ComAtk, ComShot, HURT_LIGHT } = AnimAction;
  for (const { id, timeline, level, type, attackSound } of tables.enemy) {
    await audit.figure(`${landFolder(timeline, level)}/Enemy${id}`, {
      animations: [RUN, DIE, HURT_LIGHT, ...(type === 2 ? [ComShot] : [JUMP, ComAtk])],
      skins: [`level${level}/type${type}`, 'carrier'],
    });
    audit.sounds(attackSound);
  }
  for (const { timeline, level, bossId } of tables.battle) {
    audit.pictures(
      ...(['sky', 'bg', 'farBg', 'ta', 'ta01', 'ta02'] as const).map((part) => sceneryPicture(timeline, level, part)),
    );
    await audit.figure(`enemy/boss${bossId}/EnemyBoss${bossId}`, {
      animations: [...Object.values(BossAnimAction), HURT_LIGHT],
    });
  }
  await audit.figure('enemy/box/EnemyBox', { animations: [...Object.values(BoxAnimAction), HURT_LIGHT] });
  audit.sounds(...tables.boss.map(({ attackSound }) => attackSound).filter(Boolean));
  for (const timeline of upTo(UNIVERSES)) {
    audit.pictures(`warp/planet${timeline}`);
    audit.sounds(musicOf(timeline));
    await audit.figure('warp/warp', { animations: ['animation'], skins: [`yz${timeline}`] });
  }
}

async function askForTitans(audit: Audit): Promise<void> {
  const { JUMP, RUN, DIE, ComAtk } = BossAnimAction;
  const animations = [...Object.values(ETitanActName), ...TITAN_ATTACKS.map(({ windUp }) => windUp), 'zhanchedaota'];
  for (const { boss, role } of tables.gameMode2) {
    audit.pictures(titanFaceOf(boss));
    await audit.figure(titanFigureOf(boss), { animations });
    await audit.figure(heroFigureOf(role), { animations: [JUMP, RUN, DIE, ComAtk] });
  }
  // The effects layer marks the ground for the trample.
  await audit.figure('titan/effects/impacts', {
    animations: [...IMPACTS.keys()].filter((it) => it !== 'trampleAhead'),
  });
}

auditTests('war', art, async (audit) => {
  await bootWar();
  await askForConvoy(audit);
  await askForLands(audit);
  await askForTitans(audit);
  await askForLaserHero(audit);
  for (const { id } of tables.bossLevel) audit.pictures(`dungeon/bg${id}`, `dungeon/ys${id}`);
  audit.pictures(...upTo(3).map((rewardType) => `currency/${rewardType}`));
  // The sign-in picks one of four heaps of diamonds by the amount.
  audit.pictures(...[...upTo(4), ...tables.store.map(({ icon }) => icon)].map((heap) => `store/${heap}`));
  for (const { row } of Object.values(MINI_MODES)) audit.pictures(`moreGame/game${row.id}`, `moreGame/title_${row.id}`);
  for (const [name, animations] of Object.entries(EFFECTS)) await audit.figure(name, { animations });
  await audit.figure('battle/burn', { animations: ['ranshao'] });
  // The others are the beginnings of names, which the tables complete.
  audit.sounds(...Object.values(SoundsName).filter((name) => !name.endsWith('_')));
});
