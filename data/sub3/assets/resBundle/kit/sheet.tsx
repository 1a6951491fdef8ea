// Screens are laid out on sheets of the design's size. On a taller screen a sheet sticks to an edge or stays centred.
import {
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  type FigureName,
  FILL,
  type Node,
  type NodeProps,
  type PictureName,
  type Point,
  ref,
  type RefFor,
  type RefTo,
  Skeleton,
  Sprite,
  type SpriteFit,
  Widget,
} from '#engine';
import { Landscape } from '../../main/UI/Landscape';
import { DARK } from './colours';

/** Converts screenshot coordinates (from the top left corner, y down) to a position on a sheet. */
export const at = (x: number, y: number): Point => ({ x: x - DESIGN_WIDTH / 2, y: DESIGN_HEIGHT / 2 - y });

export const Sheet = ({ edge, children, ...node }: NodeProps & { edge?: 'top' | 'bottom' }) => (
  <node width={DESIGN_WIDTH} height={DESIGN_HEIGHT} {...node}>
    {edge && <Widget {...{ [edge]: 0 }} />}
    {children}
  </node>
);

/** A node that fills its parent. */
export const Full = ({ children, ...node }: NodeProps) => (
  <node {...node}>
    <Widget {...FILL} />
    {children}
  </node>
);

type PictureProps = NodeProps & { frame: PictureName | null; sprite?: RefFor<Sprite>; fit?: SpriteFit; color?: string };

export const Picture = ({ frame, sprite, fit, color, children, ...node }: PictureProps) => (
  <node {...node}>
    <Sprite ref={sprite} fit={fit} color={color} frame={frame} />
    {children}
  </node>
);

type FigureProps = NodeProps & { figure?: FigureName; animation?: string; skeleton?: RefFor<Skeleton> };

/** A skeleton node. Without `figure`, the screen's code sets one. */
export const Figure = ({ figure, animation, skeleton, children, ...node }: FigureProps) => (
  <node {...node}>
    <Skeleton ref={skeleton} figure={figure} animation={animation} />
    {children}
  </node>
);

/** The background that the player has chosen. */
export const Scenery = ({ clouds, children, ...node }: NodeProps & { clouds?: RefTo<Node> }) => {
  const sprite = ref<Sprite>();
  return (
    <Picture frame={null} sprite={sprite} width={DESIGN_WIDTH} height={1486} {...node}>
      <Landscape sprite={sprite} clouds={clouds} />
      {children}
    </Picture>
  );
};

/** The dark backdrop of a popup. */
export const Shade = (node: NodeProps) => (
  <Full name="mask" {...node}>
    <Sprite fit="stretch" frame="white" color={DARK} />
  </Full>
);

export const Valance = () => (
  <Sheet edge="top">
    <Picture frame="front/valance" {...at(375, 66)} />
  </Sheet>
);

export const TileFloor = ({ top = 978 }: { top?: number }) => <Picture frame="front/floor" {...at(375, top + 202)} />;
