import { type PictureName, type PrefabChildren, ref, type Sprite } from '#engine';
import { PropEnum } from '../../main/Game/props';
import { propsOf, type Reward } from '../../main/Game/widgets/Reward';
import { AMOUNT_LABELS, SignItem } from '../../main/Game/widgets/SignItem';
import { SIGN_REWARDS, UISign } from '../../main/UI/UISign';
import { MainButton } from '../kit/buttons';
import { DARK } from '../kit/colours';
import { CloseButton, Heading, Panel, popup } from '../kit/popup';
import { PRIZE_PICTURES } from '../kit/prizes';
import { at, Figure, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UISign>();
const dayLayout = ref();
const { opening, Popup } = popup();

const gift = SIGN_REWARDS.at(-1)!;
const HEIGHT = 208;
const HEAD = 50;

interface CardProps {
  x: number;
  y: number;
  width: number;
  children: PrefabChildren;
}

function DayCard({ x, y, width, children }: CardProps) {
  const bg = ref<Sprite>();
  const head = { frame: 'panels/cap', y: (HEIGHT - HEAD) / 2, width, height: HEAD } as const;
  return (
    <node name="day" {...at(x, y)} width={width} height={HEIGHT}>
      <SignItem sheet={screen} bg={bg} arrBgSpf={['ui/row', 'panels/row_picked']} />
      <Picture frame="ui/row" sprite={bg} width={width + 8} height={HEIGHT + 8} />
      <Picture {...head} color="#8a55e0" />
      <node name="today">
        <Picture frame="panels/ring_gold" width={width + 30} height={HEIGHT + 30} />
        <Picture {...head} color="#ff4d62" />
      </node>
      <Text name="lbDay" size={29} color="#ffffff" y={head.y - 1} width={width - 30} />
      {children}
      <Picture name="mask" frame="panels/patch" color={DARK} opacity={115} width={width} height={HEIGHT} />
      <Picture name="finish" frame="panels/tick" y={-2} />
    </node>
  );
}

/** Each of the first six days pays one kind of prize. */
function plainDay(reward: Reward, day: number) {
  const prop = propsOf(reward).at(0)?.[0];
  const picture: PictureName = prop === undefined ? 'rewards/prize_coin' : PRIZE_PICTURES[prop];
  return (
    <DayCard x={193 + 182 * (day % 3)} y={452 + 230 * Math.floor(day / 3)} width={164}>
      <Picture frame={picture} y={2} scale={0.6} />
      <Text name={prop === undefined ? 'coin' : AMOUNT_LABELS[prop]} size={38} y={-69} />
    </DayCard>
  );
}

export default (
  <Full name="UISign">
    <UISign ref={screen} dayLayout={dayLayout} {...opening} />
    <Popup>
      <Panel top={250} bottom={1076} width={626} />
      <node ref={dayLayout} name="dayLayout">
        {SIGN_REWARDS.slice(0, 6).map(plainDay)}
        <DayCard x={375} y={912} width={528}>
          <Picture frame="rewards/prize_coin" x={-170} y={2} scale={0.6} />
          <Text text={`×${gift.coin}`} size={38} x={-170} y={-69} />
          <Picture frame="rewards/prize_frozen" x={170} y={2} scale={0.6} />
          <Text text={`×${gift.props[PropEnum.addAiXin]}`} size={38} x={170} y={-69} />
          <Figure name="lihe" figure="rewards/gift" animation="close" y={-34} scale={0.68} />
          <Figure name="lihekai" figure="rewards/gift" animation="stand01" y={-44} scale={0.54} />
        </DayCard>
      </node>
      <Heading text="SIGN IN" y={226} width={630} />
      <CloseButton screen={screen} top={296} x={314} />
      <MainButton name="btn_get" screen={screen} text="Claim" />
    </Popup>
  </Full>
);
