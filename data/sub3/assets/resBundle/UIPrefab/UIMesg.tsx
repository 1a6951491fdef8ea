import { ref } from '#engine';
import { UIMesg } from '../../main/UI/UIMesg';
import { Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const toasts = ref();

export default (
  <Full name="UIMesg">
    <UIMesg isBlockInputEvents={false} TipContent={toasts} />
    <node ref={toasts} name="TipContent">
      <Picture frame="ui/toast" width={670} height={92} active={false}>
        <Text size={32} color="#ffffff" width={610} />
      </Picture>
    </node>
  </Full>
);
