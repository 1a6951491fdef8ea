import { Plate, Pressable, type PressableProps } from './buttons';
import { TEXT_RIM } from './colours';
import { Text } from './Text';

/** A tab on top of a panel. Its two children are the selected and unselected looks. */
export const Tab = ({ text, children, ...button }: PressableProps & { text: string }) => (
  <Pressable width={290} height={96} {...button}>
    <Plate colour="gold" width={282} height={90}>
      <Text text={text} size={38} rim={TEXT_RIM.gold} y={5} width={240} />
    </Plate>
    <Plate colour="violet" width={282} height={84} y={-4}>
      <Text text={text} size={34} rim={TEXT_RIM.violet} y={11} width={240} />
    </Plate>
    {children}
  </Pressable>
);
