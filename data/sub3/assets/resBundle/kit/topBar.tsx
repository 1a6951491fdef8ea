// The backdrop and the counters of the calendar and the shop.
import { Button, type Label, Layout, type Node, type NodeProps, ref, type RefFor, Widget } from '#engine';
import { HeartDaoTime } from '../../main/Game/widgets/HeartDaoTime';
import { Pressable } from './buttons';
import { at, Full, Picture, Scenery, Valance } from './sheet';
import { Text } from './Text';

export const Outdoors = (node: NodeProps) => (
  <Full name="bg" {...node}>
    <node scale={1.2}>
      <Widget bottom={0} />
      <Scenery anchorY={0} />
    </node>
    <Valance />
  </Full>
);

export function HeartCounter({ counter }: { counter?: RefFor<HeartDaoTime> }) {
  const own = ref<HeartDaoTime>();
  const [lbHeartNum, lbDaoTime] = [ref<Label>(), ref<Label>()];
  const btnAddHeart = ref();
  return (
    <Pressable name="btn_heart" screen={own} {...at(230, 49)} width={250} height={96}>
      <HeartDaoTime ref={[own, counter]} {...{ lbHeartNum, lbDaoTime, btnAddHeart }} />
      <Picture name="ziyuanlan" frame="panels/counter" x={8} width={240} height={62}>
        <Picture name="aixin" frame="panels/heart" x={-106} scale={0.9}>
          <Pressable ref={btnAddHeart} name="btn_addHeart" screen={own} x={14} y={-20} width={70} height={70}>
            <Picture frame="panels/button_plus" />
          </Pressable>
        </Picture>
        <node name="New Layout" x={19} y={2}>
          <Layout spacingX={8} />
          <Text name="lab_heart" label={lbHeartNum} text="19/20" size={30} width={90} />
          <Text name="lab_heartTime" label={lbDaoTime} text="05:59" size={25} color="#a0703c" width={74} />
        </node>
      </Picture>
    </Pressable>
  );
}

interface CoinCounterProps {
  label?: RefFor<Label>;
  icon?: RefFor<Node>;
}

/** The coin counter. Its two buttons have no action, so they are not interactable. */
export const CoinCounter = ({ label, icon }: CoinCounterProps) => (
  <node name="btn_coin" {...at(446, 49)}>
    <Button interactable={false} />
    <Picture name="ziyuanlan" frame="panels/counter" width={138} height={62}>
      <Picture ref={icon} name="jinbi" frame="rewards/coin" x={-58}>
        <node name="btn_addCoin" active={false}>
          <Button interactable={false} />
        </node>
      </Picture>
      <Text name="lab_coin" label={label} size={30} x={15} y={2} width={82} />
    </Picture>
  </node>
);
