/*
 * Paints a ringed planet, two small ones and a rocket on a cratered ground, under stars. The sky
 * and the far hill share the haze of `far`, while planets, near ground and rocket keep their plain
 * colours to stand out.
 */
import { brush, fill, place } from '../../core/markup';
import { ball, blob } from '../../core/paths';
import { air, stars } from './parts';

export function space(): string {
  const { view, far } = air({ top: '#14082f', bottom: '#8a4fd8', ring: '#c79aff', sun: '#f3e2ff' }, 250, 640);
  // The far hill's craters come before the near ground and its own craters after it, so that each
  // lies on its hill. Ring and rocket are drawn around their own 0,0 and turned there by `place`.
  // The rocket's fins go first, so the hull covers their inner edges; its nose, 210 up, ends near
  // y 671.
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
