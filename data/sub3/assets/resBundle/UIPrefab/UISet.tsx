import { type PictureName, ref } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { UISet } from '../../main/UI/UISet';
import { IconButton, PictureButton, Pressable } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Frame, Row, Title } from '../kit/panels';
import { at, Full, Picture, Shade, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UISet>();
const [mask, content] = [ref(), ref()];

const SWITCHES: [row: string, button: string, icon: PictureName, text: string][] = [
  ['Img_sz_yinxiao', 'btn_music', 'ui/setting_music', '音乐'],
  ['Img_sz_yinyue', 'btn_sound', 'ui/setting_sound', '音效'],
  ['Img_sz_Vibart', 'btn_vibart', 'ui/setting_vibrate', '震动'],
];
const lowerButton = { screen, colour: 'blue', ...at(375, 914), width: 400, height: 96 } as const;

export default (
  <Full name="UISet">
    <UISet ref={screen} anctionType={AnctionType.Pop_ups} OA_maskBg={mask} OA_content={content} />
    <Shade ref={mask} />
    <Sheet ref={content} name="content">
      <Frame {...at(375, 726)} width={600} height={672} />
      {SWITCHES.map(([row, button, icon, text], index) => (
        <Row name={row} {...at(375, 538 + 120 * index)} width={522} height={104}>
          <Picture frame={icon} x={-206} y={2} />
          <Text text={text} size={42} x={-143} y={3} anchorX={0} />
          <Pressable name={button} screen={screen} instant x={161} y={3} width={200} height={104}>
            <Picture frame="ui/toggle_on">
              <Text text="开" size={34} rim={TEXT_RIM.green} x={-26} y={1} />
            </Picture>
            <Picture frame="ui/toggle_off">
              <Text text="关" size={34} rim={TEXT_RIM.grey} x={26} y={1} />
            </Picture>
          </Pressable>
        </Row>
      ))}
      <IconButton name="btn_Home" icon="ui/icon_home" text="返回主页" {...lowerButton} />
      <IconButton name="btn_Share" icon="ui/icon_share" text="分享好友" {...lowerButton} />
      <node name="bg">
        <Title text="设置" frame="title/settings" {...at(375, 390)} />
      </node>
      <PictureButton name="btn_close" screen={screen} frame="ui/button_close" {...at(657, 399)} />
      <Text name="lab_version" size={26} color="#b08a5a" {...at(375, 1001)} />
    </Sheet>
  </Full>
);
