import { ClipPlayer, type Label, ref, Widget } from '#engine';
import { TipOrder } from '../../QoLibs/ui/plainViews';
import { Picture } from '../kit/Picture';
import { DarkText } from '../kit/Text';
import { TOAST_Y, ToastUI } from './ToastUI';

const label = ref<Label>();

export const ToastUIPrefab = (
  <Picture name="ToastUI" frame="ui/toast" width={200} height={84} zIndex={TipOrder.TOAST}>
    <Widget centerY={TOAST_Y.usual} />
    <ClipPlayer />
    <ToastUI label={label} />
    <DarkText name="defaultLab" y={1} width={640} size={30} text="提示" label={label} />
  </Picture>
);
