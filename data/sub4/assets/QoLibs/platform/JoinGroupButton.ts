// Not used by any screen yet: for hosts with players' groups.

import { qo } from '../host/qo';
import { Toast } from '../ui/Toast';
import { CustomButton } from '../widgets/CustomButton';

const tell = (text = '') => Toast.makeText(null, text, Toast.LENGTH_SHORT).show();

/** Joins a players' group on the platform. */
export class JoinGroupButton extends CustomButton {
  groupId = 0;

  override onClick(): void {
    super.onClick();
    qo.joinGroup({
      groupid: this.groupId,
      success: () => tell('正在加入或已加入'),
      fail: ({ errMsg }) => tell(errMsg),
    });
  }
}
