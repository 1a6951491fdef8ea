// The tiles of cards and skills.
import { type ComponentProps, type Label, type NodeProps, type ProgressBar, ref, refs, type Sprite } from '#engine';
import { Bar } from '../../../kv_res/kit/Bar';
import { Icon, Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { CARD, CardFace, CardFrame, CardPlate } from './CardPlate';
import { DrawCardItem } from './DrawCardItem';
import { DrawSkillItem } from './DrawSkillItem';

const SKILL_PLATE = '#35b8a6';
const ICON_Y = 35;

/** The refs that card cells and skill cells both pass to their component. */
const cellParts = () => ({
  content: ref(),
  icon: ref<Sprite>(),
  lvLabel: ref<Label>(),
  progressBar: ref<ProgressBar>(),
  progressLabel: ref<Label>(),
  barSp: ref<Sprite>(),
  arrowTag: ref(),
  newTag: ref(),
});

/** The bar of spare copies, the upgrade arrow and the mark of a new item. */
const Progress = ({ progressBar, progressLabel, barSp, arrowTag, newTag }: ReturnType<typeof cellParts>) => (
  <>
    <Bar y={-80} width={132} height={29} hue="white" gauge="thin" bar={progressBar}>
      <Icon icon="cards" x={-60} size={42} sprite={barSp} />
    </Bar>
    <Text y={-80} width={88} size={23} label={progressLabel} />
    <node x={66} y={-62}>
      <Icon ref={arrowTag} name="arrow" icon="up" size={56} />
    </node>
    <Picture ref={newTag} name="NEW" frame="ui/tag_red" x={50} y={98} width={74} height={42}>
      <Text y={3} text="NEW" size={21} />
    </Picture>
  </>
);

interface CellProps extends NodeProps {
  /** For a reveal, which shows no progress bar: the labels move down into the bar's place. */
  bare?: boolean;
}

type DetailParts = Pick<
  ComponentProps<DrawCardItem>,
  'ref' | 'titleLabel' | 'qualityLabel' | 'upgradeBtn' | 'desLabel' | 'extra1' | 'extra2'
>;

const windowOf = (bare = false) => ({ windowHeight: bare ? 140 : 128 });
const captionY = (bare = false) => (bare ? -68 : -47);

export function CardCell({ bare, detail, children, ...node }: CellProps & { detail?: DetailParts }) {
  const parts = cellParts();
  const [di, kuangSp] = refs<Sprite>(2);
  const gleams = ref();
  return (
    <node name="DrawCardItem" {...CARD} {...node}>
      <DrawCardItem {...parts} {...{ di, kuangSp, gleams }} {...detail} />
      <CardFrame {...CARD} kuangSp={kuangSp} />
      <node ref={parts.content} name="内容">
        <CardFace {...CARD} {...windowOf(bare)} di={di} />
        <node ref={gleams}>
          <Picture frame="ui/gleam" x={-57} y={84} width={19} height={19} />
          <Picture frame="ui/gleam" x={56} y={-10} width={17} height={17} />
        </node>
        <Picture
          name="icon"
          frame="icon/1"
          y={bare ? ICON_Y - 5 : ICON_Y}
          width={112}
          height={112}
          sprite={parts.icon}
        />
        <Text y={captionY(bare)} size={25} label={parts.lvLabel} />
        <Progress {...parts} />
      </node>
      {children}
    </node>
  );
}

/** The icon lies outside `content` because a reveal shows the icon first and then fades the plate in behind it. */
export function SkillCell({ bare, children, ...node }: CellProps) {
  const parts = cellParts();
  const title = ref<Label>();
  return (
    <node name="DrawSkillItem" {...CARD} {...node}>
      <DrawSkillItem {...parts} titleLabel={title} />
      <CardPlate ref={parts.content} name="content" {...CARD} {...windowOf(bare)} color={SKILL_PLATE}>
        <Text y={captionY(bare)} width={140} size={25} label={title} />
        <Text x={-68} y={87} size={23} align="left" label={parts.lvLabel} />
        <Progress {...parts} />
      </CardPlate>
      <Picture name="icon" frame="icon/skiilIcon_1" y={ICON_Y - 9} width={100} height={100} sprite={parts.icon} />
      {children}
    </node>
  );
}
