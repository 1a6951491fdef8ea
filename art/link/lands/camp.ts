/*
 * Paints a night scene back to front: stars, a spotted moon, snowy mountains, a far row of pines,
 * then a lit tent between near pines.
 */
import { fill, times } from '../../core/markup';
import { ball } from '../../core/paths';
import { air, range, snowCap, stars, ground } from './parts';
import { pine } from './plants';

export function camp(): string {
  const { view, far } = air({ top: '#141a5c', bottom: '#7f8ef0', ring: '#cfd8ff', sun: '#fdf8d8' }, 470, 600);
  // The three spots are set by hand around the light's centre at 470,600. The caps follow the
  // peaks likewise: 880 - 270 is 610, capped at 614. The glow's two ellipses come before the tent,
  // so they shine from behind it.
  return (
    view +
    stars(21, '#e6eaff') +
    fill(ball(452, 586, 11) + ball(490, 622, 15) + ball(498, 574, 7), '#e4dfba', 0.8) +
    range(880, '70,200 230,270 390,150 580,260 720,160', far('#3a46a0', 0.35)) +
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
