import { ref } from '#engine';
import { UIWinRank } from '../../main/UI/UIWinRank';
import { CloseButton, Heading, Panel, popup } from '../kit/popup';
import { RankList } from '../kit/rankList';
import { at, Full } from '../kit/sheet';

const screen = ref<UIWinRank>();
const list = ref<UIWinRank['loopScr']>();
const { opening, Popup } = popup();

export default (
  <Full name="UIWinRank">
    <UIWinRank ref={screen} loopScr={list} {...opening} />
    <Popup>
      <Panel top={210} bottom={1250} width={670} />
      <RankList list={list} {...at(375, 753)} height={920} />
      <Heading text="排行榜" y={200} />
      <CloseButton name="btnClose" screen={screen} top={210} />
    </Popup>
  </Full>
);
