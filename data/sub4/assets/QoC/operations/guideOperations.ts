import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { hasGuideBit } from '../record/GameRecord';
import { ReportName } from '../ReportName';
import { type Ledger, refuse } from './Ledger';

const reportGuide = (id: number, cleared: boolean) =>
  ReportUtil.reportEvent(ReportName.guide_complete, { id, is_cleared: cleared });

/** Weak guides (ids up to 30) are saved as bits; function guides (from 100) last for one run and are only reported. */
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

    async completeFunc(id: number): Promise<void> {
      reportGuide(id, true);
    },
  };
}
