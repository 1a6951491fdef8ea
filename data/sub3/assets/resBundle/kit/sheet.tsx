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
import { FillWidth } from '../../main/Tool/FillWidth';
import { Landscape } from '../../main/UI/Landscape';
import { DARK } from './colours';

/** Converts screenshot coordinates (from the top left corner, y down) to a position on a sheet. */
export const at = (x: number, y: number): Point => ({ x: x - DESIGN_WIDTH / 2, y: DESIGN_HEIGHT / 2 - y });

/** For strips that reach across every screen, also a computer's. */
export const WIDEST = 5 * DESIGN_WIDTH;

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

/** A picture of the design's width. On a wider screen it goes on at both sides, in the mirror. */
export const Frieze = ({ frame, children, ...picture }: PictureProps) => (
  <Picture frame={frame} {...picture}>
    {children}
    {[-3, -2, -1, 1, 2, 3].map((place) => (
      <Picture frame={frame} x={place * DESIGN_WIDTH} scaleX={place % 2 ? -1 : 1} />
    ))}
  </Picture>
);

type FigureProps = NodeProps & { figure?: FigureName; animation?: string; skeleton?: RefFor<Skeleton> };

/** A skeleton node. Without `figure`, the screen's code sets one. */
export const Figure = ({ figure, animation, skeleton, children, ...node }: FigureProps) => (
  <node {...node}>
    <Skeleton ref={skeleton} figure={figure} animation={animation} />
    {children}
  </node>
);

/** A far view that stands on the floor at y `floor` of its sheet, and fills the width of every screen. */
export const Backdrop = ({ floor, ...figure }: FigureProps & { floor: number }) => (
  <Figure animation="idle" {...figure}>
    <FillWidth ground={at(0, floor).y - (figure.y ?? 0)} />
  </Figure>
);

/** The size of the backgrounds, and how high above its lower edge each has its horizon. */
const LAND = { height: 1486, horizon: 330 };

/** The background that the player has chosen. */
export const Scenery = ({ clouds, anchorY = 0.5, children, ...node }: NodeProps & { clouds?: RefTo<Node> }) => {
  const sprite = ref<Sprite>();
  return (
    <Picture frame={null} sprite={sprite} width={DESIGN_WIDTH} height={LAND.height} anchorY={anchorY} {...node}>
      <Landscape sprite={sprite} clouds={clouds} />
      <FillWidth ground={LAND.horizon - LAND.height * anchorY} />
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
    <Frieze frame="front/valance" {...at(375, 66)} />
  </Sheet>
);

/** Seven of the floor's eight tiles: so far on, a copy goes on with the pattern below the first picture's edge. */
const FLOOR_PITCH = 694;

export const TileFloor = ({ top = 978 }: { top?: number }) => (
  <>
    {[-3, 3, -2, 2, -1, 1, 0].map((place) => (
      <Picture frame="front/floor" {...at(375 + place * FLOOR_PITCH, top + 202)} />
    ))}
  </>
);
