import { call, FILL, type Label, Layout, ref, refs, ScrollView, type Sprite, Widget } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { Icon, PageGround, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors, TAB_BAR_HEIGHT, TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { BetweenBars } from '../pageLayout/BetweenBars';
import { BossFragment } from './BossFragment';
import { BossLevelItem } from './BossLevelItem';
import { EntryCount } from './EntryCount';
import type { EntryCounter } from './EntryCounter';

const CARD = { width: 714, height: 364 };
const PICTURE_Y = 44;
const CAPTION_Y = -122;

const [item, counter, spIcon] = [ref<BossLevelItem>(), ref<EntryCounter>(), ref<Sprite>()];
const [bossLevelItem, content, lockNode, unlockNode, ground] = refs(5);
const [lbTitle, lblLock] = refs<Label>(2);

const card = (
  <node ref={bossLevelItem} name="bossLevelItem" active={false} {...CARD}>
    <BossLevelItem ref={item} {...{ lockNode, lblLock, unlockNode, ground, spIcon, lbTitle, counter }} />
    <Picture ref={ground} frame="ui/panel_popup" {...CARD}>
      <Picture y={PICTURE_Y} frame="ui/panel" color={Colors.ink} width={696} height={254} />
      <Picture y={PICTURE_Y} frame="dungeon/bg1" sprite={spIcon} />
    </Picture>
    <Text x={-322} y={CAPTION_Y} size={42} align="left" label={lbTitle} />
    <node ref={lockNode} name="lockNode">
      <Icon icon="lock" y={PICTURE_Y} size={150} />
      <Text x={324} y={CAPTION_Y} size={30} align="right" label={lblLock} />
    </node>
    <TextButton
      ref={unlockNode}
      name="btnStart"
      x={226}
      y={CAPTION_Y - 8}
      width={226}
      height={76}
      hue="green"
      onClick={call(item, 'clickStart')}
    >
      <EntryCount counter={counter} />
    </TextButton>
  </node>
);

export default (
  <node name="BossFragment">
    <Widget {...FILL} />
    <BossFragment bossLevelItem={bossLevelItem} content={content} />
    <PageGround />
    <node>
      <BetweenBars />
      <node name="list">
        <Widget left={0} right={0} top={TOP_BAR_HEIGHT} bottom={TAB_BAR_HEIGHT} />
        <ScrollView content={content} />
        <node name="view" anchorY={1}>
          <Widget {...FILL} />
          <node ref={content} name="content" anchorY={1} width={CARD.width}>
            <Layout type="column" spacingY={6} paddingY={13} />
          </node>
        </node>
      </node>
    </node>
    {card}
  </node>
);
