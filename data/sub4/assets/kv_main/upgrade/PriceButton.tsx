import { type Label, Layout, ref, type RefFor, type Sprite } from '#engine';
import { buttonPicture, FACE_LIFT, TextButton, type TextButtonProps } from '../../kv_res/kit/buttons';
import { Icon } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { PriceTag } from './PriceTag';

interface PriceButtonProps extends TextButtonProps {
  tag: RefFor<PriceTag>;
  size: number;
}

/** A button with an optional text, a coin and a price. The button is grey while the player cannot pay. */
export function PriceButton({ tag, size, text, ...button }: PriceButtonProps) {
  const [price, plate, area] = [ref<Label>(), ref<Sprite>(), ref()];
  const { hue, height } = button;
  return (
    <TextButton {...button} ref={area} plate={plate}>
      <PriceTag
        ref={tag}
        button={area}
        priceLabel={price}
        face={plate}
        canSF={buttonPicture(hue, height)}
        notSF={buttonPicture('grey', height)}
      />
      <node y={FACE_LIFT}>
        <Layout />
        {text !== undefined && <Text text={`${text}\u3000`} size={size} />}
        <node width={size * 1.75}>
          <Icon icon="coin" size={size * 2} />
        </node>
        <Text size={size} label={price} />
      </node>
    </TextButton>
  );
}
