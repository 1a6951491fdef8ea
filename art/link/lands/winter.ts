/*
 * Paints snowy mountains, pines and a snowman back to front, with falling flakes over everything.
 */
import { fill, times } from '../../core/markup';
import { ball } from '../../core/paths';
import { air, range, snowCap, adrift, ground } from './parts';
import { pine } from './plants';

export function winter(): string {
  const { view, far } = air({ top: '#5f9df0', bottom: '#f0f8ff' });
  // Each cap sits 4 below its peak: 880 - 300 is 580, so the first starts at 584. The snowman's
  // balls overlap, since the body's top is at 850 and the head reaches down to 859.
  return (
    view +
    range(880, '60,190 220,300 360,170 520,350 690,220', far('#7a9ad8', 0.4)) +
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
