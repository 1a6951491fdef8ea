import { Mask, ref, refs, type Sprite } from '#engine';
import { UIBuyTheme } from '../../main/UI/UIBuyTheme';
import { Plate, Pressable } from '../kit/buttons';
import { CoinOffer } from '../kit/CoinOffer';
import { INK, TEXT_RIM } from '../kit/colours';
import { CloseButton, Heading, Panel, popup } from '../kit/popup';
import { at, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIBuyTheme>();
const { opening, Popup } = popup();
const board = ref();
const view = ref<Sprite>();
const [tiles, faces] = [refs<Sprite>(15), refs<Sprite>(15)];

export default (
  <Full name="UIBuyTheme">
    <UIBuyTheme ref={screen} {...{ ...opening, board, view, tiles, faces }} />
    <Popup>
      <Panel top={330} bottom={980} />
      <Picture frame="panels/patch" color={INK} {...at(375, 585)} width={212} height={207} scale={1.5} />
      <Picture name="spr_img" frame={null} {...at(375, 585)} width={304} height={296} />
      <Picture ref={board} frame="panels/patch" color={INK} {...at(375, 585)} width={350} height={216} scale={1.5}>
        <node width={334} height={200}>
          <Mask />
          <Picture frame={null} sprite={view} y={148} scale={0.445} />
        </node>
        {tiles.map((sprite, place) => (
          <Picture
            frame={null}
            sprite={sprite}
            x={66 * ((place % 5) - 2)}
            y={66 * (1 - Math.floor(place / 5))}
            scale={0.66}
          >
            <Picture frame={null} sprite={faces[place]} />
          </Picture>
        ))}
      </Picture>
      <Pressable name="btn_buy" screen={screen} {...at(375, 846)} width={400} height={120}>
        <Plate name="Background" colour="green" width={400} height={120}>
          <Picture frame="rewards/prize_coin" x={-92} y={6} scale={0.5} />
          <Text name="lab_cost" size={64} rim={TEXT_RIM.green} x={46} y={7} />
        </Plate>
      </Pressable>
      <CoinOffer screen={screen} {...at(375, 1090)} />
      <Heading text="SKIN" y={326} />
      <CloseButton screen={screen} top={330} />
    </Popup>
  </Full>
);
