import { call, FILL, type Label, ref, refs, type Sprite, Widget } from '#engine';
import { SKILL_USE_UNLOCK } from '../../../kv_res/HomeConst';
import { TouchArea } from '../../../kv_res/kit/buttons';
import { Counter } from '../../../kv_res/kit/Counter';
import { Sunk } from '../../../kv_res/kit/panels';
import { Icon, Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import type { CustomList } from '../../../QoLibs/widgets/CustomList';
import { SkillCell } from '../cells/cells';
import { DrawButton, DrawPageLayout, Tappable } from '../drawPageParts';
import { DrawSkillPopupPrefab } from '../reveal/revealPopups';
import { DrawSkillUI } from './DrawSkillUI';

const SLOT = { width: 116, height: 112 };

const [page, list] = [ref<DrawSkillUI>(), ref<CustomList>()];
const [cardNoneTip, oneNode, tenNode] = refs(3);
const [lblSilver, lblOneCost, lblTenCost] = refs<Label>(3);
const useSkillSps = refs<Sprite>(SKILL_USE_UNLOCK.length);
const useSkillLock = refs(SKILL_USE_UNLOCK.length);

const Slot = ({ index }: { index: number }) => (
  <TouchArea
    name={`slot${index}`}
    x={126 * index - 280}
    y={4}
    {...SLOT}
    onClick={call(page, 'onUseSkill', String(index))}
  >
    <Sunk {...SLOT} />
    <Picture frame="ui/disc" width={80} height={80} color="#ffffff1c" />
    <Picture name="icon" width={100} height={100} sprite={useSkillSps[index]} />
    <Icon ref={useSkillLock[index]} name="lock" icon="lock" size={76} />
  </TouchArea>
);

export const DrawSkillUIPrefab = (
  <node name="DrawSkillUI">
    <Widget {...FILL} />
    <DrawSkillUI
      ref={page}
      reveal={DrawSkillPopupPrefab}
      {...{ list, cardNoneTip, useSkillSps, useSkillLock, lblSilver, lblOneCost, lblTenCost, oneNode, tenNode }}
    />
    <DrawPageLayout
      {...{ page, list, cardNoneTip }}
      cell={
        <SkillCell>
          <Tappable />
        </SkillCell>
      }
      empty={{ icon: 'ice', text: '还没有技能，快去抽一个吧！' }}
      panel={
        <>
          {useSkillSps.map((_, index) => (
            <Slot index={index} />
          ))}
          <Text x={205} y={36} text="氪银" size={26} color={Colors.lilac} />
          <Counter name="silver" x={195} y={-16} scale={1.3} width={190} icon="silver" label={lblSilver} />
        </>
      }
      tray={
        <>
          <DrawButton
            ref={oneNode}
            times={1}
            icon="meteor"
            price={{ currency: 'silver', label: lblOneCost }}
            onClick={call(page, 'onOneDraw')}
          />
          <DrawButton
            ref={tenNode}
            times={10}
            icon="craze"
            price={{ currency: 'silver', label: lblTenCost }}
            onClick={call(page, 'onTenDraw')}
          />
        </>
      }
    />
  </node>
);
