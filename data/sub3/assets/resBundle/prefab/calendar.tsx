import { type Label, type Point, ref, refs, type Sprite } from '#engine';
import { CalendarPageNode } from '../../main/Object/CalendarPageNode';
import { DateBtnNode } from '../../main/Object/DateBtnNode';
import { Pressable } from '../kit/buttons';
import { INK } from '../kit/colours';
import { Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

export const DAY_PITCH = { x: 86, y: 92 };

export function dateBtnNode(place?: Point) {
  const cell = ref<DateBtnNode>();
  const tile = ref<Sprite>();
  const [dateBtn, showChoose, isComplete] = refs(3);
  const [dateLabel, dateLabel2] = refs<Label>(2);
  return (
    <node name="dateBtnNode" {...place}>
      <DateBtnNode
        ref={cell}
        arrColor={['#8d93b4', INK]}
        {...{ dateBtn, tile, showChoose, isComplete, dateLabel, dateLabel2 }}
      />
      <Pressable ref={dateBtn} name="dateBtn" screen={cell} instant width={DAY_PITCH.x} height={DAY_PITCH.y}>
        <Picture frame="panels/tile_plain" sprite={tile} scale={0.85} />
        <Text label={dateLabel} size={36} y={4} />
        <Picture ref={showChoose} name="showChoose" frame="panels/ring_gold" width={106} height={106}>
          <Picture frame="panels/tile_picked" scale={0.93} />
          <Text label={dateLabel2} size={42} y={4} />
        </Picture>
        <Picture ref={isComplete} name="isComplete" frame="panels/star" y={3} />
      </Pressable>
    </node>
  );
}

/** A month page. Its origin is the middle of the first week's row. */
export const calendarPageNode = (
  <node name="calendarPageNode">
    <CalendarPageNode />
    {Array.from({ length: 42 }, (_, place) =>
      dateBtnNode({ x: ((place % 7) - 3) * DAY_PITCH.x, y: -Math.floor(place / 7) * DAY_PITCH.y }),
    )}
  </node>
);
