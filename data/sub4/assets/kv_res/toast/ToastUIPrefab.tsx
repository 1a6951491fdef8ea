import { ClipPlayer, type FrameClip, type Label, ref, Widget } from '#engine';
import { TipOrder } from '../../QoLibs/ui/plainViews';
import { Picture } from '../kit/Picture';
import { DarkText } from '../kit/Text';
import { TOAST_Y, ToastUI } from './ToastUI';

// oxfmt-ignore
const POP_AND_FADE: FrameClip = {
  tracks: [
    { property: 'scale', keys: [[0, 0.6], [0.2, 1, 'backOut']] },
    { property: 'opacity', keys: [[0, 120], [0.08, 255], [1.8, 255], [2.1, 0]] },
  ],
};

const label = ref<Label>();

export const ToastUIPrefab = (
  <Picture name="ToastUI" frame="ui/toast" width={200} height={84} zIndex={TipOrder.TOAST}>
    <Widget centerY={TOAST_Y.usual} />
    <ClipPlayer clip={POP_AND_FADE} />
    <ToastUI label={label} />
    <DarkText name="defaultLab" y={1} width={640} size={30} text="提示" label={label} />
  </Picture>
);
