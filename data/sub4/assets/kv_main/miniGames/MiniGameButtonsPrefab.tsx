import { call, FILL, Layout, ref, type RefFor, refs, Widget, BlockInput } from '#engine';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { CloseButton, IconButton, TouchArea } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { MINI_MODES } from '../../QoC/miniModes';
import { MiniGameButtons } from './MiniGameButtons';

/** The panel has no gunner button: that mode is entered from the mode list only. */
const PANEL_BUTTONS = [
  [MINI_MODES.side, 'btnSideGameInner', 'onSideGameEnter', 'blue', 'pad'],
  [MINI_MODES.defense, 'btnDfGameInner', 'onDfGameEnter', 'orange', 'fort'],
  [MINI_MODES.drop, 'btnDropGame', 'onDropGameEnter', 'green', 'sword'],
  [MINI_MODES.puller, 'btnPullerGame', 'onPullerGameEnter', 'pink', 'hand'],
  [MINI_MODES.bombard, 'btnBombardGame', 'onBombardGameEnter', 'red', 'skull'],
  [MINI_MODES.water, 'btnWaterGame', 'onWaterGameEnter', 'gold', 'heart'],
] as const;

const PANEL = { width: 560, height: 400 };

/** Covers the battle tab: a button on either side of the start button, and a panel that waits beyond the right edge. */
export function MiniGameButtonsPrefab({ ref: outer }: { ref: RefFor<MiniGameButtons> }) {
  const buttons = ref<MiniGameButtons>();
  const [btnSideGame, btnMiniGameEnter, miniGamePanel, panelHandle] = refs(4);
  const panelButtons = refs(PANEL_BUTTONS.length);
  const [miniVideos, miniCDs] = [refs(PANEL_BUTTONS.length + 1), refs(PANEL_BUTTONS.length + 1)];
  const cooldown = (index: number, size: number) => (
    <>
      <VideoMark ref={miniVideos[index]} x={size / 2 - 6} y={size / 2 - 2} scale={0.85} />
      <Text
        ref={miniCDs[index]}
        x={size / 2 - 34}
        y={size / 2}
        align="right"
        size={24}
        outline={3}
        color={Colors.amount}
      />
    </>
  );
  return (
    <node name="miniGames">
      <Widget {...FILL} />
      <MiniGameButtons
        ref={[buttons, outer]}
        {...{ btnSideGame, btnMiniGameEnter, miniGamePanel, panelHandle, panelButtons, miniVideos, miniCDs }}
      />
      <node height={150}>
        <Widget bottom={146} />
        <AboveHomeBar />
        <IconButton
          ref={btnSideGame}
          name="btnSideGame"
          x={-281}
          hue="blue"
          icon="pad"
          size={94}
          caption="闯关"
          onClick={call(buttons, 'onSideGameEnter')}
        >
          {cooldown(PANEL_BUTTONS.length, 94)}
        </IconButton>
        <IconButton
          ref={btnMiniGameEnter}
          name="btnMiniGameEnter"
          x={281}
          hue="violet"
          icon="grid"
          size={94}
          caption="更多玩法"
          onClick={call(buttons, 'onClickMiniGame')}
        />
      </node>
      <node name="rightEdge">
        <Widget right={0} />
        <node ref={miniGamePanel} name="miniGamePanel" x={PANEL.width / 2 + 40} y={-96} {...PANEL}>
          <BlockInput />
          <TouchArea
            ref={panelHandle}
            name="btnPanel"
            x={-PANEL.width / 2 - 76}
            y={-159}
            width={88}
            height={88}
            onClick={call(buttons, 'onClickMiniGameShow')}
          >
            <Picture frame="ui/square_violet" x={26} width={120} height={84} />
            <Icon icon="pad" x={2} y={4} size={64} />
          </TouchArea>
          <Picture frame="ui/panel_popup" {...PANEL} />
          <node width={480} height={300} y={4}>
            <Layout type="grid" grow={false} spacingX={45} spacingY={40} />
            {PANEL_BUTTONS.map(([mode, name, handler, hue, icon], index) => (
              <IconButton
                ref={panelButtons[index]}
                {...{ name, hue, icon }}
                size={130}
                caption={mode.row.name}
                onClick={call(buttons, handler)}
              >
                {cooldown(index, 130)}
              </IconButton>
            ))}
          </node>
          <CloseButton
            name="btnBack"
            x={PANEL.width / 2 - 5}
            y={PANEL.height / 2 + 4}
            scale={0.9}
            onClick={call(buttons, 'onClickMiniGameHide')}
          />
        </node>
      </node>
    </node>
  );
}
