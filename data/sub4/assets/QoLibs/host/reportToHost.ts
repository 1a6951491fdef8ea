import { guarded } from '#engine';
import { qo } from './qo';

type Report = 'onEvent' | 'onPageStart' | 'onPageEnd' | 'reportScene';

/** The game goes on if a report to the host fails: analytics often do, as when their script was blocked. */
export function reportToHost<Name extends Report>(report: Name, ...facts: Parameters<(typeof qo)[Name]>): void {
  guarded(`qo.${report}`, () => (qo[report] as (...facts: unknown[]) => void)(...facts));
}
