import { type Label, type NodeProps, ref, type RefFor, refs, type Sprite } from '#engine';
import { LoopScrollType } from '../../main/Tool/LoopList';
import { LoopScroll } from '../../main/Tool/LoopScroll';
import { RankChild } from '../../main/UI/rank/RankChild';
import { TEXT_RIM } from './colours';
import { Picture } from './sheet';
import { Text } from './Text';

const ROW = { width: 590, height: 112 };

/** One row of a rank list. With `isOwn` the row is always highlighted. */
export function RankRow({ row, isOwn, children, ...node }: NodeProps & { row?: RefFor<RankChild>; isOwn?: boolean }) {
  const [rank, selfBg] = refs(2);
  const [rankLab, userName, score] = refs<Label>(3);
  const [head, standIn] = refs<Sprite>(2);
  return (
    <Picture name="row" frame={isOwn ? 'panels/row_picked' : 'ui/row'} {...ROW} {...node}>
      <RankChild ref={row} {...{ rank, rankLab, head, standIn, userName, score, selfBg }} />
      <Picture ref={selfBg} frame="panels/row_picked" {...ROW} active={false} />
      <node ref={rank} name="rank" x={-238} y={4}>
        <Picture frame="rewards/medal1" active={false} />
        <Picture frame="rewards/medal2" active={false} />
        <Picture frame="rewards/medal3" active={false} />
        <Picture frame="panels/place" />
      </node>
      <Text label={rankLab} text="100+" size={30} rim={TEXT_RIM.violet} x={-238} y={4} />
      <Picture frame="white" color="#9fdcf2" x={-148} y={4} width={70} height={70}>
        <Picture frame={null} sprite={standIn} />
        <Picture name="head" frame={null} sprite={head} width={72} height={72} />
        <Picture frame="panels/portrait" />
      </Picture>
      <Text label={userName} text="名字名字名字名字" size={36} align="left" x={12} y={4} width={216} />
      <Text label={score} text="第384关" size={36} color="#a0703c" align="right" x={198} y={4} width={140} />
      {children}
    </Picture>
  );
}

export function RankList<Item>({
  list,
  height,
  ...node
}: NodeProps & { list: RefFor<LoopScroll<Item>>; height: number }) {
  const content = ref();
  return (
    <node name="list" width={ROW.width + 10} height={height} {...node}>
      <LoopScroll<Item> ref={list} type={LoopScrollType.VERTICAL} top={4} buttom={4} spacingY={8} content={content} />
      <node ref={content} name="content" y={height / 2} anchorY={1}>
        <RankRow opacity={0} />
      </node>
    </node>
  );
}
