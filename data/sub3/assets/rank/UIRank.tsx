import { type Button, ref, refs } from '#engine';
import { FriendView } from '../main/UI/rank/FriendView';
import type { RankChild } from '../main/UI/rank/RankChild';
import { TipJiazai } from '../main/UI/rank/TipJiazai';
import { UIRank } from '../main/UI/UIRank';
import { type ButtonProps, Plate, Pressable } from '../resBundle/kit/buttons';
import { type ButtonColour, TEXT_RIM } from '../resBundle/kit/colours';
import { CloseButton, Heading, Panel, popup } from '../resBundle/kit/popup';
import { RankList, RankRow } from '../resBundle/kit/rankList';
import { at, Figure, Full, Picture } from '../resBundle/kit/sheet';
import { Tab } from '../resBundle/kit/tabs';
import { Text } from '../resBundle/kit/Text';

const screen = ref<UIRank>();
const list = ref<UIRank['loopScr']>();
const self = ref<RankChild>();
const [friendTab, wordTab] = refs<Button>(2);
const { opening, Popup } = popup(228);

/** A button with two captions, of which `UIRank` picks one at each opening. */
const TwoFaced = ({ faces, colour, ...button }: ButtonProps & { faces: string[]; colour: ButtonColour }) => (
  <Pressable width={280} height={110} {...button}>
    {faces.map((text) => (
      <Plate colour={colour} width={280} height={110}>
        <Text text={text} size={text.length > 4 ? 38 : 48} rim={TEXT_RIM[colour]} y={6} />
      </Plate>
    ))}
  </Pressable>
);

export default (
  <Full name="UIRank">
    <UIRank ref={screen} loopScr={list} {...{ self, friendTab, wordTab }} {...opening} />
    <Popup>
      <Panel top={330} bottom={1300} width={670} />
      <node name="nod_friend">
        {/* The podium shows until the platform's picture covers it. */}
        <Picture frame="rank/podium" {...at(375, 738)}>
          <Figure figure="cast/guowang" animation="idle" x={-186} y={-126} scale={0.8} />
          <Figure figure="cast/gongzhu" animation="idle" x={186} y={-176} scale={0.8} />
          <Figure figure="cast/meinv" animation="victory_jiesuan" y={-46} scale={0.9} />
          <Picture name="friendView" frame={null} width={598} height={710}>
            <FriendView />
          </Picture>
        </Picture>
        <TwoFaced
          name="btn_share"
          screen={screen}
          colour="blue"
          faces={['炫耀排行', '看看好友在哪']}
          {...at(224, 1180)}
        />
        <TwoFaced name="btn_start" screen={screen} colour="gold" faces={['我不服', '挑战冲榜']} {...at(526, 1180)} />
      </node>
      <node name="nod_word">
        <node name="nod_wordNoDataTip" {...at(375, 800)}>
          <Picture frame="panels/halo" y={110}>
            <Picture frame="rank/trophy" />
          </Picture>
          <Text text="暂无数据，玩一把 即可上榜！" size={38} y={-110} />
        </node>
        <node name="wordview">
          <node name="ScrollView" {...at(375, 748)}>
            <RankList list={list} height={740} />
            <Picture name="nod_mask" frame="white" color="#fff3d6" width={600} height={740}>
              <TipJiazai />
              <Picture name="jiazai" frame="panels/spinner" />
            </Picture>
          </node>
        </node>
        <RankRow name="self" row={self} isOwn {...at(375, 1196)}>
          <Picture frame="white" color="#d98a3d" y={74} width={618} height={6} />
        </RankRow>
      </node>
      <Tab name="btnChangeFriend" button={friendTab} screen={screen} text="好友排行" {...at(206, 304)} />
      <Tab name="btnChangeWord" button={wordTab} screen={screen} text="世界排行" {...at(500, 304)} />
      <Heading text="本周排名" y={160} width={470} />
      <CloseButton name="btnClose" screen={screen} top={330} x={320} zIndex={2} />
    </Popup>
  </Full>
);
