import { FILL, ref, Widget } from '#engine';
import { GameComponent } from '../QoLibs/startup/GameComponent';
import { CustomWidget } from '../QoLibs/widgets/CustomWidget';

const info = ref();

/** The invisible persistent root. Its "Info" touch area lies over the loading screen's version text. */
export const QoGame = (
  <node name="QoGame">
    <Widget {...FILL} />
    <CustomWidget bar />
    <GameComponent buttonClipPath="btn" buttonClipBundle="Sounds" infoNode={info} />
    <node ref={info} name="Info" width={240} height={70}>
      <Widget centerX={-255} bottom={0} />
    </node>
  </node>
);
