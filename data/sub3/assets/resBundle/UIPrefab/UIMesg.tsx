import { type NodeProps, refs } from '#engine';
import { UIMesg } from '../../main/UI/UIMesg';
import { Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const [toasts, loadingSign] = refs(2);

const Toast = ({ text, ...node }: NodeProps & { text?: string }) => (
  <Picture frame="ui/toast" width={670} height={92} active={false} {...node}>
    <Text text={text} size={32} color="#ffffff" width={610} />
  </Picture>
);

export default (
  <Full name="UIMesg">
    <UIMesg isBlockInputEvents={false} TipContent={toasts} loadingSign={loadingSign} />
    <node ref={toasts} name="TipContent">
      <Toast />
    </node>
    <Toast ref={loadingSign} text="加载中…" />
  </Full>
);
