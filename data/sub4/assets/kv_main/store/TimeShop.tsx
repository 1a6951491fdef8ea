import { call, type Label, Layout, type Node, type Ref, ref, type RefFor, refs, type Sprite } from '#engine';
import { buttonPicture, TextButton, TouchArea } from '../../kv_res/kit/buttons';
import { DebugOnly } from '../../kv_res/kit/DebugOnly';
import { Panel, Sunk } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { TIME_SHOP_WAYS } from '../../QoC/gifts/timeShop';
import { CardPlate } from '../collection/cells/CardPlate';
import { StoreTimeShopCtl } from './StoreTimeShopCtl';
import { TimeShopItem } from './TimeShopItem';

export const STORE_WIDTH = 712;

const PANEL = { width: STORE_WIDTH, height: 560 };
const CARD = { width: 222, height: 222 };
const HEADING_Y = 236;
const HUES = { share: 'violet', video: 'green', diamond: 'blue' } as const;

const placeOf = (index: number) => ({ x: 228 * ((index % 3) - 1), y: 90 - 228 * Math.floor(index / 3) });

function Gift({ index, item }: { index: number; item: Ref<TimeShopItem> }) {
  const way = TIME_SHOP_WAYS[index];
  const [content, receivedNode, costNode] = refs(3);
  const [icon, di] = refs<Sprite>(2);
  const [lbNumber, price] = refs<Label>(2);
  return (
    <node name={`gift${index}`} {...placeOf(index)}>
      <TimeShopItem
        ref={item}
        idx={index}
        isVideo={way === 'video'}
        isShare={way === 'share'}
        diaLable={way === 'diamond' ? price : null}
        {...{ content, receivedNode, costNode, icon, di, lbNumber }}
      />
      <TouchArea {...CARD} onClick={call(item, 'onClick')}>
        <CardPlate ref={content} {...CARD} di={di} windowHeight={130}>
          <Picture frame="icon/1" x={-10} y={32} width={116} height={116} sprite={icon} />
          <Text x={88} y={-10} size={32} align="right" label={lbNumber} />
        </CardPlate>
        <Picture ref={costNode} name="costNode" frame={buttonPicture(HUES[way], 62)} y={-68} width={200} height={62}>
          <node y={5}>
            <Layout />
            {way === 'video' && <Icon icon="video" size={70} />}
            {way === 'share' && [<Icon icon="share" size={46} />, <Text size={26} text="分享获取" />]}
            {way === 'diamond' && [<Icon icon="gem" size={52} />, <Text size={28} label={price} />]}
          </node>
        </Picture>
        <Picture ref={receivedNode} name="receivedNode" frame="ui/stamp" y={-50} width={194} height={68} angle={10}>
          <Text y={4} size={32} text="已领取" />
        </Picture>
      </TouchArea>
    </node>
  );
}

export function TimeShop({ shop }: { shop: Ref<StoreTimeShopCtl> }) {
  const items = refs<TimeShopItem>(TIME_SHOP_WAYS.length);
  const time = ref<Label>();
  return (
    <Panel name="timeShop" {...PANEL} active={false}>
      <StoreTimeShopCtl ref={shop} lbTime={time} items={items} />
      <Picture frame="ui/pill" y={HEADING_Y} width={350} height={48}>
        <Icon icon="clock" x={-156} size={62} />
        <Text name="lbTime" x={-108} width={268} size={26} align="left" label={time} />
      </Picture>
      <TextButton
        name="debugRefBtn"
        x={280}
        y={HEADING_Y}
        width={110}
        height={56}
        hue="violet"
        text="刷新"
        onClick={call(shop, 'debugRef')}
        behaviour={<DebugOnly />}
      />
      {items.map((item, index) => (
        <Gift index={index} item={item} />
      ))}
    </Panel>
  );
}

/** The locked time shop: empty shelves and the unlock condition. */
export const LockedTimeShop = ({ ref: node, hint }: { ref: RefFor<Node>; hint: RefFor<Label> }) => (
  <Panel ref={node} name="shopLock" {...PANEL}>
    <Text y={HEADING_Y} size={32} text="限时商店" />
    {TIME_SHOP_WAYS.map((_, index) => (
      <Sunk {...placeOf(index)} width={CARD.width - 8} height={CARD.height - 8}>
        <Icon icon="cards" size={130} opacity={50} grey />
      </Sunk>
    ))}
    <Picture frame="ui/plate_blue" y={-24} width={520} height={104}>
      <Icon icon="lock" x={-202} y={6} size={84} />
      <Text x={34} y={6} width={390} size={32} color={Colors.amount} label={hint} />
    </Picture>
  </Panel>
);
