import { ref } from '#engine';
import { UISideBar } from '../main/UI/UISideBar';
import { MainButton } from '../resBundle/kit/buttons';
import { TEXT_RIM } from '../resBundle/kit/colours';
import { Row } from '../resBundle/kit/panels';
import { CloseButton, Heading, Panel, popup } from '../resBundle/kit/popup';
import { at, Full, Picture } from '../resBundle/kit/sheet';
import { Text } from '../resBundle/kit/Text';

const screen = ref<UISideBar>();
const { opening, Popup } = popup();

export default (
  <Full name="UISideBar">
    <UISideBar ref={screen} {...opening} />
    <Popup>
      <Panel top={320} bottom={1050} width={680} />
      {([1, 2, 3] as const).map((step) => (
        <Picture frame={`sideBar/step${step}`} {...at(375 + (step - 2) * 200, 550)} scale={1.1} />
      ))}
      <Text text="1.点击侧边栏图标 2.点击游戏icon 3.领取奖励！" size={28} {...at(375, 716)} width={604} />
      <Row {...at(375, 878)} width={580} height={220}>
        <Picture frame="panels/halo" y={4} scale={0.64} />
        <Picture frame="rewards/prize_refresh" y={4} />
        <Text text="x1" size={64} rim x={112} y={-48} />
      </Row>
      <Picture name="nod_HasGet" frame="panels/tick" {...at(190, 850)}>
        <Text text="已领取" size={44} rim={TEXT_RIM.green} y={-74} />
      </Picture>
      <node name="Img_sz_titledi">
        <Heading text="点击有奖" y={316} />
      </node>
      <CloseButton screen={screen} top={320} x={318} />
      <MainButton name="btn_Get" screen={screen} text="领取奖励" />
      <MainButton name="btn_Go" screen={screen} text="进入侧边栏" />
    </Popup>
  </Full>
);
