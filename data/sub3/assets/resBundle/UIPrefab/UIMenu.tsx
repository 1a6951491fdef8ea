import { type Label, ref, refs, type Skeleton, Widget } from '#engine';
import { Plight } from '../../main/UI/Plight';
import { UIMenu } from '../../main/UI/UIMenu';
import { MainButton, PictureButton, Plate, Pressable } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Sign } from '../kit/panels';
import { at, Figure, Full, Picture, Scenery, Sheet, TileFloor, Valance } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIMenu>();
const logo = ref<Skeleton>();
const plight = ref<Plight>();
const lifeCount = ref<Label>();
const lifeClock = ref<Label>();
const [lifeClockSign, btn_sb, clouds, sps, sps3] = refs(5);

export default (
  <Full name="UIMenu">
    <UIMenu ref={screen} {...{ logo, plight, lifeCount, lifeClock, lifeClockSign, btn_sb }} />
    <Sheet edge="bottom">
      <Plight ref={plight} sps={sps} sps3={sps3} />
      <Scenery clouds={clouds} {...at(375, 243)} />
      <Figure ref={clouds} figure="menu/clouds" animation="idle" />
      <TileFloor />
      <Picture ref={sps} name="sps" frame="menu/push" y={-91}>
        <Figure x={-101} y={-216} scale={1.36} />
      </Picture>
      <Picture ref={sps3} name="sps3" frame="menu/plank" y={-91}>
        <Figure x={165} y={-216} scaleX={-1.36} scaleY={1.36} />
      </Picture>
    </Sheet>
    <Valance />
    <Full name="content">
      <Sheet name="Img_ks_lvdi">
        <Figure name="logo" skeleton={logo} figure="front/logo" {...at(375, 272)} scale={0.96} />
        <Plate colour="green" {...at(375, 457)} width={240} height={74} />
        <Text name="lab_level" size={40} rim={TEXT_RIM.green} {...at(375, 452)} width={216} />
      </Sheet>
      <MainButton name="btn_start" screen={screen} text="开始游戏">
        <Widget bottom={72} />
      </MainButton>
      <Sheet name="top" edge="top">
        <PictureButton name="btn_set" screen={screen} frame="ui/button_settings" {...at(55, 50)} />
        <Pressable ref={btn_sb} name="btn_Sidebar" screen={screen} {...at(74, 470)} width={120} height={130}>
          <Plate colour="violet" width={100} height={100} />
          <Picture frame="ui/icon_gift" y={10} />
          <Text text="点击有奖" size={27} rim y={-52} />
        </Pressable>
        <Pressable name="life" screen={screen} {...at(220, 49)} width={216} height={96}>
          <Sign ref={lifeClockSign} x={19} width={178} height={54}>
            <Text label={lifeClock} size={34} x={17} y={2} />
          </Sign>
          <Picture frame="ui/heart" x={-64} />
          <Text label={lifeCount} size={36} rim={TEXT_RIM.red} x={-64} y={3} />
        </Pressable>
      </Sheet>
    </Full>
  </Full>
);
