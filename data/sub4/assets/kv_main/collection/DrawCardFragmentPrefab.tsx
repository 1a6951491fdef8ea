import { call, FILL, type Label, type NodeProps, type ProgressBar, ref, refs, type ToggleGroup, Widget } from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { IconButton } from '../../kv_res/kit/buttons';
import { PageGround } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Spinner } from '../../QoLibs/ui/plainViews';
import { CustomButton } from '../../QoLibs/widgets/CustomButton';
import type { CustomList } from '../../QoLibs/widgets/CustomList';
import { LockedTitle, MENU_WIDTH, MenuTitle, MenuToggle, PageMenu } from '../pageLayout/PageMenu';
import { CardDrawPage, FREE_DRAW } from './cards/CardDrawPage';
import { CardCell } from './cells/cells';
import { LevelBadge } from './cells/LevelBadge';
import { DrawCardFragment, MENU_TITLES } from './DrawCardFragment';
import { DrawButton, DrawPageLayout, Tappable } from './drawPageParts';
import { DrawCardPopupPrefab } from './reveal/revealPopups';

function CardPage(node: NodeProps) {
  const [page, list, bar] = [ref<CardDrawPage>(), ref<CustomList>(), ref<ProgressBar>()];
  const [level, barLabel, oneCost, tenCost] = refs<Label>(4);
  const [levelBadge, freeNode, oneNode, tenNode, cardNoneTip] = refs(5);
  const square = { y: 5, size: 94 };
  return (
    <node name="cardPage" {...node}>
      <Widget {...FILL} />
      <CardDrawPage
        ref={page}
        reveal={DrawCardPopupPrefab}
        {...{ list, cardNoneTip, bar, barLabel, level, levelBadge, oneCost, tenCost, freeNode, oneNode, tenNode }}
      />
      <DrawPageLayout
        {...{ page, list, cardNoneTip }}
        cell={
          <CardCell>
            <Tappable />
          </CardCell>
        }
        empty={{ icon: 'cards', text: '还没有卡牌，快去抽一张吧！' }}
        panel={
          <>
            <LevelBadge ref={levelBadge} x={-283} y={3} label={level} />
            <Text x={-217} y={22} text="等级" size={28} align="left" />
            <Bar x={-56} y={-24} width={326} height={40} hue="green" bar={bar}>
              <Text size={24} label={barLabel} />
            </Bar>
            <IconButton
              name="btnProbability"
              x={189}
              {...square}
              hue="blue"
              icon="dice"
              onClick={call(page, 'onBtnCallProbability')}
            />
            <IconButton
              name="btnAttribute"
              x={291}
              {...square}
              hue="violet"
              icon="stats"
              onClick={call(page, 'onAttribute')}
            />
          </>
        }
        tray={
          <>
            <DrawButton ref={freeNode} times={1} icon="cards" onClick={call(page, 'onBtnOne', FREE_DRAW)} />
            <DrawButton
              ref={oneNode}
              times={1}
              icon="cards"
              price={{ currency: 'gem', label: oneCost }}
              onClick={call(page, 'onBtnOne', '1')}
            />
            <DrawButton
              ref={tenNode}
              times={10}
              icon="cards"
              price={{ currency: 'gem', label: tenCost }}
              onClick={call(page, 'onBtnTen')}
            />
          </>
        }
      />
    </node>
  );
}

const [tab, menu] = [ref<DrawCardFragment>(), ref<ToggleGroup>()];
const [cardPage, loadingSign, skillTitle, skillLock] = refs(4);
const [cards, skills, closed] = MENU_TITLES;
const third = (index: number) => ({ x: ((index - 1) * MENU_WIDTH) / 3, width: MENU_WIDTH / 3 });

export const DrawCardFragmentPrefab = (
  <node name="DrawCardFragment">
    <Widget {...FILL} />
    <DrawCardFragment ref={tab} {...{ menu, cardPage, loadingSign, skillTitle, skillLock }} />
    <PageGround />
    <PageMenu group={menu} onCheck={call(tab, 'onToggleMenu')}>
      <MenuToggle name="cardToggle" title={cards} {...third(0)}>
        <CustomButton />
        <MenuTitle title={cards} />
      </MenuToggle>
      <MenuToggle name="skillToggle" title={skills} {...third(1)}>
        <CustomButton />
        <MenuTitle ref={skillTitle} title={skills} />
        <LockedTitle ref={skillLock} title="混沌宇宙" />
      </MenuToggle>
      <MenuToggle name="closedToggle" title={closed} {...third(2)}>
        <CustomButton />
        <LockedTitle title={closed} />
      </MenuToggle>
    </PageMenu>
    <CardPage ref={cardPage} />
    <Spinner ref={loadingSign} active={false} delay={0.1} />
  </node>
);
