// Every sound of the war-car game, by the name that the game asks for.
import { DRAWING_GUNS } from '../../data/sub4/assets/QoC/rows/ids';
import { STAGES } from '../../data/sub4/assets/QoC/tables/stages';
import { hero, hit, weapon, WEAPONS } from './effects/arms';
import { BATTLE, CRIES } from './effects/battle';
import { BUTTONS } from './effects/buttons';
import { DRAWS } from './effects/draws';
import { MODES } from './effects/modes';
import { RECIPES } from './effects/recipes';
import { GIANTS, SKILLS } from './effects/skills';
import { LANTERN } from './music/scores/lantern';
import { PARADE } from './music/scores/parade';
import { RIVER } from './music/scores/river';
import { effect, type Sounds } from './render';
import { near } from './synth/dsp';

const upTo = (last: number) => Array.from({ length: last }, (_, i) => i + 1);

export default {
  music: { BGM: PARADE, BGM2: LANTERN, BGM3: RIVER },
  effects: [
    effect('btn', BUTTONS.btn, 'button'),
    ...(['close', 'reveal'] as const).map((name) => effect(`btn_${name}`, BUTTONS[name], 'button')),
    ...(['upgrade', 'silver', 'gold', 'diamond'] as const).map((name) => effect(`btn_${name}`, BUTTONS[name], 'money')),
    effect('draw_rare', DRAWS.rare, 'prize', 2),
    effect('draw_epic', DRAWS.epic, 'skill', 1),
    effect('draw_legend', DRAWS.legend, 'signal', 1),
    effect('warp', DRAWS.warp, 'skill', 1),
    effect('enter_game', BATTLE.enter, 'signal'),
    effect('enemy_hordes', BATTLE.horde, 'signal'),
    effect('boss_landing', GIANTS.stamp, 'skill', 1),
    effect('boss_fall', GIANTS.bossFall, 'skill', 1),
    effect('house_collapse', BATTLE.collapse, 'skill', 1),
    effect('weapon_mount', BATTLE.mount, 'money', 4),
    effect('car_build', BATTLE.build, 'money', 2),
    effect('car_wreck', BATTLE.wreck, 'skill', 2),
    effect('victory', BATTLE.victory, 'signal', 1),
    effect('defeat', BATTLE.defeat, 'signal', 1),

    effect('atk_shot', (rand) => RECIPES.shot(rand, near(rand, 1.1, 0.08), 0.3), 'shot', 4),
    ...upTo(WEAPONS.length)
      // The drawing guns play `atk_shot`: with a sound of their own they would sound twice.
      .filter((id) => !DRAWING_GUNS.includes(id))
      .map((id) => effect(`voice_weapon_${id}`, weapon(id), WEAPONS[id - 1][2] > 0.65 ? 'heavy' : 'shot')),
    ...STAGES.filter(({ heroShoots }) => heroShoots).map(({ id }) => effect(`voice_hero_${id}`, hero(id), 'heavy')),
    ...upTo(6).map((era) => effect(`voice_hit_${era}`, hit(era), 'hit', 4)),
    effect('voice_blow', BATTLE.blow, 'hit', 4),
    effect('voice_car_hit', BATTLE.carHit, 'harm', 4),
    effect('voice_fire', BATTLE.catchFire, 'shot'),
    effect('voice_getEnegy', BATTLE.energy, 'money'),
    effect('vocie_jiangshi_baozha', BATTLE.boom, 'blast', 4),
    ...Object.entries(CRIES).map(([name, make]) => effect(`cry_${name}`, make, 'cry', 4)),
    ...Object.entries(SKILLS).map(([id, make]) => effect(`skill/voice_skill_${id}`, make, 'skill')),
    ...[GIANTS.stones, GIANTS.lightning, GIANTS.stamp].map((make, i) =>
      effect(`voice_titanskill${i + 1}`, make, 'blast'),
    ),
    effect('titan_step', GIANTS.step, 'heavy'),
    effect('titan_growl', GIANTS.growl, 'harm'),
    effect('titan_thunder', GIANTS.lightning, 'blast', 2),
    effect('titan_fall', GIANTS.fall, 'signal', 1),

    effect('voice_df_score', BATTLE.stamp, 'blast'),
    effect('voice_df_fenlie', BATTLE.split, 'hit'),
    ...(['glide', 'helicopter'] as const).map((name) => effect(name, MODES[name], 'air', 1)),
    ...(['addition', 'subtraction', 'portals', 'eliminate', 'bolt'] as const).map((name) =>
      effect(name, MODES[name], 'button', 4),
    ),
    effect('battle', MODES.battle, 'signal', 4),
    effect('destroy', MODES.destroy, 'blast', 4),
    effect('ball', MODES.ball, 'swarm', 4),
    effect('gate_tick', MODES.gateTick, 'shot', 4),
    effect('gulp', MODES.gulp, 'shot', 4),
  ],
} satisfies Sounds;
