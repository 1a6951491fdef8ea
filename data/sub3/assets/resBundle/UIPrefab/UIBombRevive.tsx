import { ref } from '#engine';
import { UIBombRevive } from '../../main/UI/UIBombRevive';
import { MainButton, QuietButton } from '../kit/buttons';
import { Heading, Panel, popup } from '../kit/popup';
import { at, Full, Picture } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UIBombRevive>();
const { opening, Popup } = popup();
const digits = ([0, 1, 2, 3, 4, 5] as const).map((value) => `bombRevive/digit${value}` as const);

export default (
  <Full name="UIBombRevive">
    <UIBombRevive ref={screen} arrDaoTimeImg={digits} {...opening} />
    <Popup>
      <Panel top={320} bottom={1040} />
      <Picture frame="bombRevive/blast" {...at(375, 606)} />
      <Picture name="spr_daoTime" frame="bombRevive/digit5" {...at(375, 616)} scale={0.9} />
      <Text text="Bomb exploded!" size={42} {...at(375, 864)} width={510} />
      <Picture name="jdt" frame="front/bar" {...at(375, 950)} width={500} height={54}>
        <Picture name="spr_barSprite" frame="front/bar_fill" width={486} height={40} />
      </Picture>
      <Heading text="CONTINUE?" y={316} width={600} />
      <QuietButton name="btn_close" screen={screen} text="No,thanks" />
      <MainButton name="btn_ad" screen={screen} text="Continue" video />
    </Popup>
  </Full>
);
