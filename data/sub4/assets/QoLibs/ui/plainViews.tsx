// The framework's own views, drawn from the engine's two built-in shapes.
import {
  BlockInput,
  Button,
  ButtonEvent,
  ClipPlayer,
  FILL,
  type FrameClip,
  instantiate,
  Label,
  type Node,
  type NodeProps,
  Sprite,
  Widget,
} from '#engine';

/** The zIndex of each child of the tip container. A closed curtain hides the spinner: it shows the wait itself. */
export const TipOrder = { SPINNER: 1, CURTAIN: 2, DIALOG: 3, TOAST: 9 } as const;

const INK = '#2b1838';
const RIM = 5;

interface Box {
  width: number;
  height: number;
  radius: number;
  color: string;
}

const Rounded = ({ width, height, radius, color, y = 0 }: Box & { y?: number }) => (
  <node y={y}>
    {[
      [width, height - 2 * radius],
      [width - 2 * radius, height],
    ].map(([across, up]) => (
      <node width={across} height={up}>
        <Sprite frame="white" color={color} />
      </node>
    ))}
    {[-1, 1].flatMap((side) =>
      [-1, 1].map((end) => (
        <node x={side * (width / 2 - radius)} y={end * (height / 2 - radius)} width={2 * radius} height={2 * radius}>
          <Sprite frame="disc" color={color} />
        </node>
      )),
    )}
  </node>
);

const Plate = ({ radius, color, children, ...node }: Box & NodeProps) => (
  <node {...node}>
    <Rounded y={-3} width={node.width + 2 * RIM} height={node.height + 2 * RIM + 6} radius={radius + RIM} color={INK} />
    <Rounded width={node.width} height={node.height} radius={radius} color={color} />
    {children}
  </node>
);

const Words = ({ text, size, ...node }: { text: string; size: number } & NodeProps) => (
  <node {...node}>
    <Label text={text} fontSize={size} outline={size / 10} outlineColor={INK} overflow={node.width ? 'wrap' : 'grow'} />
  </node>
);

const appearAfter = (delay: number): FrameClip => ({
  tracks: [
    {
      property: 'opacity',
      keys: [
        [delay, 0],
        [delay + 0.2, 255],
      ],
    },
  ],
});

const TURN: FrameClip = {
  loop: true,
  tracks: [
    {
      property: 'angle',
      keys: [
        [0, 0],
        [1, -360],
      ],
    },
  ],
};

class ReplayedClip extends ClipPlayer {
  override onEnable(): void {
    this.play();
  }
}

const DOTS = 8;

/** Fades in after `delay` seconds, so that short loads show nothing. */
export const Spinner = ({ delay, ...node }: { delay: number } & NodeProps) => (
  <node {...node}>
    <ReplayedClip clip={appearAfter(delay)} />
    <Plate width={130} height={130} radius={30} color="#3a2358" />
    <node>
      <ClipPlayer clip={TURN} playOnLoad />
      {Array.from({ length: DOTS }, (_, i) => (
        <node angle={(360 * i) / DOTS} opacity={255 * (1 - i / DOTS)}>
          <node y={36} width={20 - i} height={20 - i}>
            <Sprite frame="disc" color="#ffc22e" />
          </node>
        </node>
      ))}
    </node>
  </node>
);

export const spinnerOverlay = () => (
  <node name="Loading">
    <Widget {...FILL} />
    <BlockInput />
    <Spinner delay={0.4} />
  </node>
);

const SPRING: FrameClip = {
  tracks: [
    {
      property: 'scale',
      keys: [
        [0, 0.01],
        [0.35, 1, 'backOut'],
      ],
    },
  ],
};

const Answer = ({ text, ...plate }: { text: string; name: string; x: number; width: number; color: string }) => (
  <Plate {...plate} y={-118} height={88} radius={28}>
    <Button pressedScale={0.94} />
    <Words text={text} size={38} />
  </Plate>
);

export function tipDialog(message: string, onConfirm: () => void, onCancel?: () => void): Node {
  const dialog = instantiate(
    <node name="TipPopup" zIndex={TipOrder.DIALOG}>
      <Widget {...FILL} />
      <Sprite fit="stretch" frame="white" color="#1a0e28c8" />
      <BlockInput />
      <Plate name="panel" width={598} height={400} radius={30} color="#5d3a8a">
        <ClipPlayer clip={SPRING} playOnLoad />
        <Plate y={200} width={300} height={72} radius={16} color="#43a5f5">
          <Words text="提示" size={42} />
        </Plate>
        <Words name="message" y={44} width={520} text={message} size={32} />
        {onCancel && <Answer name="cancel" text="取消" x={-138} width={246} color="#aaa4bb" />}
        <Answer name="confirm" text="确定" x={onCancel ? 138 : 0} width={onCancel ? 246 : 522} color="#ffc22e" />
      </Plate>
    </node>,
  );
  dialog.getChildByPath('panel/confirm')?.on(ButtonEvent.CLICK, onConfirm);
  if (onCancel) dialog.getChildByPath('panel/cancel')?.on(ButtonEvent.CLICK, onCancel);
  return dialog;
}
