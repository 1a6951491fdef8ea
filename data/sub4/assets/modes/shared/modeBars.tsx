// The top bar and side covers of the modes whose board stands in a painted scene.
import { type Call, DESIGN_WIDTH, type Label, type PrefabChildren, type RefFor, Widget } from '#engine';
import { CreamPlate } from '../../kv_res/kit/panels';
import { Picture } from '../../kv_res/kit/Picture';
import { DarkText } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { TopStrip } from '../../kv_res/kit/TopStrip';
import { QuitButton } from './modePieces';

export const progressText = (percent: number) => `防守进度: ${percent.toFixed(2)}%`;

interface QuitBarProps {
  onQuit: Call;
}

/** The strip at the top edge, with the quit button at its left end. */
export const QuitBar = ({ onQuit, children }: QuitBarProps & { children: PrefabChildren }) => (
  <TopStrip name="top">
    <QuitButton x={104 - DESIGN_WIDTH / 2} y={-1} onClick={onQuit} />
    {children}
  </TopStrip>
);

/** The top bar with the mode's name on a plate. With `progress`, the name is the smaller of two lines. */
export const ModeTopBar = ({ title, progress, ...bar }: QuitBarProps & { title: string; progress?: RefFor<Label> }) => (
  <QuitBar {...bar}>
    <CreamPlate name="plate" x={33} y={-1} width={396} height={79}>
      {progress ? (
        <DarkText y={19} size={23} color={Colors.tan} text={title} />
      ) : (
        <DarkText y={4} size={36} text={title} />
      )}
      {progress && <DarkText name="killProLb" y={-9} size={29} text={progressText(0)} label={progress} />}
    </CreamPlate>
  </QuitBar>
);

/** Hides what a wide screen would show left and right of the scene, so that the level is the same on every screen. */
export const SideCovers = () => (
  <>
    {[-1, 1].map((side) => (
      <Picture
        frame="white"
        fit="stretch"
        color={Colors.ink}
        x={(side * DESIGN_WIDTH) / 2}
        anchorX={side < 0 ? 1 : 0}
        width={2000}
      >
        <Widget top={0} bottom={0} />
      </Picture>
    ))}
  </>
);
