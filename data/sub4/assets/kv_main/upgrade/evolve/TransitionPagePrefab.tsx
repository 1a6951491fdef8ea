import { call, type Label, Layout, type NodeProps, ref, type RefFor, refs, Skeleton, type Sprite } from '#engine';
import { Beams } from '../../../kv_res/kit/Beams';
import { TextButton } from '../../../kv_res/kit/buttons';
import { CreamPlate } from '../../../kv_res/kit/panels';
import { Picture } from '../../../kv_res/kit/Picture';
import { DarkText, Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { BetweenBars } from '../../pageLayout/BetweenBars';
import { RewardTag } from './RewardTag';
import type { SilverBadge } from './SilverBadge';
import { SilverTag } from './SilverTag';
import { TransitionPage } from './TransitionPage';

interface PlanetProps extends NodeProps {
  caption: string;
  planet: RefFor<Sprite>;
  dweller: RefFor<Skeleton>;
  dwellerScale: number;
  nameLabel: RefFor<Label>;
}

const Planet = ({ caption, planet, dweller, dwellerScale, nameLabel, children, ...node }: PlanetProps) => (
  <node {...node}>
    <Picture sprite={planet} />
    <node y={98} scale={dwellerScale}>
      <Skeleton ref={dweller} />
    </node>
    <CreamPlate y={-180} width={246} height={101}>
      <DarkText y={22} text={caption} size={22} color={Colors.tan} />
      <DarkText y={-12} width={216} size={34} label={nameLabel} />
      {children}
    </CreamPlate>
  </node>
);

export function TransitionPagePrefab(node: NodeProps) {
  const [page, silverBadge] = [ref<TransitionPage>(), ref<SilverBadge>()];
  const [transitionLbName, nextTransitionLbName, unclaimedLabel] = refs<Label>(3);
  const [transitionArrow, transitionBtn, transitionTip, resetNote, unnamed, unclaimedTag] = refs(6);
  const [hero, enemy, spAnim] = refs<Skeleton>(3);
  const [planets, scenery] = [refs<Sprite>(2), refs<Sprite>(3)];
  return (
    <node name="transitionPage" {...node}>
      <BetweenBars />
      <TransitionPage
        ref={page}
        {...{
          transitionLbName,
          nextTransitionLbName,
          transitionArrow,
          transitionBtn,
          transitionTip,
          resetNote,
          unnamed,
          silverBadge,
          unclaimedTag,
          unclaimedLabel,
          planets,
          scenery,
          hero,
          enemy,
          spAnim,
        }}
      />
      <Picture sprite={scenery[0]} y={27} />
      <Beams y={67} radius={480} color="#7af0e055" />
      <Picture sprite={scenery[1]} y={67} />
      <Planet
        x={-225}
        y={-83}
        caption="当前时间线"
        planet={planets[0]}
        dweller={hero}
        dwellerScale={1}
        nameLabel={transitionLbName}
      />
      <Planet
        x={225}
        y={107}
        caption="下个时间线"
        planet={planets[1]}
        dweller={enemy}
        dwellerScale={1.4}
        nameLabel={nextTransitionLbName}
      >
        <DarkText ref={unnamed} y={-12} text="? ? ?" size={34} />
      </Planet>
      <Picture ref={transitionArrow} sprite={scenery[2]} x={8} y={-165} />
      <TextButton
        ref={transitionBtn}
        name="btnTransition"
        y={-423}
        width={358}
        height={111}
        hue="gold"
        text="跃迁"
        size={46}
        onClick={call(page, 'onBtnTransition')}
      />
      <node y={-344}>
        <Layout spacingX={10} />
        <SilverTag badge={silverBadge} />
        <RewardTag
          ref={unclaimedTag}
          name="unclaimedBoxes"
          width={232}
          before="未领宝箱"
          icon="gem"
          amount={unclaimedLabel}
        />
      </node>
      <Text ref={transitionTip} y={-499} text="需通关关卡6" size={28} color="#ff9a8a" />
      <Text ref={resetNote} y={-496} text="跃迁会重置金币、关卡和升级" size={24} color={Colors.lilac} />
      <node name="warp" active={false}>
        <Skeleton ref={spAnim} />
      </node>
    </node>
  );
}
