import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import type { FuncType } from '../enums/FuncType';
import { hasGuideBit } from '../record/GameRecord';
import { ReportName } from '../ReportName';
import { type Ledger, refuse } from './Ledger';

const reportGuide = (id: number, cleared: boolean) =>
  ReportUtil.reportEvent(ReportName.guide_complete, { id, is_cleared: cleared });

/**
 * Weak guides (ids up to 30) are saved once they are finished. Function guides (from 100) are due once their function
 * opens: those to a new tab stay saved until then, the others last for one run.
 */
export function guideOperations(ledger: Ledger) {
  let _tempOldShowWeakGuide: number | undefined;

  return {
    async showWeakGuide(id: number): Promise<void> {
      if (id === _tempOldShowWeakGuide) return;
      _tempOldShowWeakGuide = id;
      reportGuide(id, false);
    },

    async addWeakGuide(id: number, immediate = true) {
      if (hasGuideBit(ledger.data.weakGuide, id)) refuse('该引导已经完成');
      const changed = ledger.commit({ weakGuide: ledger.data.weakGuide + 2 ** id }, immediate);
      reportGuide(id, true);
      return { changed, weakGuide: changed.weakGuide };
    },

    /** `flag` is the bit of the function that the guide belongs to. */
    async completeFunc(id: number, flag: FuncType): Promise<void> {
      ledger.commit({ funcGuide: ledger.data.funcGuide & ~flag });
      reportGuide(id, true);
    },
  };
}
