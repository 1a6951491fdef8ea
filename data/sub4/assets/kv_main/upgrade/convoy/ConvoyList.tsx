import {
  call,
  type NodeProps,
  type Particles,
  ref,
  type RefFor,
  refs,
  type RefTo,
  Skeleton,
  type Sprite,
} from '#engine';
import { Sparks } from '../../../kv_res/kit/bursts';
import { TouchArea } from '../../../kv_res/kit/buttons';
import { Icon, Picture } from '../../../kv_res/kit/Picture';
import type { Chariot } from '../../../kv_res/theme/Chariot';
import { Chassis } from '../../../kv_res/theme/Chassis';
import { PriceButton } from '../PriceButton';
import type { PriceTag } from '../PriceTag';
import type { UpgradeGuides } from '../UpgradeGuides';
import { CarBoxItem } from './CarBoxItem';
import { CAR_Y, CarUnlock } from './CarUnlock';

const FLOOR_X = -229;
const CARD_X = 161;
/** The x of a row's price button, grip or arrows. */
const CONTROL_X = 241;

function CarRow({ index, item, list }: { index: number; item: RefFor<CarBoxItem>; list: RefTo<CarUnlock> }) {
  const [floor, battery, plate, inset, equipSprite] = refs<Sprite>(5);
  const [car, selectedNode, grip, tick] = refs(4);
  const [priceTag, sparks] = [ref<PriceTag>(), ref<Particles>()];
  return (
    <node name={`car${index + 1}`} y={CAR_Y[index]} width={720} height={CAR_Y[1] - CAR_Y[0]}>
      <CarBoxItem
        ref={item}
        {...{ car, floor, battery, plate, inset, equipSprite, selectedNode, grip, tick, priceTag, sparks }}
      />
      <node ref={car} x={FLOOR_X}>
        <Picture sprite={floor} scale={1.1} />
        <Picture sprite={battery} scale={1.1} />
      </node>
      <Picture ref={selectedNode} active={false} frame="ui/glow" x={CARD_X} y={-1} width={402} height={160} />
      <Picture sprite={plate} frame="ui/plate_off" x={CARD_X} y={-1} width={382} height={141} />
      <Picture sprite={inset} frame="ui/inset" x={62} y={5} width={150} height={96} />
      <Picture sprite={equipSprite} x={66} y={5} scale={1.05} />
      <Picture ref={grip} frame="ui/grip" x={CONTROL_X} y={3} />
      <Picture ref={tick} frame="ui/done" x={CONTROL_X} y={4} scale={0.8} />
      <PriceButton
        name="unlockBtn"
        tag={priceTag}
        x={CONTROL_X + 2}
        y={4}
        width={190}
        height={89}
        hue="green"
        size={32}
        onClick={call(list, 'onBtnUnlock', String(index))}
      />
      <Sparks particles={sparks} x={FLOOR_X + 60} scale={1.6} />
    </node>
  );
}

/** The convoy drawn as a list: each of its three floors is a row, with the weapon's card at the right. */
export function ConvoyList({ guides, ...node }: NodeProps & { guides: RefTo<UpgradeGuides> }) {
  const [list, chariot, deck, hero] = [ref<CarUnlock>(), ref<Chariot>(), ref<Sprite>(), ref<Skeleton>()];
  const carList = refs<CarBoxItem>(3);
  const [arrows, moveTip] = refs(2);
  const jtNodes = refs(2);
  return (
    <node name="CarUnlock" {...node}>
      <CarUnlock ref={list} {...{ carList, arrows, jtNodes, moveTip, chariot, hero, guides }} />
      <node x={FLOOR_X - 14} y={CAR_Y[0] + 44} scale={0.86}>
        <Chassis ref={chariot} che04={deck} y={50} />
      </node>
      <node name="cars">
        {carList.map((item, index) => (
          <CarRow index={index} item={item} list={list} />
        ))}
      </node>
      <node name="hero" x={FLOOR_X} y={CAR_Y[2] + 121} scale={1.1}>
        <node x={-8} y={-50}>
          <Skeleton ref={hero} />
        </node>
        <Picture sprite={deck} />
      </node>
      <node ref={arrows} name="arrows" x={CONTROL_X} y={4} active={false}>
        <TouchArea ref={jtNodes[0]} name="btnUp" x={-44} width={88} height={120} onClick={call(list, 'onBtnUp')}>
          <Picture frame="ui/arrow_up" grey opacity={110} />
          <Picture name="enable" frame="ui/arrow_up" />
        </TouchArea>
        <TouchArea ref={jtNodes[1]} name="btnDown" x={44} width={88} height={120} onClick={call(list, 'onBtnDown')}>
          <Picture frame="ui/arrow_down" grey opacity={110} />
          <Picture name="enable" frame="ui/arrow_down" />
        </TouchArea>
      </node>
      <node ref={moveTip} name="moveTip" x={-80} y={CAR_Y[2]} active={false}>
        <Icon icon="hand" size={110} y={-40} />
      </node>
    </node>
  );
}
