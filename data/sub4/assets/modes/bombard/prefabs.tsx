import { call, FILL, type Prefab, ref, refs, Widget } from '#engine';
import { GameManager } from '../../kv_battle/core/GameManager';
import { GameNodePool } from '../../kv_battle/core/GameNodePool';
import { MINI_MODES } from '../../QoC/miniModes';
import { ModeTopBar, SideCovers } from '../shared/modeBars';
import { killsResultPopup, modeScene } from '../shared/modePieces';
import { cavePrefab, coastPrefab } from './boardPrefabs';
import { BombardGameLayer, BombardGameScene, BombardResultPopup } from './screens';

function layerPrefab(): Prefab {
  const [sideGameNode, roleBulletLayer, effectLayer] = refs(3);
  const layer = ref<BombardGameLayer>();
  return (
    <node name="BombardGameLayer">
      <Widget {...FILL} />
      <GameManager />
      <GameNodePool />
      <BombardGameLayer ref={layer} {...{ sideGameNode, roleBulletLayer, effectLayer }} />
      <node ref={sideGameNode} name="board">
        <Widget {...FILL} />
      </node>
      <node ref={roleBulletLayer} name="roleBullet" />
      <node ref={effectLayer} name="effect" />
      <SideCovers />
      <ModeTopBar title={MINI_MODES.bombard.row.name} onQuit={call(layer, 'onQuitGame')} />
    </node>
  );
}

export default {
  BombardGame: modeScene(MINI_MODES.bombard, BombardGameScene),
  'bombardGame/BombardGameLayer': layerPrefab,
  'bombardGame/bombardLevel1': coastPrefab,
  'bombardGame/bombardLevel2': cavePrefab,
  'popup/BombardResultPopup': killsResultPopup(MINI_MODES.bombard, BombardResultPopup),
};
