/*
 * Joins sky, sea, a hazy island, a boat and two layers of sand into one SVG string, where later
 * parts cover earlier ones.
 */
import { brush, fill, place } from '../../core/markup';
import { blob, rect } from '../../core/paths';
import { air, cloudlet } from './parts';
import { palm } from './plants';

export function beach(): string {
  const { view, far } = air({ top: '#12a4ee', bottom: '#dbfaff' }, 500, 640);
  // The sand runs to y 1150, past the picture's lower edge at 1136. The last palm is drawn at 0,0
  // and then placed with a turn of -8, so it leans about its own foot.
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
