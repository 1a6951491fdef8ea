import { ref } from '#engine';
import { HEARTS_PER_VIDEO, UIAddHeart } from '../../main/UI/UIAddHeart';
import { MainButton } from '../kit/buttons';
import { TEXT_RIM } from '../kit/colours';
import { CloseButton, Heading, Panel, popup } from '../kit/popup';
import { at, Figure, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIAddHeart>();
const { opening, Popup } = popup(228);

export default (
  <Full name="UIAddHeart">
    <UIAddHeart ref={screen} {...opening} />
    <Popup>
      <Panel top={580} bottom={1046} />
      <Figure figure="cast/gongzhu" animation="die_jiesuan" {...at(424, 594)} scale={1.36} />
      <Picture frame="panels/halo" {...at(375, 812)} />
      <Picture frame="panels/heart_large" {...at(375, 816)} />
      <Text text={`+${HEARTS_PER_VIDEO}`} size={108} rim={TEXT_RIM.blue} {...at(372, 808)} />
      <Heading text="Refill" y={240} width={660} />
      <CloseButton screen={screen} top={580} />
      <MainButton name="btn_ad" screen={screen} text="Get" video />
    </Popup>
  </Full>
);
