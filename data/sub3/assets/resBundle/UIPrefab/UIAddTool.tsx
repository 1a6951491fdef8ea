import { type PictureName, ref } from '#engine';
import { UIAddTool } from '../../main/UI/UIAddTool';
import { MainButton, QuietButton } from '../kit/buttons';
import { Row } from '../kit/panels';
import { Heading, Panel, popup } from '../kit/popup';
import { at, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIAddTool>();
const { opening, Popup } = popup();

/** In the order of `PropEnum`. */
const OFFERS: [name: string, picture: PictureName, title: string, description: string][] = [
  ['shuaxin', 'rewards/prize_refresh', '增加刷新次数', '随机打乱砖块，但不改变位置'],
  ['dianDeng', 'rewards/prize_hint', '增加提示次数', '高亮显示，一对可消除的砖块'],
  ['aiXin', 'rewards/prize_frozen', '增加生命值', '增加3点生命，最多不超过6点'],
  ['back', 'rewards/prize_undo', '撤回道具', '返回上一步操作'],
];

export default (
  <Full name="UIAddTool">
    <UIAddTool ref={screen} {...opening} />
    <Popup>
      <Panel top={400} bottom={1040} />
      <Picture frame="panels/halo" {...at(375, 676)} scale={1.25} />
      <Row {...at(375, 938)} width={524} height={96} />
      <node name="nod_toolParent">
        {OFFERS.map(([name, picture, title, description]) => (
          <node name={name}>
            <Picture frame={picture} {...at(375, 676)} scale={1.5} />
            <Text text={description} size={36} {...at(375, 935)} width={490} />
            <Heading text={title} y={400} width={630} />
          </node>
        ))}
      </node>
      <Text text="+1" size={76} rim {...at(484, 764)} />
      <QuietButton name="btnClose" screen={screen} text="不，谢谢" />
      <MainButton name="btn_AdGet" screen={screen} text="立即获得" video />
      <MainButton name="btn_ShareGet" screen={screen} text="分享获得" active={false} />
    </Popup>
  </Full>
);
