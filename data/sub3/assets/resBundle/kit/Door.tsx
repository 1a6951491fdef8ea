import type { PictureName } from '#engine';
import { Plate, Pressable, type PressableProps } from './buttons';
import { INK } from './colours';
import { Picture } from './sheet';
import { Text } from './Text';

/** A button of the menu that leads to another screen: an icon and its name below. Children go on top, such as a badge. */
export const Door = ({ icon, text, children, ...button }: PressableProps & { icon: PictureName; text: string }) => (
  <Pressable width={124} height={140} {...button}>
    <Plate colour="violet" width={100} height={100} />
    <Picture frame={icon} y={12} />
    <Text text={text} size={28} rim={INK} y={-52} width={124} />
    {children}
  </Pressable>
);
