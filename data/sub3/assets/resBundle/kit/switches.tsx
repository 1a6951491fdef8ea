import type { NodeProps, PictureName } from '#engine';
import { Pressable, type PressableProps } from './buttons';
import { TEXT_RIM } from './colours';
import { Row } from './panels';
import { Picture } from './sheet';
import { Text } from './Text';

/** A switch's x, from the middle of its row. */
export const SWITCH_X = 161;

export const SwitchRow = ({ icon, text, children, ...row }: NodeProps & { icon: PictureName; text: string }) => (
  <Row width={522} height={104} {...row}>
    <Picture frame={icon} x={-206} y={2} />
    <Text text={text} size={42} x={-143} y={3} anchorX={0} />
    {children}
  </Row>
);

/** An on/off switch. Its two children are the "on" and "off" looks, captioned by `words`. */
export const Switch = ({ words, ...button }: PressableProps & { words?: [on: string, off: string] }) => (
  <Pressable width={200} height={104} {...button}>
    <Picture frame="ui/toggle_on">
      {words && <Text text={words[0]} size={34} rim={TEXT_RIM.green} x={-26} y={1} />}
    </Picture>
    <Picture frame="ui/toggle_off">
      {words && <Text text={words[1]} size={34} rim={TEXT_RIM.grey} x={26} y={1} />}
    </Picture>
  </Pressable>
);
