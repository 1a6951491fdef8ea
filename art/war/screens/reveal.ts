// The stage on which drawn cards and skills appear. All but the chest is white, to be tinted in a card's quality.
import type { Picture } from '../../core/content';
import { brush, fill } from '../../core/markup';
import { ball, poly, rect } from '../../core/paths';
import { gleam } from '../effects/sparks';
import { at, picture } from '../ink/markup';
import { inked } from '../ink/passes';
import { ICONS } from '../ui/icons/icons';
import { sliced } from '../ui/surfaces';

export const revealPictures = (): Picture[] => [
  picture('reveal/chest', at(0, 18, inked(ICONS.open(), 2.4, 1.1), { scale: 3 }), 260, 280),
  picture('reveal/ray', fill(poly('-400,0 400,-63 400,63', 0), '#fff'), 800, 128),
  picture('reveal/star', gleam(0, 0, 96), 192),
  picture('reveal/ring', brush(ball(0, 0, 120), '#fff', 12), 256),
  sliced('reveal/halo', 80, 80, [36, 36], (w, h) => fill(rect(-w / 2, -h / 2, w, h, 35), '#fff')),
];
