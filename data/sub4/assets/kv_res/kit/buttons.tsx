import {
  Button,
  type Call,
  type Label,
  type NodeProps,
  type PictureName,
  ref,
  type RefFor,
  type SoundName,
  type Sprite,
} from '#engine';
import { ButtonAudioType, CustomButton } from '../../QoLibs/widgets/CustomButton';
import { VideoMark } from './marks';
import { Icon, type IconName, Picture } from './Picture';
import { PressLook } from './PressLook';
import { Text } from './Text';
import { type Hue, LEAST_TOUCH } from './theme';

export interface TouchAreaProps extends NodeProps {
  onClick?: Call;
  /** The sound to play instead of the usual click; null for silence. */
  sound?: SoundName | null;
  /** The `CustomButton`; its `interactable` disables and greys the button. */
  button?: RefFor<CustomButton>;
  /** A `CustomButton` subclass to use instead of the plain one. */
  behaviour?: NodeProps['children'];
}

const audioTypeOf = (sound: TouchAreaProps['sound']) =>
  sound ? ButtonAudioType.CLIP : sound === null ? ButtonAudioType.NONE : ButtonAudioType.BUTTON;

/** Makes its children a button. They go into the child node "face", which sinks when pressed. */
export function TouchArea({
  onClick,
  sound,
  button,
  behaviour,
  width = 0,
  height = 0,
  children,
  ...node
}: TouchAreaProps) {
  const face = ref();
  return (
    <node {...node} width={Math.max(width, LEAST_TOUCH)} height={Math.max(height, LEAST_TOUCH)}>
      <Button clicks={onClick ? [onClick] : []} />
      {behaviour ?? <CustomButton ref={button} audioType={audioTypeOf(sound)} ac={sound} />}
      <PressLook face={face} />
      <node ref={face} name="face">
        {children}
      </node>
    </node>
  );
}

/** The face of a button lies this far above the middle of its picture. */
export const FACE_LIFT = 6;

/** The background picture that suits a button of that height; for code that changes a button's hue. */
export const buttonPicture = (hue: Hue, height: number): PictureName =>
  height > 105 ? `ui/button_big_${hue}` : height > 74 ? `ui/button_${hue}` : `ui/button_small_${hue}`;

export interface TextButtonProps extends TouchAreaProps {
  /** The size of the button's picture, ink rim included. */
  width: number;
  height: number;
  hue: Hue;
  /** Leave `text` out to fill the button with children instead. */
  text?: string;
  size?: number;
  /** Shows the video mark. */
  video?: boolean;
  label?: RefFor<Label>;
  plate?: RefFor<Sprite>;
}

export function TextButton({ hue, text, size, video, label, plate, children, ...area }: TextButtonProps) {
  const { width, height } = area;
  return (
    <TouchArea {...area}>
      <Picture name="plate" frame={buttonPicture(hue, height)} width={width} height={height} sprite={plate} />
      {text !== undefined && (
        <Text y={FACE_LIFT} width={width - 36} text={text} size={size ?? Math.round(height * 0.4)} label={label} />
      )}
      {children}
      {video && <VideoMark x={width / 2 - 20} y={height / 2 - 8} />}
    </TouchArea>
  );
}

export interface IconButtonProps extends TouchAreaProps {
  hue: Hue;
  icon: IconName;
  /** The side of the square, ink rim included. */
  size?: number;
  /** A caption across the button's lower edge. */
  caption?: string;
}

export const IconButton = ({ hue, icon, size = 80, caption, children, ...area }: IconButtonProps) => (
  <TouchArea width={size} height={size} {...area}>
    <Picture frame={`ui/square_${hue}`} width={size} height={size} />
    <Icon icon={icon} size={Math.min(80, size)} y={4} />
    {caption !== undefined && <Text y={-size / 2 + 7} text={caption} size={22} outline={3} />}
    {children}
  </TouchArea>
);

export const CloseButton = (area: TouchAreaProps) => (
  <IconButton name="btnClose" hue="red" icon="cross" size={84} width={104} height={104} sound="btn_close" {...area} />
);
