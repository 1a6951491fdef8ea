import { DESIGN_HEIGHT, type FigureName, type NodeProps, type PictureName, Widget } from '#engine';
import { at, Backdrop, Frieze, Full, Picture, Sheet, TileFloor, Valance } from './sheet';

type ResultStageProps = NodeProps & {
  backdrop: FigureName;
  props: PictureName;
  /** The gold block, of which there is only one: the props go on at both sides of a wide screen. */
  block: PictureName;
  blockAt: [x: number, y: number];
  /** In sheet coordinates: the floor's top y, and the props' centre y. */
  floor: number;
  propsY: number;
  /** The margin between the curtains and the screen's sides. */
  curtain: number;
};

/** The theatre behind the win and the lose screen. */
export const ResultStage = ({ backdrop, props, block, blockAt, floor, propsY, curtain, ...node }: ResultStageProps) => (
  <Full name="stage" {...node}>
    <Sheet edge="bottom">
      <Backdrop figure={backdrop} floor={floor} />
      <TileFloor top={floor} />
      <Frieze frame={props} {...at(375, propsY)} />
      <Picture frame={block} {...at(...blockAt)} />
    </Sheet>
    {(['left', 'right'] as const).map((side) => (
      <Picture frame="scene/curtain" scaleX={side === 'left' ? 1 : -1}>
        <Widget {...{ [side]: curtain }} bottom={DESIGN_HEIGHT - floor - 15} />
      </Picture>
    ))}
    <Valance />
  </Full>
);
