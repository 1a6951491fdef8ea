import { reportFault } from '../faults';
import { pathOf } from '../tree/pathOf';
import { Label } from './Label';

/** A missing value or an unfilled placeholder. */
const BROKEN = /undefined|NaN|Infinity|\bnull\b|\[object|\{\w*\}|%[sd]\b/;

let watching = false;

/** For tests and tools: from now on every broken text is a fault, even if it shows for only a frame. */
export function watchForBrokenTexts(): void {
  if (watching) return;
  watching = true;
  const layOut = Object.getOwnPropertyDescriptor(Label.prototype, 'layoutNow')!.value as (this: Label) => void;
  Label.prototype.layoutNow = function () {
    if (BROKEN.test(this.text)) reportFault(pathOf(this.node), new Error(`Broken text "${this.text}"`));
    layOut.call(this);
  };
}
