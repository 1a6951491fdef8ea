import { FILL, type Label, Layout, type PictureName, ref, refs, ScrollView, type Sprite, Widget } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { ThemeItem } from '../../main/Game/widgets/ThemeItem';
import { TopInfo } from '../../main/Game/widgets/TopInfo';
import { Translated } from '../../main/UI/lettering/Translated';
import { UITheme } from '../../main/UI/UITheme';
import { PictureButton } from '../kit/buttons';
import { CoinOffer } from '../kit/CoinOffer';
import { Frame } from '../kit/panels';
import { Full, Picture, Sheet } from '../kit/sheet';
import { Tab } from '../kit/tabs';
import { Text } from '../kit/Text';
import { CoinCounter, HeartCounter, Outdoors } from '../kit/topBar';

const screen = ref<UITheme>();
const topInfo = ref<TopInfo>();
const lbCoin = ref<Label>();
const [backdrop, content, jinbi, tileDot, bgDot] = refs(5);

const PICTURE = { y: 32, width: 162, height: 158 };

/** `first`, the first item's picture, brings those of the other items: no card is empty when the shop opens. */
function Card({ first }: { first: PictureName }) {
  const [img, select] = refs<Sprite>(2);
  const lbCost = ref<Label>();
  const [lockMask, use] = refs(2);
  return (
    <node name="themeItem" width={186} height={246}>
      <ThemeItem
        shop={screen}
        arrSelectBox={['ui/row', 'panels/row_used']}
        {...{ img, select, lbCost, lockMask, use }}
      />
      <Picture frame="ui/row" sprite={select} width={194} height={254} />
      <Picture frame={first} sprite={img} {...PICTURE} />
      <Picture frame="panels/choice_off" y={-81} scale={0.76} />
      <Picture ref={use} name="use" frame="panels/choice_on" y={-81} scale={0.9} />
      <node ref={lockMask} name="lockMask">
        <Picture frame="panels/lock" x={66} y={-32} scale={0.6} />
        <Picture frame="white" color="#fffaf0" y={-81} width={60} height={56} />
        <Picture frame="rewards/coin" x={-50} y={-81} scale={0.8} />
        <Text label={lbCost} size={36} x={26} y={-80} width={96} />
      </node>
    </node>
  );
}

function Page({ name, contentName, first }: { name: string; contentName: string; first: PictureName }) {
  const cards = ref();
  return (
    <node name={name} width={618}>
      <Widget top={226} bottom={212} />
      <ScrollView content={cards} />
      <node name="view" anchorY={1}>
        <Widget {...FILL} />
        <node ref={cards} name={contentName} anchorY={1} width={618}>
          <Layout type="grid" spacingX={16} spacingY={20} paddingX={14} paddingY={18} />
          <Card first={first} />
        </node>
      </node>
    </node>
  );
}

export default (
  <Full name="UITheme">
    <UITheme
      ref={screen}
      topInfo={topInfo}
      arrRedPoint={[tileDot, bgDot]}
      anctionType={AnctionType.Pop_ups}
      OA_maskBg={backdrop}
      OA_maskBg_opacity={255}
      OA_content={content}
    />
    <Translated />
    <Outdoors ref={backdrop} />
    <Full ref={content} name="content">
      {/* The title is invisible: the tabs take its place. */}
      <Text name="lab_title" text="SKIN" size={25} opacity={0} />
      <Frame width={670} height={900}>
        <Widget top={190} bottom={164} />
      </Frame>
      <Page name="nod_themeTiles" contentName="nod_tileContent" first="littileImg/themeTile/1" />
      <Page name="nod_themeBgs" contentName="nod_bgContent" first="littileImg/themeBg/1" />
      <Tab name="btn_tile" screen={screen} text="Tile" x={-153}>
        <Widget top={124} />
      </Tab>
      <Tab name="btn_bg" screen={screen} text="Background" x={153}>
        <Widget top={124} />
      </Tab>
      {[tileDot, bgDot].map((dot, page) => (
        <Picture ref={dot} name="redPoint" frame="ui/dot" x={-22 + 306 * page} zIndex={2}>
          <Widget top={118} />
        </Picture>
      ))}
      <CoinOffer screen={screen}>
        <Widget bottom={24} />
      </CoinOffer>
      <PictureButton name="btn_close" screen={screen} frame="panels/button_back" x={-322}>
        <Widget top={-2} />
      </PictureButton>
    </Full>
    <Sheet name="topInfo" edge="top" zIndex={1}>
      <TopInfo ref={topInfo} lbCoin={lbCoin} jinbi={jinbi} />
      <HeartCounter />
      <CoinCounter label={lbCoin} icon={jinbi} />
    </Sheet>
  </Full>
);
