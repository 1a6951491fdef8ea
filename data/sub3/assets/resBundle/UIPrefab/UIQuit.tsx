import { ref } from '#engine';
import { UIQuit } from '../../main/UI/UIQuit';
import { TextButton } from '../kit/buttons';
import { CloseButton, Panel, Plaque, popup } from '../kit/popup';
import { at, Figure, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIQuit>();
const { opening, Popup } = popup();
const answer = { screen, width: 240, height: 104 };

export default (
  <Full name="UIQuit">
    <UIQuit ref={screen} {...opening} />
    <Popup>
      <Panel top={330} bottom={1040} />
      <Picture frame="panels/halo" {...at(375, 572)} />
      <Figure figure="cast/guowang" animation="die_jiesuan" {...at(412, 680)} scale={1.15} />
      <Text text="Do you give up the game?" size={38} {...at(375, 778)} width={520} />
      <TextButton name="btn_yes" text="YES" colour="red" {...at(240, 912)} {...answer} />
      <TextButton name="btn_no" text="NO" colour="green" {...at(510, 912)} {...answer} />
      <Plaque {...at(375, 338)} width={440} />
      <Text name="lab_level" size={46} rim {...at(375, 334)} width={370} />
      <CloseButton screen={screen} top={330} />
    </Popup>
  </Full>
);
