// The shared parts of the popups whose texts are translated.
import { type Label, type NodeProps, type PrefabChildren, ref, refs } from '#engine';
import { AnctionType } from '../../main/Core/BaseAnction';
import { LetteredTitle } from '../../main/UI/lettering/LetteredTitle';
import { Translated } from '../../main/UI/lettering/Translated';
import { type ButtonProps, PictureButton } from './buttons';
import { Frame } from './panels';
import { at, Picture, Shade, Sheet } from './sheet';
import { Text } from './Text';

/**
 * Spread `opening` into the screen's component; wrap the content in `Popup`, which adds the animated shade and sheet.
 */
export function popup(shade = 215) {
  const [mask, content] = refs(2);
  return {
    opening: { anctionType: AnctionType.Pop_ups, OA_maskBg: mask, OA_maskBg_opacity: shade, OA_content: content },
    Popup: ({ children }: { children: PrefabChildren }) => (
      <>
        <Translated />
        <Shade ref={mask} />
        <Sheet ref={content} name="content">
          {children}
        </Sheet>
      </>
    ),
  };
}

export const Plaque = (node: NodeProps) => <Picture frame="panels/plaque" height={104} {...node} />;

/** A title spelt on tiles, and as its sibling the label "lab_title" that holds the words. */
export function Heading({ text, y, width = 500 }: { text: string; y: number; width?: number }) {
  const [plaque, tiles] = refs(2);
  const label = ref<Label>();
  return (
    <>
      <node name="title" {...at(375, y)} width={width}>
        <LetteredTitle {...{ label, plaque, tiles }} />
        <Plaque ref={plaque} width={width} />
        <node ref={tiles}>
          <Picture frame="panels/tile_plain" width={132} height={132}>
            <Text size={92} rim y={10} />
          </Picture>
        </node>
      </node>
      <Text name="lab_title" label={label} text={text} size={46} rim {...at(375, y - 4)} width={width - 110} />
    </>
  );
}

interface Span {
  top: number;
  bottom: number;
  width?: number;
}

/** A popup's large panel, from y `top` to y `bottom` of the sheet. */
export const Panel = ({ top, bottom, width = 600 }: Span) => (
  <Frame {...at(375, (top + bottom) / 2)} width={width} height={bottom - top} />
);

/** The close button at the upper right corner of a panel whose top edge is at `top`. */
export const CloseButton = ({
  top,
  ...button
}: Partial<ButtonProps> & Pick<ButtonProps, 'screen'> & { top: number }) => (
  <PictureButton name="btn_close" frame="ui/button_close" {...at(672, top + 14)} {...button} />
);
