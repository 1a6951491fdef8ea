import { call, FILL, type Label, type PictureName, type PrefabChildren, ref, refs, Widget } from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { TopBar, TopBarButton } from '../../kv_res/kit/TopBar';
import type { BattleParts } from '../convoy/battleParts';
import { DropsLayer } from '../drops/DropsLayer';
import { BattleTopBar } from './BattleTopBar';

const JOURNEY_Y = -78;
const JOURNEY_WIDTH = 530;

interface HudProps {
  parts: BattleParts;
  /** The marker on the journey bar. The titan dungeon leaves it out and sets the titan's face. */
  traveller?: PictureName;
  /** The tray. */
  children: PrefabChildren;
}

/** The top bar, the journey bar and the tray. The drops are drawn above them, because they fly to their counters. */
export function BattleHud({ parts, traveller, children }: HudProps) {
  const bar = ref<BattleTopBar>();
  const [coins, diamonds, title, level, income] = refs<Label>(5);
  const [diamond, pause, drops] = refs(3);
  return (
    <node name="Hud">
      <Widget {...FILL} />
      <BattleTopBar
        ref={bar}
        userCoinLabel={coins}
        userDiamondLabel={diamonds}
        titleLabel={title}
        titleExLabel={level}
        gameCoinLabel={income}
        dmNode={diamond}
        pauseNode={pause}
      />
      <TopBar narrow coinLabel={coins} diamondLabel={diamonds} title={title} subtitle={level}>
        <TopBarButton ref={pause} name="btnPause" slot={1} icon="pause" onClick={call(bar, 'onBtnPause')} />
        <TopBarButton name="btnSetup" slot={0} icon="gear" onClick={call(bar, 'onBtnSetup')} />
        <Picture name="income" frame="ui/pill" x={-296} y={JOURNEY_Y} width={110} height={38}>
          <Text x={42} width={72} size={21} align="right" color="#ffe27a" label={income} />
          <Icon ref={parts.coinIcon} icon="coin" x={-51} size={46} />
        </Picture>
        <Journey parts={parts} traveller={traveller} />
      </TopBar>
      {children}
      <node ref={drops} name="Drops">
        <DropsLayer effectTopLayer={drops} moveTargetNode={parts.coinIcon} energyTargetNode={parts.foodIcon} />
      </node>
      <Icon ref={diamond} icon="gem" size={62} active={false} />
    </node>
  );
}

const Journey = ({ parts: { journey }, traveller }: Omit<HudProps, 'children'>) => (
  <Bar name="journey" x={52} y={JOURNEY_Y} width={JOURNEY_WIDTH} gauge="thin" hue="gold" bar={journey.progress}>
    {[-1, 0, 1].map((quarter) => (
      <Picture frame="disc" color="#ffffff8c" x={(quarter * JOURNEY_WIDTH) / 4} width={7} height={7} />
    ))}
    <Icon icon="fort" x={JOURNEY_WIDTH / 2 + 8} y={3} size={62} />
    <Icon ref={journey.warnNode} icon="skull" y={4} size={58} active={false} />
    <Picture ref={journey.role} frame={traveller} x={-JOURNEY_WIDTH / 2} y={6} width={64} height={64} />
  </Bar>
);
