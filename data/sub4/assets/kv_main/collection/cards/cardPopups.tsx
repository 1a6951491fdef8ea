// The popups of the card page: one card, the odds of a draw, and the sum of all bonuses.
import { call, type Label, Layout, type NodeProps, ref, type RefFor, refs } from '#engine';
import { TextButton } from '../../../kv_res/kit/buttons';
import { Row, Slate } from '../../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../../kv_res/kit/PopupFrame';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { CARD_QUALITY_ORDER, CardStatType } from '../../../QoC/rows/itemRows';
import type { CustomButton } from '../../../QoLibs/widgets/CustomButton';
import { BonusRow } from '../cells/BonusRow';
import { CardCell } from '../cells/cells';
import type { DrawCardItem } from '../cells/DrawCardItem';
import { LevelBadge } from '../cells/LevelBadge';
import { CARD_QUALITIES } from '../itemKinds';
import { CallProbabilityPopup } from './CallProbabilityPopup';
import { CardAttributePopup } from './CardAttributePopup';
import { CardInfoPopup } from './CardInfoPopup';

const LEFT = -POPUP_INNER_WIDTH / 2;

function Bonus({ row, ...node }: NodeProps & { row: RefFor<BonusRow> }) {
  const [cur, curDes, next, des] = refs<Label>(4);
  return (
    <Row {...node} width={POPUP_INNER_WIDTH} height={112}>
      <BonusRow ref={row} {...{ cur, curDes, next, des }} />
      <Text name="curDes" x={-148} y={26} size={24} color={Colors.lilac} label={curDes} />
      <Text name="cur" x={-148} y={-15} size={40} label={cur} />
      <Picture frame="ui/arrow_right" y={3} width={60} height={60} />
      <Text name="des" x={148} y={26} size={24} color={Colors.lilac} label={des} />
      <Text name="next" x={148} y={-15} size={40} color="#58f158" label={next} />
    </Row>
  );
}

function CardInfo() {
  const [popup, item, upgradeBtn] = [ref<CardInfoPopup>(), ref<DrawCardItem>(), ref<CustomButton>()];
  const [titleLabel, qualityLabel, desLabel] = refs<Label>(3);
  const [extra1, extra2] = refs<BonusRow>(2);
  const detail = { ref: item, titleLabel, qualityLabel, desLabel, upgradeBtn, extra1, extra2 };
  return (
    <node name="CardInfoPopup">
      <CardInfoPopup ref={popup} item={item} />
      <PopupFrame height={790} title="卡牌详情" onClose={call(popup, 'removeUI')} silentClose>
        <CardCell x={LEFT + 108} y={182} scale={1.25} detail={detail} />
        <Text x={-18} y={288} width={286} size={46} align="left" label={titleLabel} />
        <Slate x={42} y={218} width={124} height={60}>
          <Text size={30} label={qualityLabel} />
        </Slate>
        <Text x={-18} y={122} width={286} wrap size={28} align="left" color={Colors.lilac} label={desLabel} />
        <node y={-100}>
          <Layout type="column" spacingY={6} />
          <Bonus name="extra1" row={extra1} />
          <Bonus name="extra2" row={extra2} />
        </node>
        <TextButton
          name="btnUpgrade"
          y={-300}
          width={POPUP_INNER_WIDTH}
          height={112}
          hue="green"
          text="升级"
          sound={null}
          button={upgradeBtn}
          onClick={call(popup, 'onBtnUpgrade')}
        />
      </PopupFrame>
    </node>
  );
}

function CallProbability() {
  const [popup, level] = [ref<CallProbabilityPopup>(), ref<Label>()];
  const rates = refs<Label>(CARD_QUALITY_ORDER.length);
  return (
    <node name="CallProbabilityPopup">
      <CallProbabilityPopup ref={popup} level={level} rates={rates} />
      <PopupFrame height={690} title="召唤概率" onClose={call(popup, 'removeUI')} silentClose>
        <Text x={-62} y={226} text="等级" size={40} />
        <LevelBadge name="等级值" x={52} y={224} label={level} />
        {CARD_QUALITY_ORDER.map((quality, index) => (
          <Picture frame={`ui/plate_quality${quality}`} y={98 - 116 * index} width={POPUP_INNER_WIDTH} height={110}>
            <Text x={LEFT + 40} y={6} text={CARD_QUALITIES[quality].name} size={40} align="left" />
            <Text
              name={`${CARD_QUALITIES[quality].name}数值`}
              x={-LEFT - 40}
              y={6}
              size={42}
              align="right"
              label={rates[index]}
            />
          </Picture>
        ))}
      </PopupFrame>
    </node>
  );
}

const BonusLine = ({ icon }: { icon: IconName }) => (
  <Row width={POPUP_INNER_WIDTH} height={100}>
    <Icon icon={icon} x={LEFT + 58} y={3} size={80} />
    <Text x={LEFT + 112} y={3} width={400} size={36} align="left" color={Colors.amount} />
  </Row>
);

const BONUS_LINES = {
  [CardStatType.WEAPON_ATTACK]: <BonusLine icon="sword" />,
  [CardStatType.WEAPON_HP]: <BonusLine icon="wagon" />,
  [CardStatType.ROLE_HP]: <BonusLine icon="heart" />,
  [CardStatType.FOOD_SPEED]: <BonusLine icon="bean" />,
  [CardStatType.COIN]: <BonusLine icon="coin" />,
};

function CardAttribute() {
  const popup = ref<CardAttributePopup>();
  const [layoutVal, noneTip] = refs(2);
  return (
    <node name="CardAttributePopup">
      <CardAttributePopup ref={popup} layoutVal={layoutVal} lines={BONUS_LINES} noneTip={noneTip} />
      <PopupFrame height={630} title="总属性" hue="violet" onClose={call(popup, 'removeUI')} silentClose>
        <node ref={layoutVal} name="layoutVal" y={250} anchorY={1}>
          <Layout type="column" spacingY={6} />
        </node>
        <Text ref={noneTip} text="获得卡牌后，加成会汇总在这里" size={30} color={Colors.lilac} />
      </PopupFrame>
    </node>
  );
}

export const CardInfoPopupPrefab = <CardInfo />;
export const CallProbabilityPopupPrefab = <CallProbability />;
export const CardAttributePopupPrefab = <CardAttribute />;
