import { BlockInput, type Label, Particles, ref, refs, Widget } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import type { HeartDaoTime } from '../../main/Game/widgets/HeartDaoTime';
import { Translated } from '../../main/UI/lettering/Translated';
import { UIDailyChallenge } from '../../main/UI/UIDailyChallenge';
import { MainButton, PictureButton } from '../kit/buttons';
import { Cost } from '../kit/Cost';
import { Panel, Plaque } from '../kit/popup';
import { at, Full, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';
import { CoinCounter, HeartCounter, Outdoors } from '../kit/topBar';
import { calendarPageNode, DAY_PITCH } from '../prefab/calendar';

const screen = ref<UIDailyChallenge>();
const calendarLabel = ref<Label>();
const heartDaoTime = ref<HeartDaoTime>();
const playBtnEffect = ref<Particles>();
const [uiNode, lastMonthBtn, nextMonthBtn, content, aniMask] = refs(5);

export default (
  <Full name="UIDailyChallenge">
    <UIDailyChallenge
      ref={screen}
      anctionType={AnctionType.Fly_TCB}
      {...{
        uiNode,
        lastMonthBtn,
        nextMonthBtn,
        calendarLabel,
        content,
        heartDaoTime,
        playBtnEffect,
        aniMask,
        calendarPageNode,
      }}
    />
    <Translated />
    <Outdoors />
    <Full ref={uiNode} name="uiNode">
      <Sheet name="month">
        <Text text="Daily Challenge" size={66} rim {...at(375, 200)} width={680} />
        <Panel top={350} bottom={1076} width={680} />
        {'SMTWTFS'.split('').map((initial, weekday) => (
          <Text text={initial} size={32} color="#a0703c" {...at(375 + (weekday - 3) * DAY_PITCH.x, 436)} />
        ))}
        <node ref={content} name="content" {...at(375, 516)} />
        <Plaque {...at(375, 332)} width={430}>
          <Text label={calendarLabel} size={44} rim y={4} width={370} />
        </Plaque>
        <PictureButton
          ref={lastMonthBtn}
          name="lastMonthBtn"
          screen={screen}
          frame="panels/button_last"
          {...at(106, 332)}
        />
        <PictureButton
          ref={nextMonthBtn}
          name="nextMonthBtn"
          screen={screen}
          frame="panels/button_next"
          {...at(644, 332)}
        />
      </Sheet>
      <Sheet name="top" edge="top">
        <node name="btnContent">
          <PictureButton name="btn_back" screen={screen} frame="panels/button_back" {...at(49, 48)} />
          <HeartCounter counter={heartDaoTime} />
          <CoinCounter />
          <PictureButton name="btn_set" screen={screen} frame="ui/button_settings" {...at(556, 48)} width={84} />
        </node>
      </Sheet>
      <MainButton name="btn_play" screen={screen} text="Play">
        <Widget bottom={60} />
        <Cost of="heart" x={222} y={52} />
        <Particles
          ref={playBtnEffect}
          frames={['panels/star']}
          burst={14}
          areaX={180}
          speed={[300, 620]}
          direction={[20, 160]}
          size={[30, 54]}
          spin={[-240, 240]}
          gravity={900}
        />
      </MainButton>
    </Full>
    <Full ref={aniMask} name="aniMask" active={false}>
      <BlockInput />
    </Full>
  </Full>
);
