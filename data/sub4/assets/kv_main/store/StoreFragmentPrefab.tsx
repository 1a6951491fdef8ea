import { call, DESIGN_WIDTH, FILL, type Label, Layout, ref, refs, ScrollView, type Sprite, Widget } from '#engine';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Panel } from '../../kv_res/kit/panels';
import { Icon, PageGround, Picture } from '../../kv_res/kit/Picture';
import { DarkText, Text } from '../../kv_res/kit/Text';
import { Colors, TAB_BAR_HEIGHT, TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { FloatAnim } from '../../QoLibs/widgets/FloatAnim';
import { BetweenBars } from '../pageLayout/BetweenBars';
import { StoreDiamondItem } from './StoreDiamondItem';
import { StoreFragment } from './StoreFragment';
import type { StoreTimeShopCtl } from './StoreTimeShopCtl';
import { LockedTimeShop, STORE_WIDTH, TimeShop } from './TimeShop';

const GAP = 12;
/** With these heights the whole page fits on a screen of 750 x 1334. */
const OFFER_HEIGHT = 128;
const SPEED_HEIGHT = 114;
const ICON_X = -272;
const BUTTON = { x: 242, y: 4, width: 192, height: 90 };
const TIP_LINES = ['一大波免费', '奖励来袭，', '快来领取！'];

function Offer() {
  const item = ref<StoreDiamondItem>();
  const [lblVideoNum, lblPrice, lblDiamondNum] = refs<Label>(3);
  const [spIcon, rowPlate, buttonPlate] = refs<Sprite>(3);
  const [videoNode, btnBuy, rewardTip] = refs(3);
  return (
    <Panel width={STORE_WIDTH} height={OFFER_HEIGHT} sprite={rowPlate} active={false}>
      <StoreDiamondItem
        ref={item}
        {...{ lblVideoNum, lblPrice, lblDiamondNum, spIcon, rowPlate, buttonPlate, videoNode, btnBuy, rewardTip }}
      />
      <Picture frame="ui/disc" x={ICON_X} y={4} width={108} height={108} color="#ffffff22" />
      <Picture frame="store/1" x={ICON_X} y={4} scale={0.9} sprite={spIcon} />
      <Icon icon="gem" x={-172} y={5} size={62} />
      <Text x={-142} y={5} width={88} size={44} align="left" label={lblDiamondNum} />
      <Text x={44} y={5} size={28} color={Colors.lilac} label={lblVideoNum} />
      <TextButton
        ref={btnBuy}
        name="btnBuy"
        {...BUTTON}
        hue="green"
        text=""
        size={36}
        label={lblPrice}
        plate={buttonPlate}
        onClick={call(item, 'onBtnBuy')}
      >
        <VideoMark ref={videoNode} y={FACE_LIFT} size={92} />
      </TextButton>
      <Picture ref={rewardTip} name="rewardTip" frame="ui/bubble" x={38} y={2} width={178} height={112} active={false}>
        <FloatAnim timer={1.2} distance={6} />
        <Picture frame="ui/bubble_tail" x={97} angle={90} />
        {TIP_LINES.map((text, line) => (
          <DarkText
            x={line ? 6 : 0}
            y={30 - 28 * line}
            size={24}
            color={line === 2 ? Colors.red : Colors.brown}
            text={text}
          />
        ))}
      </Picture>
    </Panel>
  );
}

const page = ref<StoreFragment>();
const [content, offers, shopLock] = refs(3);
const shop = ref<StoreTimeShopCtl>();
const lockHint = ref<Label>();

/** Double speed in every battle. It is not on sale yet, so its button is grey. */
const ForeverSpeed = () => (
  <Picture name="ndForeverSpeed" frame="ui/plate_blue" width={STORE_WIDTH} height={SPEED_HEIGHT}>
    <Icon icon="speed" x={ICON_X} y={4} size={112} />
    <Text x={-202} y={4} size={40} align="left" text="永久加速" />
    <TextButton
      {...BUTTON}
      height={80}
      hue="violet"
      text="X2.0"
      size={40}
      grey
      onClick={call(page, 'onBuyForeverSpeed')}
    />
  </Picture>
);

export const StoreFragmentPrefab = (
  <node name="StoreFragment">
    <Widget {...FILL} />
    <StoreFragment
      ref={page}
      ndDiamondContent={offers}
      timeShopCtl={shop}
      ndShopLock={shopLock}
      lblShopLock={lockHint}
    />
    <PageGround />
    <node>
      <BetweenBars />
      <node name="shelves" width={DESIGN_WIDTH}>
        <Widget top={TOP_BAR_HEIGHT} bottom={TAB_BAR_HEIGHT} />
        <ScrollView content={content} />
        <node ref={content} width={DESIGN_WIDTH} anchorY={1}>
          <Widget top={0} />
          <Layout type="column" spacingY={GAP} paddingY={GAP} />
          <TimeShop shop={shop} />
          <LockedTimeShop ref={shopLock} hint={lockHint} />
          <node ref={offers} name="offers" width={STORE_WIDTH}>
            <Layout type="column" spacingY={GAP} />
            <Offer />
          </node>
          <ForeverSpeed />
        </node>
      </node>
    </node>
  </node>
);
