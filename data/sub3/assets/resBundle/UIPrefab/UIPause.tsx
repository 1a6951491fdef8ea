import { type PictureName, ref } from '#engine';
import { UIPause } from '../../main/UI/UIPause';
import { type ButtonProps, Plate, Pressable, TextButton } from '../kit/buttons';
import type { ButtonColour } from '../kit/colours';
import { Cost } from '../kit/Cost';
import { CloseButton, Heading, Panel, popup } from '../kit/popup';
import { at, Full, Picture } from '../kit/sheet';
import { Switch, SWITCH_X, SwitchRow } from '../kit/switches';

const screen = ref<UIPause>();
const { opening, Popup } = popup(180);

const SymbolButton = ({
  icon,
  colour,
  children,
  ...button
}: ButtonProps & { icon: PictureName; colour: ButtonColour }) => (
  <Pressable width={240} height={100} {...button}>
    <Plate colour={colour} width={240} height={100} />
    <Picture frame={icon} y={5} />
    {children}
  </Pressable>
);

export default (
  <Full name="UIPause">
    <UIPause ref={screen} {...opening} />
    <Popup>
      <Panel top={350} bottom={1040} />
      <SwitchRow icon="ui/setting_music" text="Music" {...at(375, 498)} />
      <SwitchRow icon="ui/setting_sound" text="Sound" {...at(375, 618)} />
      <Switch name="btn_music" screen={screen} {...at(375 + SWITCH_X, 495)} />
      <Switch name="btn_sound" screen={screen} {...at(375 + SWITCH_X, 615)} />
      <SymbolButton name="btn_quit" screen={screen} icon="ui/icon_home" colour="red" {...at(240, 766)} />
      <SymbolButton name="btn_replay" screen={screen} icon="ui/icon_undo" colour="blue" {...at(510, 766)}>
        <Cost of="heart" x={94} y={34} scale={0.8} />
      </SymbolButton>
      <TextButton
        name="btn_resume"
        screen={screen}
        text="Continue"
        colour="gold"
        {...at(375, 910)}
        width={510}
        height={120}
      />
      <Heading text="PAUSE" y={346} />
      <CloseButton screen={screen} top={350} />
    </Popup>
  </Full>
);
