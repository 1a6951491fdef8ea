import { Button, call, type NodeProps, type PictureName, type RefFor, type RefTo } from '#engine';
import { type BaseUI, PRESSED_SCALE } from '../../main/Core/BaseUI';
import type { ButtonName } from '../../main/Core/ButtonName';
import { type ButtonColour, TEXT_RIM } from './colours';
import { at, Picture } from './sheet';
import { Text } from './Text';

/** The node's name is the command that `screen.onClick` gets. */
export type ButtonProps = NodeProps & { name: ButtonName; screen: RefTo<BaseUI> };
export type PressableProps = ButtonProps & { instant?: boolean; button?: RefFor<Button> };
type Captioned = ButtonProps & { text: string };

/** A button. With `instant`, `onClick` runs at once, without the spring animation. */
export const Pressable = ({ screen, instant, button, children, ...node }: PressableProps) => (
  <node {...node}>
    <Button
      ref={button}
      pressedScale={PRESSED_SCALE}
      clicks={[call(screen, instant ? 'clickEventNone' : 'clickEvent')]}
    />
    {children}
  </node>
);

export const PictureButton = ({ frame, children, ...button }: ButtonProps & { frame: PictureName }) => (
  <Pressable width={100} height={100} {...button}>
    <Picture frame={frame} />
    {children}
  </Pressable>
);

/** A screen's large main button. */
export const MainButton = ({ text, video, children, ...button }: Captioned & { video?: boolean }) => (
  <PictureButton frame="ui/button_main" {...at(375, 1189)} width={490} height={146} {...button}>
    <Text text={text} size={70} rim={TEXT_RIM.gold} y={9} width={400} />
    {video && <Picture frame="ui/video" x={213} y={61} />}
    {children}
  </PictureButton>
);

/** The small "no, thanks" button below the main button. */
export const QuietButton = ({ text, ...button }: Captioned) => (
  <Pressable {...at(375, 1298)} width={text.length * 34 + 120} height={80} {...button}>
    <Picture frame="ui/strip" width={text.length * 34 + 68} height={56} />
    <Text text={text} size={34} color="#d9c4ff" width={text.length * 34 + 40} />
  </Pressable>
);

type PlateProps = NodeProps & { colour: ButtonColour; width: number; height: number };

/** A button's background, enlarged for its rim and shadow. */
export const Plate = ({ colour, width, height, ...node }: PlateProps) => (
  <Picture frame={`ui/button_${colour}`} width={width + 12} height={height + 32} {...node} />
);

export const TextButton = ({ text, colour, children, ...button }: Captioned & PlateProps) => (
  <Pressable {...button}>
    <Plate colour={colour} width={button.width} height={button.height} />
    <Text text={text} size={Math.round(button.height * 0.45)} rim={TEXT_RIM[colour]} y={5} width={button.width - 44} />
    {children}
  </Pressable>
);

export function IconButton({ text, icon, colour, ...button }: Captioned & PlateProps & { icon: PictureName }) {
  const { width, height } = button;
  return (
    <Pressable {...button}>
      <Plate colour={colour} width={width} height={height} />
      <Picture frame={icon} x={54 - width / 2} y={5} scale={height / 102} />
      <Text text={text} size={Math.round(height * 0.43)} rim={TEXT_RIM[colour]} x={25} y={5} />
    </Pressable>
  );
}
