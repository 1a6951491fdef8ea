import { type Label, ref, refs, type Skeleton, Widget } from '#engine';
import { Plight } from '../../main/UI/Plight';
import { UIMenu } from '../../main/UI/UIMenu';
import { MainButton, PictureButton, Plate, Pressable } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { Door } from '../kit/Door';
import { Sign } from '../kit/panels';
import { at, Figure, Frieze, Full, Picture, Scenery, Sheet, TileFloor, Valance } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIMenu>();
const logo = ref<Skeleton>();
const plight = ref<Plight>();
const lifeCount = ref<Label>();
const lifeClock = ref<Label>();
const [lifeClockSign, btn_sb, btn_rank, tip, redDot, clouds, sps, sps3] = refs(8);

/** Where a door wears its badge. */
const CORNER = { x: 42, y: 58 };

export default (
  <Full name="UIMenu">
    <UIMenu ref={screen} {...{ logo, plight, lifeCount, lifeClock, lifeClockSign, btn_sb, btn_rank, tip, redDot }} />
    <Sheet edge="bottom">
      <Plight ref={plight} sps={sps} sps3={sps3} />
      <Scenery clouds={clouds} {...at(375, 243)} />
      <Figure ref={clouds} figure="menu/clouds" animation="idle" />
      <TileFloor />
      <Frieze ref={sps} name="sps" frame="menu/push" y={-91}>
        <Figure x={-101} y={-216} scale={1.36} />
      </Frieze>
      <Frieze ref={sps3} name="sps3" frame="menu/plank" y={-91}>
        <Figure x={165} y={-216} scaleX={-1.36} scaleY={1.36} />
      </Frieze>
    </Sheet>
    <Valance />
    <Full name="content">
      <Sheet name="Img_ks_lvdi">
        <Figure name="logo" skeleton={logo} figure="front/logo" {...at(375, 272)} scale={0.96} />
        <Sign {...at(375, 457)} width={240} height={74} />
        <Text name="lab_level" size={40} {...at(375, 454)} width={216} />
        <Door
          ref={btn_sb}
          name="btn_Sidebar"
          screen={screen}
          icon="ui/icon_gift"
          text="点击有奖"
          {...at(76, 452)}
          active={false}
        />
        <Door name="btn_theme" screen={screen} icon="ui/icon_palette" text="皮肤" {...at(674, 452)}>
          <Picture ref={redDot} name="redPoint" frame="ui/dot" {...CORNER} />
        </Door>
      </Sheet>
      <MainButton name="btn_start" screen={screen} text="开始游戏">
        <Widget bottom={72} />
      </MainButton>
      <Door name="btn_sign" screen={screen} icon="ui/icon_gift" text="签到" x={-311}>
        <Widget bottom={80} />
        <Picture ref={tip} name="tip" frame="ui/dot" {...CORNER} />
      </Door>
      <Door name="btn_dailiy" screen={screen} icon="ui/icon_calendar" text="每日挑战" x={311}>
        <Widget bottom={80} />
      </Door>
      <Sheet name="top" edge="top">
        <PictureButton name="btn_set" screen={screen} frame="ui/button_settings" {...at(55, 50)} />
        <Pressable
          ref={btn_rank}
          name="btn_rank"
          screen={screen}
          {...at(396, 50)}
          width={100}
          height={100}
          active={false}
        >
          <Plate colour="blue" width={74} height={76} />
          <Picture frame="ui/icon_trophy" y={4} scale={0.7} />
        </Pressable>
        <Pressable name="life" screen={screen} {...at(220, 49)} width={216} height={96}>
          <Sign ref={lifeClockSign} x={19} width={178} height={54}>
            <Text label={lifeClock} size={34} x={17} y={2} />
          </Sign>
          <Picture frame="ui/life" x={-64} />
          <Text label={lifeCount} size={36} rim={TEXT_RIM.red} x={-64} y={3} />
        </Pressable>
      </Sheet>
    </Full>
  </Full>
);
