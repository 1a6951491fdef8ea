import { type Call, type Label, type Node, type NodeProps, type RefFor } from '#engine';
import { CloseButton } from './buttons';
import { Ribbon } from './panels';
import { Picture } from './Picture';
import type { Hue } from './theme';

export interface PopupFrameProps extends NodeProps {
  height: number;
  title: string;
  hue?: Hue;
  titleLabel?: RefFor<Label>;
  /** The close button's handler; without one the popup has no close button. */
  onClose?: Call;
  closeButton?: RefFor<Node>;
  /** For a popup that plays the close sound itself. */
  silentClose?: boolean;
}

/** The width of a popup's rows and of its main button. */
export const POPUP_INNER_WIDTH = 536;

/** The panel of a popup with its ribbon and close button. Children are placed from the panel's middle. */
export function PopupFrame({
  title,
  hue = 'blue',
  titleLabel,
  onClose,
  closeButton,
  silentClose,
  children,
  ...node
}: PopupFrameProps) {
  const { width = 608, height } = node;
  return (
    <Picture name="panel" frame="ui/panel_popup" {...node} width={width}>
      <Ribbon y={height / 2 - 3} title={title} hue={hue} label={titleLabel} />
      {children}
      {onClose && (
        <CloseButton
          ref={closeButton}
          x={width / 2 - 15}
          y={height / 2 - 18}
          onClick={onClose}
          {...(silentClose && { sound: null })}
        />
      )}
    </Picture>
  );
}
