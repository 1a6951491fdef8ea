import type { FigureName, NodeProps, PictureName } from '#engine';
import { at, Figure, Full, Picture, Sheet, TileFloor, Valance } from './sheet';

type ResultStageProps = NodeProps & {
  backdrop: FigureName;
  props: PictureName;
  /** In sheet coordinates: the floor's top y, the props' centre y, and the left curtain's centre x. */
  floor: number;
  propsY: number;
  curtainX: number;
};

/** The theatre behind the win and the lose screen. */
export const ResultStage = ({ backdrop, props, floor, propsY, curtainX, ...node }: ResultStageProps) => (
  <Full name="stage" {...node}>
    <Sheet edge="bottom">
      <Figure figure={backdrop} animation="idle" />
      <TileFloor top={floor} />
      <Picture frame={props} {...at(375, propsY)} />
      <Picture frame="scene/curtain" {...at(curtainX, floor - 715)} />
      <Picture frame="scene/curtain" {...at(750 - curtainX, floor - 715)} scaleX={-1} />
    </Sheet>
    <Valance />
  </Full>
);
