import { type PictureName, ref } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import type { ButtonName } from '../../main/Core/ButtonName';
import { Translated } from '../../main/UI/lettering/Translated';
import { UISet } from '../../main/UI/UISet';
import { IconButton, PictureButton, TextButton } from '../kit/buttons';
import { Frame, Title } from '../kit/panels';
import { at, Full, Shade, Sheet } from '../kit/sheet';
import { Switch, SWITCH_X, SwitchRow } from '../kit/switches';
import { Text } from '../kit/Text';

const screen = ref<UISet>();
const [mask, content] = [ref(), ref()];

const SWITCHES: [row: string, button: ButtonName, icon: PictureName, text: string][] = [
  ['Img_sz_yinxiao', 'btn_music', 'ui/setting_music', '音乐'],
  ['Img_sz_yinyue', 'btn_sound', 'ui/setting_sound', '音效'],
  ['Img_sz_Vibart', 'btn_vibart', 'ui/setting_vibrate', '震动'],
];
const lowerButton = { screen, colour: 'blue', ...at(375, 914), width: 400, height: 96 } as const;
const smallButton = { screen, width: 230, height: 92 };

export default (
  <Full name="UISet">
    <UISet ref={screen} anctionType={AnctionType.Pop_ups} OA_maskBg={mask} OA_content={content} />
    <Translated />
    <Shade ref={mask} />
    <Sheet ref={content} name="content">
      <Frame {...at(375, 726)} width={600} height={672} />
      {SWITCHES.map(([row, button, icon, text], index) => (
        <SwitchRow name={row} icon={icon} text={text} {...at(375, 538 + 120 * index)}>
          <Switch name={button} screen={screen} instant words={['开', '关']} x={SWITCH_X} y={3} />
        </SwitchRow>
      ))}
      <IconButton name="btn_Home" icon="ui/icon_home" text="返回主页" {...lowerButton} />
      <IconButton name="btn_Share" icon="ui/icon_share" text="分享好友" {...lowerButton} />
      <node name="bg">
        <Title text="设置" frame="title/settings" {...at(375, 390)} />
      </node>
      <PictureButton name="btn_close" screen={screen} frame="ui/button_close" {...at(657, 399)} />
      <Text name="lab_version" size={26} color="#b08a5a" {...at(375, 1001)} />
      <TextButton name="btn_share" text="Share" colour="green" {...at(245, 1146)} {...smallButton} />
      <TextButton name="btn_friends" text="Friends" colour="violet" {...at(505, 1146)} {...smallButton} />
      {/* A question before leaving a level. It is not asked at present, and its buttons have no action. */}
      <Frame name="nod_tip" {...at(375, 726)} width={600} height={400} active={false}>
        <Text text="提示" size={52} y={115} />
        <Text text="确定要退出本次挑战吗？" size={38} y={30} />
        <TextButton name="btnCancle" text="取消" colour="blue" x={-130} y={-85} {...smallButton} />
        <TextButton name="btnSure" text="确定" colour="red" x={130} y={-85} {...smallButton} />
      </Frame>
    </Sheet>
  </Full>
);
