import { FILL, Widget } from '#engine';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';

/**
 * Makes the parent fill the safe area between notch and home bar, so that its children stay centred between the two
 * bars.
 */
export const BetweenBars = () => (
  <>
    <Widget {...FILL} />
    <CustomWidget bar />
    <AboveHomeBar />
  </>
);
