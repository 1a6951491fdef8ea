// The twelve backgrounds, in the order of the shop. The menu and the play screen show the same picture, whose ground
// begins between y 820 and 900. What makes a land stands above that, where neither the figures nor the stones of both
// screens hide it.
import { mix } from '../core/colour';
import type { Box } from '../core/content';
import { dice } from '../core/dice';
import { brush, fill, place, times } from '../core/markup';
import { ball, blob, line, nums, poly, rect, round } from '../core/paths';
import { FAR, SKY } from './palettes';
import { castle, cloud, hills, sky } from './scenery';
import { spark } from './symbols';

const BOTTOM = 1136;
/** Reaches up over tall phones. */
const HEIGHT = 1486;

interface Air {
  top: string;
  bottom: string;
  ring?: string;
  sun?: string;
}

/** The sky with its light at x, y. Things that are further away take on more of the sky's lower colour. */
function air({ top, bottom, ring = SKY.ring, sun = SKY.sun }: Air, x = 400, y = 686) {
  return {
    view: sky(986, x, y, [400, 300, 214, 140], { top, bottom, ring, sun }),
    far: (colour: string, distance: number) => mix(colour, bottom, distance),
  };
}

/** A cloud for the play screen; on the menu, which has clouds that move, the level's sign covers it. */
const cloudlet = cloud(375, 608, 0.8, 0.7);

/** A range of mountains with its feet at y, from points of [x, height]. */
const range = (y: number, peaks: [number, number][], colour: string) =>
  fill(poly([[-40, y], ...peaks.map(([x, height]): [number, number] => [x, y - height]), [790, y]], 14), colour);

/** Snow on a mountain top, `size` wide, hanging down in teeth. */
const snowCap = (x: number, y: number, size: number, colour: string) =>
  fill(
    `M${nums(x, y)}l${nums(size * 0.5, size * 0.52)}l${nums(-size * 0.2, -size * 0.12)}l${nums(-size * 0.13, size * 0.2)}l${nums(-size * 0.17, -size * 0.2)}l${nums(-size * 0.16, size * 0.16)}l${nums(-size * 0.34, -size * 0.04)}Z`,
    colour,
  );

/** A tree with a round crown of three tones; 0,0 = its foot. */
const roundTree = (x: number, y: number, size: number, leaves: string, trunk: string) =>
  place(
    brush('M0 4C2 -50 -4 -70 0 -110M0 -62L34 -104M-1 -76L-32 -110', trunk, 13) +
      fill(blob('-78,-120 -56,-176 -8,-206 46,-184 80,-136 62,-92 10,-84 -46,-86'), leaves) +
      fill(blob('-66,-134 -44,-176 -4,-196 36,-178 20,-150 -26,-136'), mix(leaves, '#ffffff', 0.3)) +
      fill(ball(38, -118, 20, 13) + ball(-34, -106, 18, 10), mix(leaves, '#4a2a78', 0.14)),
    x,
    y,
    size,
  );

const pine = (x: number, y: number, size: number, needles: string, snow?: string) =>
  place(
    fill(rect(-7, -20, 14, 26), mix(needles, '#5a3a4a', 0.5)) +
      times(3, (i) => {
        const [w, top] = [58 - i * 13, -78 - i * 42];
        const skirt = `M0 ${top}L${w} ${top + 64}Q0 ${top + 80} ${-w} ${top + 64}Z`;
        return (
          fill(skirt, i % 2 ? mix(needles, '#ffffff', 0.1) : needles) +
          (snow
            ? fill(
                `M0 ${top}L${w * 0.62} ${top + 40}L${w * 0.28} ${top + 30}L0 ${top + 46}L${-w * 0.3} ${top + 30}L${-w * 0.62} ${top + 40}Z`,
                snow,
              )
            : '')
        );
      }),
    x,
    y,
    size,
  );

const palm = (x: number, y: number, size: number, leaves: string, trunk: string) =>
  place(
    brush('M0 4C-4 -70 10 -120 34 -168', trunk, 15) +
      [-168, -140, -104, -70, -34, -4]
        .map((turn) =>
          place(
            fill('M0 0Q48 -34 104 6Q50 -8 0 10Z', turn % 4 ? mix(leaves, '#ffffff', 0.18) : leaves),
            34,
            -170,
            1,
            turn,
          ),
        )
        .join('') +
      fill(ball(24, -160, 10) + ball(42, -158, 10), mix(trunk, '#5a2a1a', 0.4)),
    x,
    y,
    size,
  );

/** Small things that hang in the air, at random places above y 900. */
function adrift(seed: number, count: number, thing: (x: number, y: number, chance: number) => string): string {
  const random = dice(seed);
  return times(count, () => thing(round(random() * 750), round(random() * 1300 - 420), random()));
}

const stars = (seed: number, colour: string) =>
  adrift(seed, 70, (x, y, chance) =>
    chance > 0.8 ? spark(x, y, 6 + chance * 8, colour) : fill(ball(x, y, 1.5 + chance * 2), colour, 0.8),
  );

/** The ground in front: a bright rise and a darker one before it. */
const ground = (y: number, hill: string, meadow: string, height = 1) => hills(y, 750, height, { ...FAR, hill, meadow });

function meadow(): string {
  return air(SKY).view + cloudlet + castle(440, 856, 0.84) + hills(818);
}

function blossoms(): string {
  const { view, far } = air({ top: '#ff8fc0', bottom: '#fff1e0' });
  const peak = far('#b48ad8', 0.45);
  return (
    view +
    cloudlet +
    range(
      880,
      [
        [150, 60],
        [410, 330],
        [560, 150],
        [700, 90],
      ],
      peak,
    ) +
    snowCap(411, 557, 150, '#fffaf5') +
    ground(826, far('#8fd08a', 0.35), far('#6cbf7c', 0.12)) +
    roundTree(330, 850, 0.62, far('#ff9ac4', 0.25), far('#9a5a5a', 0.3)) +
    roundTree(690, 900, 1.35, '#ff8dbd', '#8a4a52') +
    roundTree(60, 900, 1.2, '#ff9ec9', '#8a4a52') +
    roundTree(500, 886, 0.85, '#ffa9cf', '#95525a') +
    adrift(5, 44, (x, y, chance) => place(fill(ball(0, 0, 8, 4.5), '#ffd7e8', 0.85), x, y, 0.6 + chance, chance * 180))
  );
}

function beach(): string {
  const { view, far } = air({ top: '#12a4ee', bottom: '#dbfaff' }, 500, 640);
  return (
    view +
    cloudlet +
    fill(rect(0, 806, 750, 200), '#2fb8e0') +
    fill(rect(0, 806, 750, 12), '#8fe4f5') +
    brush('M60 836h90M300 828h60M470 846h120M220 858h70M640 832h70', '#a5ecf8', 6) +
    fill(blob('330,812 420,778 520,786 600,814'), far('#6cc48a', 0.25)) +
    palm(440, 790, 0.6, far('#35a86a', 0.2), far('#b08050', 0.2)) +
    palm(500, 796, 0.5, far('#35a86a', 0.3), far('#b08050', 0.3)) +
    fill('M196 812h58l-10 16h-38ZM222 806v-56l34 48ZM216 806v-44l-20 38Z', '#fff', 0.95) +
    fill('M0 874Q200 838 400 872T750 858V1150H0Z', '#fff3c9') +
    fill('M0 892Q200 856 400 890T750 876V1150H0Z', '#f6d68c') +
    palm(690, 930, 1.5, '#2f9f5c', '#b57a48') +
    place(palm(0, 0, 1.2, '#39ad66', '#b57a48'), 60, 930, 1, -8)
  );
}

function autumn(): string {
  const { view, far } = air({ top: '#ff8a3d', bottom: '#fff0c0' });
  const crowns = ['#f2602c', '#ffb02e', '#d9432f', '#f98a2a'];
  return (
    view +
    cloudlet +
    range(
      880,
      [
        [80, 150],
        [250, 230],
        [430, 160],
        [600, 250],
        [740, 170],
      ],
      far('#d98a5a', 0.5),
    ) +
    ground(806, far('#e8a04a', 0.3), far('#cf7a34', 0.1)) +
    times(7, (i) => roundTree(60 + i * 108, 836 + (i % 2) * 12, 0.5, far(crowns[i % 4], 0.28), far('#8a5238', 0.3))) +
    ground(880, '#d98a3a', '#b9622a', 0.8) +
    roundTree(690, 916, 1.4, '#e8482c', '#7a4030') +
    roundTree(510, 892, 0.95, '#ffab2b', '#7a4030') +
    roundTree(50, 920, 1.3, '#f9832a', '#7a4030') +
    adrift(9, 36, (x, y, chance) =>
      place(
        fill('M0 -9Q9 0 0 10Q-9 0 0 -9Z', crowns[Math.floor(chance * 4)], 0.85),
        x,
        y,
        0.8 + chance * 0.7,
        chance * 360,
      ),
    )
  );
}

function winter(): string {
  const { view, far } = air({ top: '#5f9df0', bottom: '#f0f8ff' });
  return (
    view +
    range(
      880,
      [
        [60, 190],
        [220, 300],
        [360, 170],
        [520, 350],
        [690, 220],
      ],
      far('#7a9ad8', 0.4),
    ) +
    snowCap(220, 584, 120, '#fff') +
    snowCap(520, 534, 150, '#fff') +
    snowCap(691, 664, 90, '#fff') +
    ground(822, '#d5e8fb', '#f4faff') +
    times(8, (i) => pine(30 + i * 98, 850 + (i % 3) * 6, 0.46, far('#4a86b0', 0.35), '#f4faff')) +
    pine(680, 920, 1.25, '#3f7fa6', '#fff') +
    pine(575, 896, 0.85, '#4c8cb4', '#fff') +
    pine(70, 916, 1.15, '#3f7fa6', '#fff') +
    fill(ball(455, 880, 30) + ball(455, 838, 21), '#fff') +
    fill(ball(448, 834, 3) + ball(462, 834, 3) + ball(455, 872, 3.5) + ball(455, 886, 3.5), '#4a5a8a') +
    fill('M454 840l26 5l-26 4Z', '#ff9a3d') +
    adrift(3, 80, (x, y, chance) => fill(ball(x, y, 2 + chance * 5), '#fff', 0.85))
  );
}

function desert(): string {
  const { view, far } = air({ top: '#ffae2e', bottom: '#fff6cf' }, 470, 640);
  const mesa = (x: number, width: number, height: number, colour: string) =>
    fill(
      poly(
        [
          [x - width * 0.62, 880],
          [x - width * 0.46, 880 - height],
          [x + width * 0.44, 880 - height],
          [x + width * 0.62, 880],
        ],
        10,
      ),
      colour,
    ) +
    fill(rect(round(x - width * 0.45), 880 - height, round(width * 0.89), 14, 6), mix(colour, '#ffffff', 0.3)) +
    fill(rect(round(x - width * 0.5), 880 - height * 0.55, width, 9), mix(colour, '#7a3048', 0.18));
  const cactus = (x: number, y: number, size: number, colour: string) =>
    place(
      brush('M0 0V-130M-36 -92V-66Q-36 -50 0 -50M38 -112V-84Q38 -68 0 -68', colour, 26) +
        brush('M-5 -12V-126', mix(colour, '#ffffff', 0.25), 4),
      x,
      y,
      size,
    );
  return (
    view +
    cloudlet +
    mesa(230, 200, 170, far('#e0805a', 0.5)) +
    mesa(590, 240, 230, far('#e0805a', 0.38)) +
    mesa(400, 90, 130, far('#e0805a', 0.55)) +
    ground(838, far('#f5b35a', 0.25), '#f0a24a', 0.8) +
    cactus(350, 868, 0.45, far('#5aa86a', 0.2)) +
    fill('M0 930Q160 860 380 904T750 880V1150H0Z', '#dd8438') +
    cactus(684, 926, 1.4, '#3f9a5c') +
    cactus(66, 930, 1.15, '#4aa765') +
    cactus(520, 912, 0.75, '#4aa765')
  );
}

function mushrooms(): string {
  const { view, far } = air({ top: '#1f8f86', bottom: '#e4fcc0' });
  const mushroom = (x: number, y: number, size: number, cap: string) =>
    place(
      fill('M-20 4Q-14 -60 -17 -110H17Q14 -60 22 4Z', mix('#fff4dc', cap, 0.12)) +
        fill(ball(0, -108, 66, 14), mix(cap, '#4a2050', 0.35)) +
        fill('M-84 -106C-80 -184 -34 -206 0 -206S80 -184 84 -106Q0 -88 -84 -106Z', cap) +
        fill(
          ball(-34, -146, 15, 12) + ball(16, -174, 13, 9) + ball(42, -132, 12, 10) + ball(-2, -122, 9, 6),
          '#fff8e8',
          0.9,
        ),
      x,
      y,
      size,
    );
  return (
    view +
    times(5, (i) =>
      fill(`M${i * 170 + 40} -500L${i * 170 + 120} -500L${i * 170 - 60} 900H${i * 170 - 190}Z`, '#fffbd0', 0.1),
    ) +
    times(9, (i) => fill(rect(i * 90 + (i % 2) * 20, -500, 22 + (i % 3) * 8, 1380), far('#2f7f6a', 0.55), 0.55)) +
    ground(826, far('#5cba7a', 0.3), far('#3d9f68', 0.1)) +
    mushroom(330, 850, 0.6, far('#f2788a', 0.35)) +
    mushroom(596, 850, 0.75, far('#a97af0', 0.3)) +
    fill('M0 930Q200 870 400 908T750 890V1150H0Z', '#2b8458') +
    mushroom(690, 930, 1.45, '#ff5a6a') +
    mushroom(490, 908, 0.9, '#ffa83a') +
    mushroom(56, 930, 1.25, '#8f66ee') +
    adrift(12, 40, (x, y, chance) => fill(ball(x, y, 3 + chance * 4), '#fdffb8', 0.4 + chance * 0.4))
  );
}

/** Lamps on a cord from side to side; `sag` is how deep it hangs. */
function garland(y: number, sag: number): string {
  const at = (x: number): [number, number] => [x, y + sag * Math.sin((Math.PI * ((x + 10) % 385)) / 385)];
  const steps = Array.from({ length: 71 }, (_, i) => at(i * 11 - 10));
  const lamps = times(15, (i) => {
    const [x, hang] = at(i * 55 - 2);
    return fill(ball(x, hang + 11, 9), ['#ffe27a', '#ff9ab0', '#9af0d8'][i % 3]);
  });
  return brush(line(steps), '#4a2a80', 3.5) + lamps;
}

function fair(): string {
  const { view, far } = air({ top: '#6a3fd0', bottom: '#ffc49a', ring: '#ffe0c0' }, 230, 720);
  const wheel = (x: number, y: number, r: number, colour: string) =>
    brush(`M${x} ${y}L${x - r * 0.55} ${y + r * 1.35}M${x} ${y}L${x + r * 0.55} ${y + r * 1.35}`, colour, 13) +
    brush(ball(x, y, r), colour, 10) +
    brush(ball(x, y, r * 0.78), colour, 5) +
    times(12, (i) => {
      const angle = (i * Math.PI) / 6 + 0.2;
      const [dx, dy] = [Math.cos(angle) * r, Math.sin(angle) * r];
      return (
        brush(line([x, y], [x + dx, y + dy]), colour, 4) +
        fill(
          rect(round(x + dx - 15), round(y + dy + 2), 30, 26, 9),
          ['#ff5a7a', '#ffc23d', '#3fc9b0', '#5aa8ff'][i % 4],
        )
      );
    }) +
    fill(ball(x, y, 15), '#ffe08a');
  const tent = (x: number, y: number, size: number, colour: string) =>
    place(
      fill('M-90 0V-70H90V0Z', '#fff4e4') +
        fill('M-90 0V-70h36V0ZM-18 0V-70h36V0ZM54 0V-70h36V0Z', colour) +
        fill(
          'M0 -150L104 -66Q86 -48 69 -66Q52 -48 35 -66Q17 -48 0 -66Q-17 -48 -35 -66Q-52 -48 -69 -66Q-86 -48 -104 -66Z',
          colour,
        ) +
        fill('M0 -150L35 -66Q17 -48 0 -66Q-17 -48 -35 -66Z', '#fff4e4') +
        fill('M0 -152v-28l26 9l-26 9Z', '#ffc23d'),
      x,
      y,
      size,
    );
  return (
    view +
    stars(8, '#ffe9d0') +
    ground(840, far('#7a4ab0', 0.35), far('#6a3a9c', 0.15), 0.8) +
    wheel(490, 690, 132, far('#a06ae8', 0.1)) +
    tent(310, 872, 0.62, far('#f0527a', 0.2)) +
    tent(676, 910, 1.15, '#f2486a') +
    tent(58, 914, 1.1, '#7a4ff0') +
    fill('M0 930Q200 890 400 908T750 900V1150H0Z', '#55307f') +
    garland(500, 90)
  );
}

function volcano(): string {
  const { view, far } = air({ top: '#4a1a4c', bottom: '#ff9a52', ring: '#ffc07a', sun: '#ffd79a' }, 490, 610);
  const smoke = (x: number, y: number, size: number, colour: string) =>
    place(fill(ball(-44, 14, 50) + ball(10, -16, 62) + ball(56, 20, 46), colour), x, y, size);
  return (
    view +
    smoke(420, 250, 1.5, '#5c2550') +
    smoke(530, 390, 1.25, '#6d3055') +
    smoke(460, 490, 0.95, '#843f5c') +
    smoke(500, 572, 0.66, '#a35560') +
    range(
      880,
      [
        [60, 130],
        [200, 210],
        [330, 110],
        [700, 190],
      ],
      far('#8a3a58', 0.4),
    ) +
    fill('M250 884Q390 780 436 622Q490 606 548 622Q590 780 740 884Z', '#6b2c50') +
    fill('M250 884Q390 780 436 622L470 616Q430 780 360 884Z', '#86395c') +
    fill(
      'M440 622Q490 606 544 622Q520 646 524 690Q516 726 504 700Q496 790 520 830Q552 862 500 890H440Q500 856 476 810Q456 730 464 680Q446 700 440 622Z',
      '#ffa52e',
    ) +
    fill('M458 624Q490 614 526 624Q506 644 506 676Q488 700 490 790Q466 720 474 656Q460 664 458 624Z', '#fff0a0') +
    ground(858, far('#6a2a4c', 0.12), '#4f2042', 0.9) +
    fill(
      blob('600,1150 620,880 690,840 760,860 790,1150') + blob('-40,1150 -20,870 50,850 110,900 130,1150'),
      '#3b1736',
    ) +
    fill(blob('640,890 690,854 736,866 700,884') + blob('0,888 46,864 76,880 40,890'), '#6a3357') +
    adrift(4, 54, (x, y, chance) => fill(ball(x, y, 2 + chance * 4), chance > 0.5 ? '#ffd05a' : '#ff8a3a', 0.85))
  );
}

function sweets(): string {
  const { view, far } = air({ top: '#a784f8', bottom: '#ffe6f4' });
  const lollipop = (x: number, y: number, size: number, colour: string) =>
    place(
      brush('M0 4V-140', '#fff8fb', 12) +
        fill(ball(0, -180, 56), colour) +
        brush('M0 -180a10 10 0 0 1 18 8a26 26 0 0 1 -46 4a34 34 0 0 1 52 -42a44 44 0 0 1 10 62', '#fff', 9, 0.9),
      x,
      y,
      size,
    );
  const cane = (x: number, y: number, size: number) => {
    const d = 'M0 4V-130a32 32 0 0 1 64 0v10';
    return place(
      brush(d, '#fff', 22) + `<path d="${d}" fill="none" stroke="#ff5a86" stroke-width="22" stroke-dasharray="15 17"/>`,
      x,
      y,
      size,
    );
  };
  const icing = (y: number, cake: string, cream: string) =>
    fill(`M0 ${y}Q190 ${y - 80} 380 ${y - 16}T750 ${y - 40}V1150H0Z`, cake) +
    fill(
      `M0 ${y}Q190 ${y - 80} 380 ${y - 16}T750 ${y - 40}v34q-24 30 -44 4t-46 10t-50 8t-46 -2t-50 12t-48 -4t-52 -16t-50 -18t-48 0t-54 -8t-50 2t-48 10t-54 14t-60 10t-50 -4Z`,
      cream,
    );
  return (
    view +
    cloudlet.replace('#fff', '#ffb4dc') +
    fill(
      poly(
        [
          [410, 880],
          [440, 650],
          [500, 590],
          [560, 650],
          [590, 880],
        ],
        30,
      ),
      far('#ffb0d4', 0.35),
    ) +
    fill(
      poly(
        [
          [240, 880],
          [262, 730],
          [300, 690],
          [338, 730],
          [360, 880],
        ],
        22,
      ),
      far('#b9a0ff', 0.35),
    ) +
    fill(ball(500, 588, 17) + ball(300, 690, 12), far('#ff5a7a', 0.2)) +
    icing(866, far('#e8a86a', 0.3), far('#ff9ccc', 0.25)) +
    lollipop(390, 874, 0.5, far('#5ac8f0', 0.2)) +
    icing(936, '#c98049', '#ff8ec4') +
    lollipop(684, 930, 1.25, '#ff5a8a') +
    lollipop(560, 908, 0.8, '#3fc4d8') +
    cane(34, 926, 1.2) +
    lollipop(140, 920, 0.75, '#ffb02e') +
    adrift(6, 40, (x, y, chance) =>
      place(
        fill(rect(-9, -3, 18, 6, 3), ['#ff7fb6', '#fff', '#ffe27a', '#7fe0f0'][Math.floor(chance * 4)], 0.9),
        x,
        y,
        1,
        chance * 180,
      ),
    )
  );
}

function camp(): string {
  const { view, far } = air({ top: '#141a5c', bottom: '#7f8ef0', ring: '#cfd8ff', sun: '#fdf8d8' }, 470, 600);
  return (
    view +
    stars(21, '#e6eaff') +
    fill(ball(452, 586, 11) + ball(490, 622, 15) + ball(498, 574, 7), '#e4dfba', 0.8) +
    range(
      880,
      [
        [70, 200],
        [230, 270],
        [390, 150],
        [580, 260],
        [720, 160],
      ],
      far('#3a46a0', 0.35),
    ) +
    snowCap(230, 614, 100, '#c9d3ff') +
    snowCap(580, 624, 90, '#c9d3ff') +
    ground(838, far('#2f4a8c', 0.2), '#2a3f80', 0.8) +
    times(8, (i) => pine(20 + i * 102, 860 + (i % 3) * 5, 0.46, far('#27407c', 0.12))) +
    fill('M0 936Q200 880 400 904T750 890V1150H0Z', '#1f2c62') +
    fill(ball(500, 892, 170, 36), '#ffc86a', 0.16) +
    fill(ball(500, 892, 120, 24), '#ffc86a', 0.3) +
    fill('M500 772L596 900H404Z', '#ff9a3d') +
    fill('M500 772L528 900H404Z', '#ffc45a') +
    fill('M486 812L506 900H452Z', '#fff0b0') +
    pine(690, 930, 1.35, '#1c2f66') +
    pine(612, 914, 0.8, '#22386f') +
    pine(60, 930, 1.3, '#1c2f66')
  );
}

function space(): string {
  const { view, far } = air({ top: '#14082f', bottom: '#8a4fd8', ring: '#c79aff', sun: '#f3e2ff' }, 250, 640);
  return (
    view +
    stars(33, '#f0e6ff') +
    fill(ball(520, 650, 112), '#ff9a5a') +
    fill(
      blob('412,630 470,600 560,612 628,640 560,652 470,640') + blob('424,700 500,684 600,700 590,724 490,730'),
      '#ffbf7a',
    ) +
    fill(ball(556, 690, 88), '#7a2a8a', 0.18) +
    place(
      brush('M-168 26C-220 -10 -110 -44 0 -44M168 -26C220 10 110 44 0 44C-90 44 -170 34 -178 14', '#ffe2a8', 15),
      520,
      654,
      1,
      -14,
    ) +
    fill(ball(130, 470, 44), '#4fd0d8') +
    fill(ball(118, 458, 14, 9) + ball(146, 484, 11, 7), '#8feef0') +
    fill(ball(690, 380, 26), '#ff7fb0') +
    fill('M0 872Q190 800 390 842T750 820V1150H0Z', far('#6a4ac0', 0.25)) +
    fill(ball(330, 852, 34, 9) + ball(640, 848, 28, 8), far('#4f349c', 0.2)) +
    fill('M0 930Q200 860 420 896T750 880V1150H0Z', '#4d3596') +
    fill(ball(150, 920, 46, 12) + ball(420, 924, 38, 10) + ball(540, 916, 20, 6), '#382273') +
    place(
      fill('M-30 10L-62 46V-30L-28 -64ZM30 10L62 46V-30L28 -64Z', '#ff5a7a') +
        fill('M0 -210Q52 -150 40 -40L28 14H-28L-40 -40Q-52 -150 0 -210Z', '#f6f2ff') +
        fill('M0 -210Q34 -170 41 -118H-41Q-34 -170 0 -210Z', '#ff5a7a') +
        fill(ball(0, -84, 19), '#4a3a90') +
        fill(ball(0, -84, 13), '#7fe4f0') +
        fill('M-20 14H20L12 30H-12Z', '#5a4a9a'),
      684,
      870,
      0.95,
      6,
    )
  );
}

export const LANDS = [
  meadow,
  blossoms,
  beach,
  autumn,
  winter,
  desert,
  mushrooms,
  fair,
  volcano,
  sweets,
  camp,
  space,
].map((draw) => draw());

export const LAND_BOX: Box = [0, BOTTOM - HEIGHT, 750, HEIGHT];
