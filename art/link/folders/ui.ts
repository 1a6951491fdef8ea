// The interface kit. Each picture has room for its rim and shadow on both sides, so that its centre is that of its shape.
import type { Art, Picture } from '../../core/content';
import { fill, place } from '../../core/markup';
import { ball, rect } from '../../core/paths';
import { FACES } from '../cast/faces';
import { drawBust } from '../cast/parts';
import { COSTUMES } from '../cast/wardrobe';
import { badge, barFill, button, frame, panel, toggle, videoBadge } from '../controls';
import { BUTTON, CURTAIN, GOLD, INK, type ButtonColour } from '../palettes';
import { cutOut, picture } from '../picture';
import { flat, icon, stroke } from '../shading';
import { SYMBOLS } from '../symbols';

export const PROPS: Record<string, [ButtonColour, string]> = {
  refresh: ['green', SYMBOLS.shuffle],
  hint: ['red', SYMBOLS.bulb],
  frozen: ['blue', SYMBOLS.flake],
  undo: ['gold', SYMBOLS.undo],
};
const SETTINGS = { music: 'violet', sound: 'blue', vibrate: 'gold' } as const;
const DRIFTS = { up: 90, right: 180, down: -90, left: 0 };

function symbolButton(
  name: string,
  w: number,
  h: number,
  colour: ButtonColour,
  corner: number,
  symbol: string,
): Picture {
  const rim = h < 50 ? 4 : 5;
  return picture(
    `ui/${name}`,
    w + 12,
    h + 32,
    button(-w / 2, -h / 2, w, h, colour, { corner, rim }) + place(symbol, 0, -h * 0.055),
  );
}

const sized = (symbol: string, scale: number, turn = 0) => place(symbol, 0, 0, scale, turn);

const seal = (edge: string, face: string) => flat(ball(0, 0, 33), edge, 4.5) + fill(ball(0, -2, 28), face);

const tray =
  fill(rect(0, 0, 16, 112), INK) +
  fill(rect(0, 4, 16, 7), GOLD.base) +
  fill(rect(0, 11, 16, 5), CURTAIN.dark) +
  fill(rect(0, 16, 16, 96), CURTAIN.base);

const BUBBLE_TAIL = 'M-10 -13.5L-26 22L24 -13.5';

export const ui: Art = {
  pictures: [
    ...(Object.keys(BUTTON) as ButtonColour[])
      .filter((colour) => colour !== 'grey')
      .map((colour) =>
        picture(`ui/button_${colour}`, 172, 106, button(-80, -37, 160, 74, colour, { corner: 26 }), {
          borders: [76, 54, 36, 50],
        }),
      ),
    picture('ui/button_main', 496, 182, button(-240, -69, 480, 138, 'gold', { corner: 52, edge: 18, rim: 7 })),
    symbolButton('button_pause', 74, 76, 'gold', 24, sized(SYMBOLS.pause, 0.8)),
    symbolButton('button_settings', 74, 76, 'gold', 24, sized(SYMBOLS.gear, 0.88)),
    symbolButton('button_close', 86, 86, 'red', 43, sized(SYMBOLS.close, 0.95)),
    ...Object.entries(PROPS).flatMap(([name, [colour, symbol]]) => [
      symbolButton(`prop_${name}`, 160, 74, colour, 26, sized(symbol, 0.96)),
      picture(`ui/icon_${name}`, 80, 80, symbol),
    ]),
    ...(['music', 'sound', 'vibrate'] as const).map((name) =>
      symbolButton(`setting_${name}`, 74, 74, SETTINGS[name], 22, sized(SYMBOLS[name], 0.78)),
    ),
    ...Object.entries(DRIFTS).map(([name, turn]) =>
      symbolButton(`drift_${name}`, 50, 42, 'blue', 14, sized(SYMBOLS.arrow, 0.56, turn)),
    ),
    ...(['home', 'share'] as const).map((name) => picture(`ui/icon_${name}`, 80, 80, SYMBOLS[name])),

    picture('ui/frame', 136, 164, frame(-60, -70, 120, 140), { borders: [62, 68, 62, 80] }),
    picture('ui/panel', 56, 48, panel(-24, -20, 48, 40, { corner: 15 }), { borders: [20, 20, 20, 26] }),
    picture('ui/row', 80, 80, panel(-36, -36, 72, 72, { corner: 28, fill: '#fffaf0', edge: 7 }), {
      borders: [34, 34, 34, 41],
    }),
    picture('ui/toggle_on', 168, 78, toggle(-78, -33, true)),
    picture('ui/toggle_off', 168, 78, toggle(-78, -33, false)),
    picture('ui/strip', 64, 56, fill(rect(-32, -28, 64, 56, 28), '#1d0a3c', 0.72), { borders: [28, 0, 28, 0] }),
    picture(
      'ui/toast',
      120,
      92,
      fill(rect(-60, -46, 120, 92, 44), INK, 0.88) + stroke(rect(-54, -40, 108, 80, 38), 3, GOLD.base),
      { borders: [46, 45, 46, 45] },
    ),
    picture('ui/bubble', 76, 76, flat(rect(-32, -32, 64, 64, 26), '#fff', 5), { borders: [34, 34, 34, 34] }),
    picture(
      'ui/bubble_tail',
      64,
      56,
      `<path d="${BUBBLE_TAIL}" fill="none" stroke="${INK}" stroke-width="10" stroke-linejoin="round"/>` +
        fill('M-7 -20L-26 22L33 -20Z', '#fff'),
    ),
    picture('ui/badge', 44, 44, badge(17.5, 'violet')),
    picture('ui/video', 80, 62, videoBadge(0, 0, 1.6)),
    picture('ui/seal_done', 76, 76, seal('#f08a00', '#ffe277')),
    picture('ui/seal_coming', 76, 76, seal('#6a6580', '#4b4663')),
    picture('ui/status_fill', 302, 36, barFill(-151, -18, 302, 36)),
    cutOut('ui/tray', [0, 0, 16, 112], tray),
    picture('ui/life', 88, 88, icon('red-heart', 0, 0, 76, 4.5)),
    picture('ui/icon_gift', 80, 80, icon('wrapped-gift', 0, 0, 70, 4)),
    picture('ui/icon_calendar', 80, 80, icon('tear-off-calendar', 0, 0, 70, 4)),
    picture('ui/icon_palette', 80, 80, icon('artist-palette', 0, 0, 70, 4)),
    picture('ui/icon_trophy', 80, 80, icon('trophy', 0, 0, 70, 4)),
    picture('ui/dot', 40, 40, badge(15, 'red')),
    picture('ui/stopwatch', 84, 84, icon('stopwatch', 0, 0, 72, 4)),
    ...Object.entries(COSTUMES).map(([name, who]) =>
      picture(`ui/head_${name}`, 76, 76, place(drawBust(who, FACES.calm), 5, 26, 0.38)),
    ),
  ],
  figures: [],
};
