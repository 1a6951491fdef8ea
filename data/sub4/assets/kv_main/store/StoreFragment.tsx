import { call, DESIGN_WIDTH, FILL, type Label, Layout, ref, refs, ScrollView, type Sprite, Widget } from '#engine';
import { StoreDiamondItem } from '../../kv_main_js/store/StoreDiamondItem';
import { StoreFragment } from '../../kv_main_js/store/StoreFragment';
import type { StoreTimeShopCtl } from '../../kv_main_js/store/StoreTimeShopCtl';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Panel } from '../../kv_res/kit/panels';
import { Icon, PageGround, Picture } from '../../kv_res/kit/Picture';
import { DarkText, Text } from '../../kv_res/kit/Text';
import { Colors, TAB_BAR_HEIGHT, TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { FloatAnim } from '../../QoLibs/widgets/FloatAnim';
import { BetweenBars } from '../upgrade/BetweenBars';
import { LockedTimeShop, STORE_WIDTH, TimeShop } from './TimeShop';

const GAP = 12;
const TIP_LINES = ['一大波免费', '奖励来袭，', '快来领取！'];

function Offer() {
  const item = ref<StoreDiamondItem>();
  const [lblVideoNum, lblPrice, lblDiamondNum] = refs<Label>(3);
  const [spIcon, rowPlate, buttonPlate] = refs<Sprite>(3);
  const [videoNode, btnBuy, rewardTip] = refs(3);
  return (
    <Panel width={STORE_WIDTH} height={164} sprite={rowPlate} active={false}>
      <StoreDiamondItem
        ref={item}
        {...{ lblVideoNum, lblPrice, lblDiamondNum, spIcon, rowPlate, buttonPlate, videoNode, btnBuy, rewardTip }}
      />
      <Picture frame="ui/disc" x={-272} y={5} width={128} height={128} color="#ffffff22" />
      <Picture x={-272} y={5} sprite={spIcon} />
      <Icon icon="gem" x={-172} y={5} size={62} />
      <Text x={-142} y={5} width={88} size={44} align="left" label={lblDiamondNum} />
      <Text x={44} y={5} size={28} color={Colors.lilac} label={lblVideoNum} />
      <TextButton
        ref={btnBuy}
        name="btnBuy"
        x={242}
        y={4}
        width={192}
        height={100}
        hue="green"
        text=""
        size={36}
        label={lblPrice}
        plate={buttonPlate}
        onClick={call(item, 'onBtnBuy')}
      >
        <VideoMark ref={videoNode} y={FACE_LIFT} size={92} />
      </TextButton>
      <Picture ref={rewardTip} name="rewardTip" frame="ui/bubble" x={38} y={2} width={178} height={120} active={false}>
        <FloatAnim timer={1.2} distance={6} />
        <Picture frame="ui/bubble_tail" x={97} angle={90} />
        {TIP_LINES.map((text, line) => (
          <DarkText
            x={line ? 6 : 0}
            y={32 - 30 * line}
            size={25}
            color={line === 2 ? Colors.red : Colors.brown}
            text={text}
          />
        ))}
      </Picture>
    </Panel>
  );
}

const [content, offers, shopLock] = refs(3);
const shop = ref<StoreTimeShopCtl>();
const lockHint = ref<Label>();

export const StoreFragmentPrefab = (
  <node name="StoreFragment">
    <Widget {...FILL} />
    <StoreFragment ndDiamondContent={offers} timeShopCtl={shop} ndShopLock={shopLock} lblShopLock={lockHint} />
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
        </node>
      </node>
    </node>
  </node>
);
