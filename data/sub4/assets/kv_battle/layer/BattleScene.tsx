import { FILL, Sprite, Widget } from '#engine';
import type { BattleScene } from '../../kv_battle_js/layer/BattleScene';

/** Only a plain ground: the battle itself is a layer above the scene. */
export const battleScene = (name: string, Scene: typeof BattleScene) => (
  <node name={name}>
    <Scene />
    <node name="Bg">
      <Widget {...FILL} />
      <Sprite frame="white" fit="stretch" color="#2b1838" />
    </node>
  </node>
);
