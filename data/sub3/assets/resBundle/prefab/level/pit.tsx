// The parts that both stones scenes share.
import { BoxCollider, type NodeProps, type Point, type RefFor, type Node, type RefTo } from '#engine';
import { CheckBall, CheckType } from '../../../main/Game/level/CheckBall';
import { StoneSupply } from '../../../main/Game/level/StoneSupply';
import { Picture, WIDEST } from '../../kit/sheet';

/** Converts screenshot coordinates to the scene's, for a full-sized board whose tiles begin at y = 522. */
export const onStage = (x: number, y: number): Point => ({ x: x - 375, y: 522 - y });

/** A rectangle from its edges in the same screenshot coordinates. */
export const area = (left: number, top: number, right: number, bottom: number) => ({
  ...onStage((left + right) / 2, (top + bottom) / 2),
  width: right - left,
  height: bottom - top,
});

/** The y of the figure's floor. The stones pass below it, and jam if it is less than 78 above the tiles. */
export const FLOOR = 430;
/** A y above the top of the tallest screen. */
export const CEILING = -700;

export const Solid = ({ children, ...node }: NodeProps) => (
  <node {...node}>
    <BoxCollider />
    {children}
  </node>
);

export const Zone = ({ type, ...node }: NodeProps & { type: CheckType }) => (
  <node name="check_ball" {...node}>
    <BoxCollider sensor />
    <CheckBall type={type} />
  </node>
);

export function Floor({ from, to, ...node }: NodeProps & { from: number; to: number }) {
  return (
    <Solid name="pingtai_bottom" {...area(from, FLOOR, to, FLOOR + 14)} {...node}>
      <Picture frame="stage/floor" width={to - from + 8} height={22} />
    </Solid>
  );
}

interface PitProps {
  block: RefFor<Node>;
  stones: RefFor<StoneSupply>;
  balls1: RefTo<Node>;
  balls2: RefTo<Node>;
}

/** The dark backdrop of the tiles, the stones' parent, and the zones below the board that count and recycle stones. */
export const Pit = ({ block, stones, balls1, balls2 }: PitProps) => (
  <>
    <Picture frame="stage/pit" fit="tile" {...area(0, 518, 750, 1288)} width={WIDEST} />
    <Picture frame="stage/pit_edge" {...area(0, 514, 750, 528)} width={WIDEST} />
    <Solid ref={block} name="block" {...area(0, 522, 750, 600)} />
    <Zone type={CheckType.CheckDown} {...area(-200, 1250, 950, 1350)} />
    <Zone type={CheckType.CheckRecy} {...area(-2000, 1400, 2750, 1900)} />
    <node name="ballParent">
      <StoneSupply ref={stones} balls1={balls1} balls2={balls2} />
    </node>
  </>
);

/** A side wall. Its inner face touches the tiles; links in the outer lane are drawn over it. */
export function Wall({ side, ref }: { side: 'left' | 'right'; ref: RefFor<Node> }) {
  const sign = side === 'left' ? 1 : -1;
  const { y, height } = area(0, CEILING, 0, 1400);
  return (
    <Solid ref={ref} name={`${side}_wall`} x={sign * -450} y={y} width={200} height={height}>
      <Picture frame="stage/pillar" fit="tile" x={sign * 38} width={128} height={height} scaleX={sign} />
    </Solid>
  );
}
