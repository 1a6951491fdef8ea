/*
 * Gathers the car styles into one table, from which `convoy.ts` picks by an era's `style`.
 */
import { abyss } from './abyss';
import { armour } from './armour';
import { caravan } from './caravan';
import { court } from './court';
import { hull } from './hull';
import { ice } from './ice';
import { iron } from './iron';
import { jade } from './jade';
import { junk } from './junk';
import { log } from './log';
import { magma } from './magma';
import { neon } from './neon';
import { palace } from './palace';
import { plank } from './plank';
import { scrap } from './scrap';
import { storm } from './storm';
import { swamp } from './swamp';
import { sword } from './sword';

/**
 * The table has no type annotation, because one with plain string keys would widen `StyleName` to
 * any string.
 */
export const CAR_STYLES = {
  log,
  plank,
  iron,
  armour,
  neon,
  hull,
  scrap,
  swamp,
  ice,
  magma,
  storm,
  abyss,
  court,
  caravan,
  sword,
  junk,
  palace,
  jade,
};

/**
 * Dropping a style makes lists that still name it fail to compile.
 */
export type StyleName = keyof typeof CAR_STYLES;
