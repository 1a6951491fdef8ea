import { FILL, Widget } from '#engine';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';

/** Makes its node fill what a notch and a home bar leave, so that its children stay midway between the two bars. */
export const BetweenBars = () => (
  <>
    <Widget {...FILL} />
    <CustomWidget bar />
    <AboveHomeBar />
  </>
);
